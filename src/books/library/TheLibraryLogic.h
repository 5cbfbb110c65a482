#pragma once

#include <array>

#include "books/library/BookList.h"
#include "engine/values/DateTime.h"
#include "engine/values/Json.h"

struct BookEconInfo {
  int libraryValue = 0;    // points for owning one
  int goldenPearCost = 0;  // the server may change it
  int freeBookChance = 0;  // in percent
};

// How far the player is with a collection, which is complete once for every full set of its books.
struct CollectionProgress {
  int total = 0;           // its books
  int timesCompleted = 0;  // full sets
  int towardsNext = 0;     // books beyond those sets, each counted once
  int Shown() const { return timesCompleted > 0 && towardsNext == 0 ? total : towardsNext; }
};

// The player's books: how they come in and what they are worth. All of it is kept in the store. LibraryServer keeps the
// game server informed.
class TheLibraryLogic {
 public:
  static void InitializePlayerData();

  // A book owned twice is listed twice.
  static Books PlayerBooks();
  static BookList::ByCollection PlayerBooksByCollection();
  static bool Owns(const BookInfo& book);
  static void AddBookToPlayer(const BookInfo& book, bool purchased);  // posts "OnBookGranted"

  static CollectionProgress GetProgressForCollection(const std::string& collection);
  static int CollectionScore(const std::string& collection);
  static int CountCompletedCollections();
  static int CountTitles();  // however many copies there are of each
  static int LibraryScore();

  // The book that the player gets for finishing the present book of levels. It is the player's choice; until then
  // chance has chosen. The second operation never makes a choice, and may give none.
  static const BookInfo& CurrentBookUnlockTarget();
  static const BookInfo* GetCurrentBookUnlockTarget();
  static void ChooseTarget(const BookInfo& book);
  // Among what the player can choose for a book of levels, counted from 0; a negative one is the present. Later books
  // draw anew each time.
  static Books GetBookChoices(int bookIndex = -1);
  static void GrantTargetBook();
  static std::vector<std::string> SkusGrantedForCompletedBooks();  // the oldest first
  static const BookInfo* LastGrantedBook();                        // for a finished book of levels

  // Books on sale for golden pears: some for each period, in which each can be bought once.
  static Books PurchasableBooks();
  static DateTime NextPurchasableRefresh();
  static bool BuyBook(const BookInfo& book);  // false when the player has too few pears
  static bool BookAlreadyPurchased(const BookInfo& book);
  // Books by chance for gems, at least one of them rare; none when the player has too few gems.
  static Books BuyBookPack(int packSize = bookPackBookCount);

  static int LifetimeBooksEarned();  // one for each finished book of levels
  static int LifetimeBooksPurchased();
  static int LifetimeBookPacksPurchased();

  static inline int libraryAccessed = 0;  // visits since the last session ended
  static void TrackSessionEnd(Json& properties);

  // What the game server knows. Whatever this device has won since it last told the server must have been told before.
  static void TakeFromServer(const Json& library);
  static void TargetIsKnownToServer();
  static void Forget();  // another progress takes the place of the player's

  static inline std::map<BookRarity, BookEconInfo> bookEcon = {{BookRarity::Common, {25, 100, 56}},
                                                               {BookRarity::Uncommon, {50, 350, 27}},
                                                               {BookRarity::Rare, {100, 1500, 12}},
                                                               {BookRarity::SuperRare, {250, 5500, 5}}};
  static inline int categoryCompleteLibraryBonus = 500;  // points for a whole collection
  static inline int purchasableBookRefreshTimeHours = 24;
  static inline int bookPackGemCost = 5;
  static constexpr int bookPackBookCount = 5;
};
