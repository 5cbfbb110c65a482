#pragma once

#include "ui/windows/MRFWindowManager.h"

// The base of the windows that open before the shelf of packs.
class CategoriesWindow : public MRFWindow {};

class CategoriesWindowManager : public MRFWindowManager<CategoriesWindowManager> {
  std::string_view MyWindowType() const override { return "CategoriesWindow"; }
};
