#include "net/ServerHandler.h"

REGISTER(ServerHandler, Component);
