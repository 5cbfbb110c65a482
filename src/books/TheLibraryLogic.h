#pragma once

#include <map>

#include "engine/values/Json.h"

enum class BookRarity { Common, Uncommon, Rare, SuperRare };

struct BookEconInfo {
  int libraryValue = 0;    // points for owning one
  int goldenPearCost = 0;  // the server may change it
  int freeBookChance = 0;  // in percent
};

// The player's books.
class TheLibraryLogic {
 public:
  static inline bool hasBooks = false;  // until there are some, the end of a book pays coins

  static void InitializePlayerData() {}
  static void GrantTargetBook() {}  // the one that the player chose as a reward
  static void TrackSessionEnd(Json& /*properties*/) {}

  static inline std::map<BookRarity, BookEconInfo> bookEcon = {{BookRarity::Common, {25, 100, 56}},
                                                               {BookRarity::Uncommon, {50, 350, 27}},
                                                               {BookRarity::Rare, {100, 1500, 12}},
                                                               {BookRarity::SuperRare, {250, 5500, 5}}};
  static inline int categoryCompleteLibraryBonus = 500;  // points for a whole collection
  static inline int purchasableBookRefreshTimeHours = 24;
  static inline int bookPackGemCost = 5;
};
