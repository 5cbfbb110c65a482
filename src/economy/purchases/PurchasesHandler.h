#pragma once

#include "net/DefaultHandler.h"

// Grants what was bought.
class PurchasesHandler : public DefaultHandler<PurchasesHandler> {};
