#include "packs/CategoriesWindowManager.h"

REGISTER(CategoriesWindow, MRFWindow);
REGISTER(CategoriesWindowManager, WindowQueue);
