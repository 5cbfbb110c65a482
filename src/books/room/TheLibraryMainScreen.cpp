/*
 * Lists the player's collections with the library score, and marks how many books on sale the
 * player does not own yet. Refresh rebuilds all of it from TheLibraryLogic, both when the screen
 * is enabled and when a book is granted. Each entry leads to its collection through TheLibraryUI.
 */
#include "books/room/TheLibraryMainScreen.h"

#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryUI.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"

void LibraryCollectionDisplay::Setup(const std::string& collection, int points, const Books& owned) {
  // Kept as a member because the button's action reads it at the time of the tap, when the
  // argument is long gone. A display used again for another collection thus opens the right one.
  currentCollection = collection;
  name->text = BookInfo::CollectionTitle(collection);
  score->text = std::to_string(points);
  books->text = std::to_string(owned.size());
  // The result is dereferenced at once, so the list must hold at least one book. Among books of
  // equal rarity the first one is shown.
  book->Setup(**std::ranges::max_element(owned, {}, &BookInfo::rarity));
  button->clicked.Replace({this, [this] { TheLibraryUI::ShowTheLibraryCollection(currentCollection, false); }});
}

void TheLibraryMainScreen::Created() { NotificationCenter::AddObserver(this, "OnBookGranted"); }

void TheLibraryMainScreen::Refresh() {
  auto fresh = std::ranges::count_if(TheLibraryLogic::PurchasableBooks(),
                                     [](const BookInfo* book) { return !TheLibraryLogic::Owns(*book); });
  newBooksBadge->SetActive(fresh > 0);
  newBooksCount->text = std::to_string(fresh);
  totalScore->text = FormatNumber(TheLibraryLogic::LibraryScore(), App::GetGameEcon().numberFormatInt);

  // Players find them by the names that they read.
  auto owned = TheLibraryLogic::PlayerBooksByCollection();
  std::vector<std::pair<std::string, std::string>> sorted;
  // The title goes first in the pair so that it decides the order; the name settles ties and is
  // the key for the lookups below.
  for (auto& [name, books] : owned) sorted.emplace_back(BookInfo::CollectionTitle(name), name);
  std::ranges::sort(sorted);
  collections.Show(sorted.size());
  for (size_t i = 0; i < sorted.size(); i++) {
    const std::string& name = sorted[i].second;
    // Find has a result here, because each name was taken from the same map.
    collections[i].Setup(name, TheLibraryLogic::CollectionScore(name), *owned.Find(name));
  }
}

void TheLibraryMainScreen::OpenWindow(const std::string& windowClass) {
  LibraryWindowManager::Instance()->ShowPaneMonolith(windowClass, false);
}

void LibraryCollectionDisplay::Describe(Members<LibraryCollectionDisplay>& m) {
  using D = LibraryCollectionDisplay;
  m.field("button", &D::button)
      .field("book", &D::book)
      .field("name", &D::name)
      .field("score", &D::score)
      .field("books", &D::books);
}

void TheLibraryMainScreen::Describe(Members<TheLibraryMainScreen>& m) {
  using S = TheLibraryMainScreen;
  // The notification reaches Refresh by this handler's name, which must match the one given to
  // AddObserver in Created.
  m.field("newBooksBadge", &S::newBooksBadge)
      .field("newBooksCount", &S::newBooksCount)
      .field("totalScore", &S::totalScore)
      .field("collections", &S::collections)
      .handler("OnBookGranted", &S::Refresh)
      .handler("OpenWindow", &S::OpenWindow);
}
REGISTER(LibraryCollectionDisplay, Component);
REGISTER(TheLibraryMainScreen, Component);
