/*
 * Checks the library's rules on a device without a server: reading the book list, scoring
 * collections, buying single books and packs, and granting the book chosen as target. What is
 * owned, on sale or aimed at lies in the store, which some tests write directly to set up a case.
 * Stars and gems come from the player, and the daily sale follows the device's clock.
 */
#include "books/library/TheLibraryLogic.h"

#include <algorithm>
#include <set>

#include "core/app/App.h"
#include "engine/time/DeviceClock.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
using Library = TheLibraryLogic;

TEST(BookListTest, LinesThatMakeNoSenseAreSkipped) {
  // Read keeps A and D. B is dropped for its small-letter rarity, C for its lacking collection,
  // and the second A because the first one holds the SKU. A surplus column and a last line without
  // an end do no harm.
  auto books = BookList::Read(
      "SKU\tTitle\tAuthor\tRarity\tCollection\r\n"
      "A\tOne\tAnn\tSR\tSea\tmore\r\n"
      "B\tTwo\tBob\tsr\tSea\r\n"
      "C\tThree\tBob\tC\r\n"
      "\r\n"
      "A\tFour\tBob\tC\tSea\r\n"
      "D\tFive\tBob\tU\tsea");
  std::string read;
  for (auto& [sku, book] : books) read += sku + book.title + std::to_string(int(book.rarity)) + book.collection + " ";
  // The rarity is written as its enum number, 3 for SR and 1 for U.
  EXPECT_EQ(read, "AOne3Sea DFive1sea ");
}

class TheLibraryTest : public GameFixture {
 protected:
  void SetUp() override { Begin(""); }
  void TearDown() override {
    // The clock is static, so a time stopped or shifted here would reach the tests that follow.
    DeviceClock::Reset();
    GameFixture::TearDown();
  }

  static const Books& Collection(const std::string& name) { return *BookList::BooksByCollection().Find(name); }
  static const BookInfo& A(BookRarity rarity) { return *BookList::BooksByRarity().at(rarity).front(); }
};

TEST_F(TheLibraryTest, ACollectionIsCompleteOnceForEveryFullSet) {
  const Books& books = Collection("Matters of the Heart");  // 25 x 3, 50, 100 and 250 points
  // Take copies of 3, 1, 1, 1, 1, 1: one full set is complete, and of the rest only the first book
  // counts towards the next, once, though two copies are left. The score is 525 for the copies and
  // 500 for the completed set, 1025. With nothing left over after a set, Shown gives the full 6
  // instead of 0.
  struct {
    std::vector<int> copies;
    int timesCompleted, towardsNext, shown, score;
  } cases[] = {{{0, 0, 0, 0, 0, 0}, 0, 0, 0, 0},
               {{2, 1, 1, 0, 0, 0}, 0, 3, 3, 100},
               {{1, 1, 1, 1, 1, 1}, 1, 0, 6, 975},
               {{3, 1, 1, 1, 1, 1}, 1, 1, 1, 1025},
               {{7, 0, 0, 0, 0, 0}, 0, 1, 1, 175}};
  for (auto& [copies, timesCompleted, towardsNext, shown, score] : cases) {
    // A SKU the book list does not know adds nothing to the scores, but must still be in the store
    // after the next book has been written.
    Json owned = Json::Object({{"of another version", 1}});
    for (size_t i = 0; i < books.size(); i++) owned.Set(books[i]->sku, copies[i]);
    Store::SetText("player_library_books", owned.Write());
    CollectionProgress progress = Library::GetProgressForCollection("Matters of the Heart");
    EXPECT_EQ(progress.timesCompleted, timesCompleted);
    EXPECT_EQ(progress.towardsNext, towardsNext);
    EXPECT_EQ(progress.Shown(), shown);
    EXPECT_EQ(Library::CollectionScore("Matters of the Heart"), score);
    EXPECT_EQ(Library::LibraryScore(), score);
  }
  Library::AddBookToPlayer(*books[0], true);
  EXPECT_NE(Store::GetText("player_library_books").find("of another version"), std::string::npos);
}

TEST_F(TheLibraryTest, ABookCostsItsPears) {
  // The uncommon book costs 350, which leaves 99, one short of a common one; with one more star
  // the balance comes out at 0.
  App::Player().SetStars(449);
  EXPECT_TRUE(Library::BuyBook(A(BookRarity::Uncommon)));
  EXPECT_FALSE(Library::BuyBook(A(BookRarity::Common)));  // 100
  App::Player().AddStars(1);
  EXPECT_TRUE(Library::BuyBook(A(BookRarity::Common)));
  EXPECT_EQ(App::Player().Stars(), 0);
  EXPECT_EQ(Library::PlayerBooks(), (Books{&A(BookRarity::Uncommon), &A(BookRarity::Common)}));
  EXPECT_TRUE(Library::BookAlreadyPurchased(A(BookRarity::Common)));
}

