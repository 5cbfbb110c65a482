/*
 * Registers PurchasesHandler as a Component; there is no other code.
 */
#include "economy/PurchasesHandler.h"

REGISTER(PurchasesHandler, Component);
