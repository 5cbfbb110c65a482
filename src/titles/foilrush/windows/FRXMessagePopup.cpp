#include "titles/foilrush/windows/FRXMessagePopup.h"

REGISTER(FRXMessagePopup, WGWindow);
