#pragma once

#include "books/library/BookList.h"
#include "core/RandomSet.h"

// Draws books by the chances of their rarities, again and again.
class BookBag {
 public:
  BookBag();
  const BookInfo& Draw();
  void TakeOut(BookRarity rarity) { rarities.Use(static_cast<int>(rarity)); }

 private:
  RandomSet rarities;
};
