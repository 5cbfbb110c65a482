/*
 * Rolls a rarity by its free-book chance and then takes a book of it evenly; only rarities with
 * books in the catalogue enter the set, so Draw finds a list for what it rolls.
 */
#include "books/library/BookBag.h"

#include "books/library/TheLibraryLogic.h"

BookBag::BookBag() {
  rarities.replacement = true;
  for (auto& [rarity, books] : BookList::BooksByRarity())
    rarities.Add(static_cast<int>(rarity), TheLibraryLogic::bookEcon.at(rarity).freeBookChance);
}

const BookInfo& BookBag::Draw() {
  return BookList::Any(BookList::BooksByRarity().at(static_cast<BookRarity>(rarities.Roll())));
}
