// What the player can buy in the library: the part of TheLibraryLogic that sells.
#include <algorithm>

#include "books/library/BookBag.h"
#include "books/library/TheLibraryLogic.h"
#include "core/DebugPage.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "core/time/MRFDateTime.h"
#include "economy/CurrencyController.h"
#include "engine/storage/Stored.h"
#include "engine/values/EnumNames.h"
#include "net/ServerHandler.h"
#include "phone/LocalNotificationsPlugin.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"
#include "tracking/TrackerManager.h"
#include "ui/Localization.h"

namespace {
// The books on sale, the time when they were drawn, and what was bought since then. The last also
// takes in books from packs, and is emptied with each new draw.
constexpr const char *saleKey = "lib_buy_books", *drawnKey = "lib_buy_time", *boughtKey = "lib_pur_books";
constexpr Stored<int> packsPurchased{"lib_lft_bpks"}, booksFromPacks{"lib_bfp"};

using enum BookRarity;
// One entry for each place in the sale, in the order in which they are filled. A rarity that
// stands here more often gets more places.
constexpr BookRarity slots[] = {Common, Common, Common, Common, Uncommon, Uncommon, Rare, SuperRare};

Books Kept(const char* key) {
  Json counts;
  Json::Parse(Store::GetText(key), counts);
  return BookList::FromSkuCounts(counts);
}
void Keep(const char* key, const Books& books) { Store::SetText(key, BookList::SkuCounts(books).Write()); }

void RecordBought(const BookInfo& book) {
  Books bought = Kept(boughtKey);
  bought.push_back(&book);
  Keep(boughtKey, bought);
}

// Without a stored time the default one stands in, which lies so far back that the sale counts as
// run out. The developers' button below refreshes the store by deleting just this key.
DateTime LastPurchasableRefreshDate() { return MRFDateTime::Parse(Store::GetText(drawnKey), DateTime()); }

Books Without(Books books, const Books& others) {
  // Books are compared by address, which works because the pointers all lead into the one
  // catalogue. A single match in others removes every copy.
  std::erase_if(books, [&](auto* book) { return std::ranges::find(others, book) != others.end(); });
  return books;
}

// Each place prefers a book of a collection that the player has begun.
Books DrawSale() {
  const BookList::ByCollection begun = TheLibraryLogic::PlayerBooksByCollection();
  Books sale;
  for (BookRarity rarity : slots) {
    auto all = BookList::BooksByRarity().find(rarity);
    // A rarity with no books in the catalogue leaves its place out, so the sale can have fewer
    // than eight books.
    if (all == BookList::BooksByRarity().end()) continue;
    // Only others leaves out what is in the sale already; wanted may still hold such books. If the
    // draw from wanted hits one of them, the place falls back to any book of the rarity that is
    // not yet in the sale. So no book is offered twice, and the preference for begun collections
    // is strong but not certain. When others is empty too, the place is dropped.
    Books wanted = all->second, others = Without(all->second, sale);
    std::erase_if(wanted, [&](auto* book) { return !begun.Has(book->collection); });
    const BookInfo* drawn = wanted.empty() ? nullptr : &BookList::Any(wanted);
    if (drawn && Without({drawn}, sale).size() == 1)
      sale.push_back(drawn);
    else if (!others.empty())
      sale.push_back(&BookList::Any(others));
  }
  return sale;
}
}  // namespace

DateTime TheLibraryLogic::NextPurchasableRefresh() {
  return LastPurchasableRefreshDate() + TimeSpan::FromHours(purchasableBookRefreshTimeHours);
}

