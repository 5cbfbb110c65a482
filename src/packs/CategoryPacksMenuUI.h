#pragma once

// The screens of those packs.
class CategoryPacksMenuUI {
 public:
  static void ShowMainScreen() {}
};
