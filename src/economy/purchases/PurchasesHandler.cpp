#include "economy/purchases/PurchasesHandler.h"

REGISTER(PurchasesHandler, Component);