Books TheLibraryLogic::PurchasableBooks() {
  DateTime now = DateTimeCheat::UtcNow();
  // The stored sale holds from its draw up to the next refresh, both moments included. An empty
  // one is drawn again at once, whatever its time.
  Books sale = Kept(saleKey);
  // A draw that lies ahead comes from a clock that was wrong.
  if (!sale.empty() && LastPurchasableRefreshDate() <= now && now <= NextPurchasableRefresh()) return sale;
  sale = DrawSale();
  // What was bought belongs to the old sale. Were it kept, a book drawn again would show as
  // purchased from the start.
  Keep(boughtKey, {});
  Keep(saleKey, sale);
  Store::SetText(drawnKey, now.ToText());
  return sale;
}

bool TheLibraryLogic::BookAlreadyPurchased(const BookInfo& book) { return Without({&book}, Kept(boughtKey)).empty(); }

bool TheLibraryLogic::BuyBook(const BookInfo& book) {
  Player& player = App::Player();
  int price = bookEcon.at(book.rarity).goldenPearCost;
  // Nothing has changed yet at this point, so the caller can take false as a plain refusal.
  if (player.Stars() < price) return false;
  App::Tracker().Track("Golden Currency Spent",
                       Json::Object({{"Amount Spent", price},
                                     {"Source", "Book " + std::string(EnumNames::Of(book.rarity))},
                                     {"Book Purchased", book.title + " - " + book.author}}));
  player.AddStars(-price);
  // Goes to the server as purchased, while RecordBought only marks the book within the present
  // sale.
  AddBookToPlayer(book, true);
  RecordBought(book);

  // The earlier notification is removed before the new one is set, so that purchases within one
  // sale don't pile up reminders for the same refresh.
  LocalNotificationsPlugin::KillNotification(NotificationType::NEW_LIBRARY_BOOKS);
  LocalNotificationsPlugin::PostNotification(NotificationType::NEW_LIBRARY_BOOKS, NextPurchasableRefresh(),
                                             Localization::Localize("new_books_available", "New books are available!"));
  NotificationCenter::PostNotification(nullptr, "OnStarsUpdated");
  StarsSpent::Run();
  return true;
}

Books TheLibraryLogic::BuyBookPack(int packSize) {
  Player& player = App::Player();
  // An empty result means too few gems, and nothing was taken or drawn.
  if (player.Gems() < bookPackGemCost) return {};
  player.AddGems(-bookPackGemCost, std::to_string(packSize) + " Book Pack");
  CurrencyController::HandleBalanceChanged();

  BookBag bag;
  Books books;
  int commons = 0, rares = 0;
  for (int remaining = packSize; remaining > 0; remaining--) {
    const BookInfo& book = bag.Draw();
    // The third common book takes its rarity out of the bag, so a pack holds at most three. The
    // bag lives for one pack, and the next starts with all rarities again.
    if (book.rarity == Common && ++commons == 3) bag.TakeOut(Common);
    if (book.rarity >= Rare) rares++;
    // This runs after the last draw but one. In a pack of 5 it is the fourth: if none of the four
    // was rare or better, only Rare and SuperRare stay in the bag for the fifth. A pack of one
    // never gets here and has no such promise.
    if (remaining == 2 && rares == 0) {
      bag.TakeOut(Common);
      bag.TakeOut(Uncommon);
    }
    AddBookToPlayer(book, true);
    RecordBought(book);
    books.push_back(&book);
  }
  packsPurchased = packsPurchased + 1;
  booksFromPacks = booksFromPacks + packSize;
  ServerHandler::Instance()->RequestDataFlush();
  return books;
}

int TheLibraryLogic::LifetimeBookPacksPurchased() { return packsPurchased; }
int TheLibraryLogic::LifetimeBooksPurchased() {
  // Counts books bought singly, as what remains of all that are owned: with 20 owned, 6 earned and
  // 10 from packs it gives 4. Books granted on the developers' page count here too.
  return static_cast<int>(PlayerBooks().size()) - LifetimeBooksEarned() - booksFromPacks;
}

static const DebugPage salePage("TheLibrary", [](DebugEntries& entries) {
  entries.Group("Books Store", 202).Press("Refresh Books Store", [] { Store::Delete(drawnKey); });
});
