/*
 * Makes ThemesHandler known to the engine as a kind of Component.
 */
#include "ui/ThemesHandler.h"

REGISTER(ThemesHandler, Component);
