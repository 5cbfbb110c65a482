#pragma once

// The player's books.
class TheLibraryLogic {
 public:
  static void InitializePlayerData() {}
};
