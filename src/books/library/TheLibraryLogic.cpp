/*
 * Keeps the player's library in the local store: copies by SKU, the books granted for finished
 * books of levels, and the target to be unlocked next. Changes are written there first and then
 * reported through LibraryServer, whose answer returns by TakeFromServer. That replaces local
 * books only when the server knows at least as many. Scores and counts are worked out from the
 * store at each call, so there is nothing to refresh after a change.
 */
#include "books/library/TheLibraryLogic.h"

#include <algorithm>
#include <numeric>
#include <set>

#include "books/library/BookBag.h"
#include "books/library/LibraryServer.h"
#include "core/DebugPage.h"
#include "core/NotificationCenter.h"
#include "engine/log/Log.h"
#include "engine/storage/Stored.h"
#include "levels/ChapterBookLogic.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"

namespace {
constexpr const char *ownedKey = "player_library_books", *grantedKey = "lib_skus_per_ch", *targetKey = "lib_tgt_sku";
constexpr Stored<bool> targetIsNews{"lib_tgt_news"};  // chosen or earned since the server last heard of one
constexpr Stored<int> economyVersion{"lib_econ_ver"};
constexpr int presentEconomy = 1;

Json OwnedCounts() {
  Json counts;
  Json::Parse(Store::GetText(ownedKey), counts);
  // Whatever is stored, callers get an object, so they can look up and set counts without a check.
  return counts.IsObject() ? counts : Json::Object();
}

// The title with the fewest copies limits the full sets, and each title with more copies than that
// counts towards the next one. Copies of 2, 1, 1 and 3 give 4 titles, 1 set and 2 beyond it. The
// collection must not be empty, or there is no smallest count to read.
CollectionProgress Progress(const Books& collection, const Json& owned) {
  std::vector<int> copies;
  for (const BookInfo* book : collection) copies.push_back(owned[book->sku].AsInt());
  int sets = *std::ranges::min_element(copies);
  auto beyond = std::ranges::count_if(copies, [&](int count) { return count > sets; });
  return {static_cast<int>(copies.size()), sets, static_cast<int>(beyond)};
}

// Books that this version of the game doesn't know stay in the store.
void Own(const Books& books) {
  // Adds to the stored counts themselves. A way through PlayerBooks would drop the SKUs that the
  // catalogue lacks.
  Json counts = OwnedCounts();
  for (const BookInfo* book : books) counts.Set(book->sku, counts[book->sku].AsInt() + 1);
  Store::SetText(ownedKey, counts.Write());
}

// The length of this list tells how many finished books of levels have brought their book, so it
// needs one entry for each, even when the same book comes twice.
void RecordGranted(const BookInfo& book) {
  std::vector<std::string> granted = TheLibraryLogic::SkusGrantedForCompletedBooks();
  granted.push_back(book.sku);
  Store::SetTexts(grantedKey, granted);
}
}  // namespace

// Called for its effect: when there is no target yet, one is drawn and stored.
void TheLibraryLogic::InitializePlayerData() { CurrentBookUnlockTarget(); }

Books TheLibraryLogic::PlayerBooks() { return BookList::FromSkuCounts(OwnedCounts()); }

BookList::ByCollection TheLibraryLogic::PlayerBooksByCollection() {
  return BookList::GroupBookInfosByCollection(PlayerBooks());
}

bool TheLibraryLogic::Owns(const BookInfo& book) { return OwnedCounts()[book.sku].AsInt() > 0; }

// The store comes first and the notification last, so observers already find the book. For an
// earned book the player must have moved on before this call, as the count names the report: with
// the fourth book of levels begun, it is "book 3". Purchased books get a name of their own from
// LibraryServer.
void TheLibraryLogic::AddBookToPlayer(const BookInfo& book, bool purchased) {
  Own({&book});
  // Two devices may finish the same book of levels.
  LibraryServer::PostAddedBookToServer({book.sku}, purchased,
                                       purchased ? "" : "book " + std::to_string(LifetimeBooksEarned()));
  NotificationCenter::PostNotification(nullptr, "OnBookGranted");
}

CollectionProgress TheLibraryLogic::GetProgressForCollection(const std::string& collection) {
  const Books* books = BookList::BooksByCollection().Find(collection);
  return books ? Progress(*books, OwnedCounts()) : CollectionProgress();
}

int TheLibraryLogic::CollectionScore(const std::string& collection) {
  // Each full set brings the bonus again, and each copy its value, so duplicates raise the score
  // too.
  int score = GetProgressForCollection(collection).timesCompleted * categoryCompleteLibraryBonus;
  for (const BookInfo* book : PlayerBooks())
    if (book->collection == collection) score += bookEcon.at(book->rarity).libraryValue;
  return score;
}

int TheLibraryLogic::CountCompletedCollections() {
  // Read once for all collections, rather than parsed again for each by GetProgressForCollection.
  Json owned = OwnedCounts();
  int completed = 0;
  for (auto& [collection, books] : BookList::BooksByCollection()) completed += Progress(books, owned).timesCompleted;
  return completed;
}

