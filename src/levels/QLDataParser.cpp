#include "levels/QLDataParser.h"

REGISTER(QLDataParser, Component);
