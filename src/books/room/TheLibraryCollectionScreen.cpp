/*
 * Shows one collection: its score, the progress towards the next full set, and shelves with the
 * player's books followed by outlines for the missing ones. Setup does all the work and can run
 * again on the same screen for another collection, so it sets every shelf and place anew. It
 * merges copies into one display per book, sorts these, and then deals them out three to a shelf.
 */
#include "books/room/TheLibraryCollectionScreen.h"

#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryUI.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"

void LibraryBookDisplay_Collection::Setup(const BookInfo& book, int copies) {
  LibraryBookDisplay::Setup(book);
  countBadge->SetActive(copies > 1);
  count->text = std::to_string(copies);
  // The score covers all the copies: 3 of a rare book at the default 100 points show 300.
  score->text = std::to_string(copies * TheLibraryLogic::bookEcon.at(book.rarity).libraryValue);
}

void TheLibraryCollectionScreen::Setup(const std::string& collection) {
  CollectionProgress reached = TheLibraryLogic::GetProgressForCollection(collection);
  title->text = FormatText(App::Title().GetTitleFormat(), BookInfo::CollectionTitle(collection));
  totalScore->text = std::to_string(TheLibraryLogic::CollectionScore(collection));
  completeAmount->text = "+" + std::to_string(TheLibraryLogic::categoryCompleteLibraryBonus);
  // Just after a full set the count reads as full rather than zero: with a total of 8, one set
  // completed and none beyond it, this is 8/8. One book towards the next set makes it 1/8.
  progress->text = FormatText("{0}/{1}", reached.Shown(), reached.total);
  progressBar->target = static_cast<float>(reached.total);
  progressBar->SetCurrent(static_cast<float>(reached.Shown()));
  completeDisplay->SetActive(reached.timesCompleted > 0);

  std::map<const BookInfo*, int> copies;
  for (const BookInfo* book : TheLibraryLogic::PlayerBooks())
    if (book->collection == collection) copies[book]++;
  // The tuple gives the order: rarity first, then title, with the pointer only settling a tie.
  std::vector<std::tuple<BookRarity, std::string, const BookInfo*>> sorted;
  for (auto& [book, count] : copies) sorted.emplace_back(book->rarity, book->Title(), book);
  std::ranges::sort(sorted);

  constexpr size_t places = 3;
  // A negative total counts as 0, since as a size_t it would become huge. Should the player have
  // more different books than the total says, there is still a place for each.
  const size_t all = std::max(sorted.size(), static_cast<size_t>(std::max(reached.total, 0)));
  // Rounds up to whole shelves: 10 places need (10 + 2) / 3 = 4.
  const size_t needed = (all + places - 1) / places;
  shelves.Show(needed);
  for (size_t i = 0; i < needed; i++) {
    for (size_t place = 0; place < places; place++) {
      size_t index = i * places + place;
      LibraryBookDisplay_Collection& display = *shelves[i].books[place];
      display.object->SetActive(index < sorted.size());
      // With 7 books owned of 10, places 7 to 9 show an outline, and the last two on the fourth
      // shelf stay blank.
      shelves[i].missing[place]->SetActive(index >= sorted.size() && index < all);
      if (index >= sorted.size()) continue;
      const BookInfo* book = std::get<2>(sorted[index]);
      display.Setup(*book, copies[book]);
    }
    // The lanterns hang in one gap and then in the other.
    Transform& lantern = shelves[i].lantern->transform;
    // Taking the size without its sign makes this repeatable on a shelf used before. At 120, even
    // shelves get -120 and odd ones 120, whatever side they had.
    float aside = std::abs(lantern.AnchoredPosition().x);
    lantern.SetAnchoredPosition({i % 2 ? aside : -aside, lantern.AnchoredPosition().y});
  }
  view->ScrollToTop();
}

void TheLibraryCollectionScreen::OpenInfo() {
  LibraryWindowManager::Instance()->ShowPaneMonolith("TheLibraryInfoPopup", false);
}

void LibraryBookDisplay_Collection::Describe(Members<LibraryBookDisplay_Collection>& m) {
  using D = LibraryBookDisplay_Collection;
  m.field("countBadge", &D::countBadge).field("count", &D::count).field("score", &D::score);
}

void TheLibraryCollectionScreen::Describe(Members<TheLibraryCollectionScreen>& m) {
  using S = TheLibraryCollectionScreen;
  m.field("view", &S::view)
      .field("title", &S::title)
      .field("totalScore", &S::totalScore)
      .field("progress", &S::progress)
      .field("completeAmount", &S::completeAmount)
      .field("progressBar", &S::progressBar)
      .field("completeDisplay", &S::completeDisplay)
      .field("shelves", &S::shelves)
      .handler("OpenInfo", &S::OpenInfo);
}
REGISTER(LibraryBookDisplay_Collection, LibraryBookDisplay);
REGISTER(LibraryShelf, Component);
REGISTER(TheLibraryCollectionScreen, Component);