int TheLibraryLogic::CountTitles() {
  Books books = PlayerBooks();
  // The set keeps each address once, so several copies of a book make one title.
  return static_cast<int>(std::set(books.begin(), books.end()).size());
}

int TheLibraryLogic::LibraryScore() {
  int score = CountCompletedCollections() * categoryCompleteLibraryBonus;
  for (const BookInfo* book : PlayerBooks()) score += bookEcon.at(book->rarity).libraryValue;
  return score;
}

const BookInfo* TheLibraryLogic::GetCurrentBookUnlockTarget() { return BookList::Find(Store::GetText(targetKey)); }

const BookInfo& TheLibraryLogic::CurrentBookUnlockTarget() {
  if (const BookInfo* chosen = GetCurrentBookUnlockTarget()) return *chosen;
  const BookInfo& drawn = BookList::Any(GetBookChoices());
  // Stored, so that later calls give the same book. Unlike a choice of the player it is neither
  // sent nor marked as news, and the server's target may replace it.
  Store::SetText(targetKey, drawn.sku);
  return drawn;
}

void TheLibraryLogic::ChooseTarget(const BookInfo& book) {
  Store::SetText(targetKey, book.sku);
  // Marked before it is sent, and unmarked only when the server has accepted it. A failed request
  // thus leaves the choice protected.
  targetIsNews = true;
  LibraryServer::PostCurrentUnlockTarget(book.sku);
}

Books TheLibraryLogic::GetBookChoices(int bookIndex) {
  // A negative index asks for the present book of levels. GetCurrentBook counts from 1 and the
  // rows from 0, so book 1 reads row 0.
  if (bookIndex < 0) bookIndex = ChapterBookLogic::GetCurrentBook() - 1;
  Books choices;
  if (bookIndex < static_cast<int>(BookList::bookOptionsSkus.size()))
    for (const std::string& sku : BookList::bookOptionsSkus[static_cast<size_t>(bookIndex)]) {
      const BookInfo* book = BookList::Find(sku);
      if (book)
        choices.push_back(book);
      else
        Log::Error("There is no book " + sku + " to choose");
    }
  // Reached for books of levels past the table, and also when none of a row's SKUs is in the
  // catalogue. The bag may give the same book more than once among the three.
  if (choices.empty())
    for (BookBag bag; choices.size() < 3;) choices.push_back(&bag.Draw());
  return choices;
}

std::vector<std::string> TheLibraryLogic::SkusGrantedForCompletedBooks() { return Store::GetTexts(grantedKey); }

const BookInfo* TheLibraryLogic::LastGrantedBook() {
  std::vector<std::string> granted = SkusGrantedForCompletedBooks();
  return granted.empty() ? nullptr : BookList::Find(granted.back());
}

// The player is in the next book of levels already, which has choices of its own.
void TheLibraryLogic::GrantTargetBook() {
  // Read before the next line clears it. The clearing comes ahead of the early return, so the
  // target is used up even when another device has brought the book already.
  const BookInfo* chosen = GetCurrentBookUnlockTarget();
  Store::SetText(targetKey, "");
  // Another device may have finished the same book of levels, and the server have told of what it brought.
  if (std::ssize(SkusGrantedForCompletedBooks()) >= LifetimeBooksEarned()) return;
  // Without a target the choices of the finished book of levels count, not those of the present
  // one: with 3 finished, that is index 2, while the default would look at index 3.
  const BookInfo& book = chosen ? *chosen : BookList::Any(GetBookChoices(LifetimeBooksEarned() - 1));
  RecordGranted(book);
  // A reply of the server may still name the book just earned. While this is set, such a reply
  // can't make it the target again.
  targetIsNews = true;
  AddBookToPlayer(book, false);
  Player::TrackNonCoinReward("Chapter Complete", "Free Book", {}, {},
                             Json::Object({{"Book Collected", book.title + " - " + book.author}}));
}

// The present book of levels is not finished yet, hence one less.
int TheLibraryLogic::LifetimeBooksEarned() { return ChapterBookLogic::GetCurrentBook() - 1; }

void TheLibraryLogic::TrackSessionEnd(Json& properties) {
  // Read and set back to 0 in one step, so each session reports only its own visits.
  properties.Set("Library Accessed", std::exchange(libraryAccessed, 0));
}