TEST_F(TheLibraryTest, EightOtherBooksAreOnSaleEachDay) {
  DeviceClock::StopAt(DateTime(2026, 3, 1, 12, 0, 0, DateTime::Kind::Utc));
  // Drops any sale stored before the clock was stopped, so that the next call draws one for this
  // moment.
  Store::Delete("lib_buy_books");
  Books first = Library::PurchasableBooks();
  std::multiset<BookRarity> rarities;
  for (auto* book : first) rarities.insert(book->rarity);
  EXPECT_EQ(rarities.count(BookRarity::Common), 4u);
  EXPECT_EQ(rarities.count(BookRarity::SuperRare), 1u);
  EXPECT_EQ(std::set(first.begin(), first.end()).size(), 8u);

  App::Player().SetStars(10'000);
  Library::BuyBook(*first[0]);
  // The shifts add up. Exactly 24 hours keep the sale, 25 replace it, and 30 back lead to five
  // hours before it was drawn, where it does not return either.
  for (double hours : {24., 1., -30.}) {  // the last one is a clock that has been put right
    bool passed = hours != 24;
    DeviceClock::Shift(TimeSpan::FromHours(hours));
    Books sale = Library::PurchasableBooks();
    EXPECT_EQ(sale != first, passed) << hours;
    // The mark of a purchase lasts as long as its sale.
    EXPECT_EQ(Library::BookAlreadyPurchased(*first[0]), !passed) << hours;
  }
}

TEST_F(TheLibraryTest, APackHoldsAtLeastOneRareBook) {
  // Brings the balance to 4 whatever it was, by a negative amount if need be. A pack costs 5, so
  // the 500 added later pay for exactly 100 packs and 4 remain.
  App::Player().AddGems(4 - App::Player().Gems(), "Test");
  EXPECT_TRUE(Library::BuyBookPack().empty());
  App::Player().AddGems(500, "Test");
  for (int i = 0; i < 100; i++) {
    Books pack = Library::BuyBookPack();
    EXPECT_EQ(pack.size(), 5u);
    EXPECT_LE(std::ranges::count(pack, BookRarity::Common, &BookInfo::rarity), 3);
    EXPECT_GE(std::ranges::count_if(pack, [](auto* book) { return book->rarity >= BookRarity::Rare; }), 1);
  }
  EXPECT_EQ(App::Player().Gems(), 4);
  EXPECT_EQ(Library::PlayerBooks().size(), 500u);
  // Books from packs are not counted as purchased ones.
  EXPECT_EQ(Library::LifetimeBooksPurchased(), 0);
}

TEST_F(TheLibraryTest, TheChosenBookIsGrantedOnce) {
  App::Player().level = 36;
  const BookInfo& chosen = *Library::GetBookChoices(1)[2];
  Library::ChooseTarget(chosen);
  Library::GrantTargetBook();
  EXPECT_EQ(Library::LastGrantedBook(), &chosen);
  EXPECT_EQ(Library::PlayerBooks(), Books{&chosen});
  EXPECT_EQ(Library::GetCurrentBookUnlockTarget(), nullptr);
  Library::GrantTargetBook();  // nobody has chosen: one of those for the book just finished
  EXPECT_EQ(std::ranges::count(Library::GetBookChoices(1), Library::LastGrantedBook()), 1);

  Books choices = Library::GetBookChoices();
  EXPECT_NE(std::ranges::find(choices, &Library::CurrentBookUnlockTarget()), choices.end());
  // A stored target that is not in the book list gives way to one of the current choices.
  Store::SetText("lib_tgt_sku", "of another version");
  EXPECT_NE(std::ranges::find(choices, &Library::CurrentBookUnlockTarget()), choices.end());

  // Book 0 now has no options, book 1 one known and one unknown, book 2 only an unknown one, and
  // book 3 lies past the end. Unknown SKUs are left out, and where none remains there are still
  // three choices. The list is static, so the old one is put back at the end.
  auto options = std::exchange(BookList::bookOptionsSkus, {{}, {"unknown", chosen.sku}, {"unknown"}});
  EXPECT_EQ(Library::GetBookChoices(1), Books{&chosen});
  for (int book : {0, 2, 3}) EXPECT_EQ(Library::GetBookChoices(book).size(), 3u);
  BookList::bookOptionsSkus = options;
}
}  // namespace