void TheLibraryLogic::TakeFromServer(const Json& library) {
  // Either part may be missing, but one of the wrong kind turns the whole reply away before
  // anything is stored.
  const Json &completed = library["completed"], &purchased = library["purchased"];
  if ((!completed.IsNull() && !completed.IsArray()) || (!purchased.IsNull() && !purchased.IsObject()))
    return Log::Warning("The server's library makes no sense: " + library.Write());

  Books earned = BookList::FromSkus(completed), books = earned;
  std::ranges::copy(BookList::FromSkuCounts(purchased), std::back_inserter(books));
  // A shorter list from the server lacks grants made here, so the local one stays: 3 there against
  // 4 here changes nothing. With equal lengths the server's wins, which settles what two devices
  // drew differently.
  if (earned.size() >= SkusGrantedForCompletedBooks().size()) {
    std::vector<std::string> skus;
    for (const BookInfo* book : earned) skus.push_back(book->sku);
    Store::SetTexts(grantedKey, skus);
  }
  // The same rule for all books together, earned and purchased. The counts are replaced as a whole
  // and not added up, so taking the same reply twice does no harm.
  if (books.size() >= PlayerBooks().size()) {
    Store::SetText(ownedKey, BookList::SkuCounts(books).Write());
    NotificationCenter::PostNotification(nullptr, "OnBookGranted");
  }

  // Who has played since before there were books gets one for each finished book of levels.
  if (economyVersion != presentEconomy && PlayerBooks().empty()) {
    // Set before the gift is drawn, so that it is given once. The check comes after the server's
    // books were taken, and a player whose library they filled gets no gift.
    economyVersion = presentEconomy;
    std::vector<std::string> skus;
    Books gift;
    for (BookBag bag; static_cast<int>(gift.size()) < LifetimeBooksEarned();) gift.push_back(&bag.Draw());
    for (const BookInfo* book : gift) skus.push_back(book->sku);
    Own(gift);
    // All go in one report, as granted and not purchased. With no finished book of levels there is
    // nothing to send.
    if (!skus.empty()) LibraryServer::PostAddedBookToServer(skus, false);
  }

  // The server's target counts only while the player has neither chosen nor earned one that it
  // hasn't heard of.
  if (const BookInfo* target = BookList::Find(library["current"].AsText()); target && !targetIsNews)
    Store::SetText(targetKey, target->sku);
}

void TheLibraryLogic::TargetIsKnownToServer() { targetIsNews = false; }

// The books on sale stay: they depend on the day more than on the player.
void TheLibraryLogic::Forget() {
  // The keys written out must match the names under which they are declared above and with the
  // sale. Deleting the economy's version lets the gift for finished books of levels come again for
  // the new progress.
  for (const char* key :
       {ownedKey, grantedKey, targetKey, "lib_tgt_news", "lib_econ_ver", "lib_pur_books", "lib_lft_bpks", "lib_bfp"})
    Store::Delete(key);
}

static const UserProperties library([](Json& player) {
  player.Set("Lifetime Books Purchased", TheLibraryLogic::LifetimeBooksPurchased());
  player.Set("Lifetime Books Earned", TheLibraryLogic::LifetimeBooksEarned());
  player.Set("Library Score", TheLibraryLogic::LibraryScore());
  player.Set("Library Collections Completed", TheLibraryLogic::CountCompletedCollections());
  player.Set("Lifetime Book Packs Purchased", TheLibraryLogic::LifetimeBookPacksPurchased());
});

static size_t shownCollection = 0, shownBook = 0;  // on the developers' page

static void Turn(size_t& index, size_t count, int by) {
  // The count is added so that a step back from 0 lands on the last entry: with 5 entries, 0 + 5 -
  // 1 gives 4. The step of -1 wraps as an unsigned number, and the sum wraps back. With no entries
  // the index stays.
  if (count > 0) index = (index + count + static_cast<size_t>(by)) % count;
}

static const Books& ShownBooks() {
  static const Books none;
  // Collections are found by position, so this walks along until the count has run down. Past the
  // end it returns a list that is empty and static, fit for a reference.
  size_t left = shownCollection;
  for (auto& [name, books] : BookList::BooksByCollection())
    if (left-- == 0) return books;
  return none;
}

static const DebugPage libraryPage("TheLibrary", [](DebugEntries& entries) {
  entries.Named("The Library", "The Library Hacks").Group("Collection", 300);
  auto turnCollection = [](int by) {
    Turn(shownCollection, BookList::BooksByCollection().Count(), by);
    // The next collection may have fewer books, and the old index could lie past its end.
    shownBook = 0;
  };
  entries.Press("<-", [=] { turnCollection(-1); });
  entries.Show("Name:", [] { return ShownBooks().empty() ? "" : ShownBooks()[0]->collection; });
  entries.Press("->", [=] { turnCollection(1); });

  entries.Group("Book", 400).Press("<-", [] { Turn(shownBook, ShownBooks().size(), -1); });
  entries.Show("Name:", [] { return ShownBooks().empty() ? "" : ShownBooks()[shownBook]->Title(); });
  entries.Press("->", [] { Turn(shownBook, ShownBooks().size(), 1); });
  entries.Press("Grant Book", [] {
    if (!ShownBooks().empty()) TheLibraryLogic::AddBookToPlayer(*ShownBooks()[shownBook], true);
  });

  // Those of books of levels that brought none.
  entries.Group("Back-Fill", 500).Press("Back-Fill Earned Books for Lvl", [] {
    // The number of grants is also the index of the first book of levels without one: with 2
    // granted and 5 finished, indexes 2, 3 and 4 are filled. This changes the store alone, with no
    // report to the server and no notification.
    auto granted = static_cast<int>(TheLibraryLogic::SkusGrantedForCompletedBooks().size());
    for (int book = granted; book < TheLibraryLogic::LifetimeBooksEarned(); book++) {
      const BookInfo& chosen = BookList::Any(TheLibraryLogic::GetBookChoices(book));
      RecordGranted(chosen);
      Own({&chosen});
    }
  });
});
