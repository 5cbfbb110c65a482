/*
 * Sells single books for golden pears and packs for gems. Enabled starts ShowBooks, which fills
 * the list over several frames; after a purchase Refresh redraws it in one go. Both take their
 * list from Sale, which also sets the countdown anew. BuyPack, GetGemsForPack and OpenInfo ask for
 * the next window before they close this one.
 */
#include "books/room/TheLibraryAcquireBooksPopup.h"

#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryAcquireBookPackPopup.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/store/GameStoreManager.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Sequence.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

// Just one of the two buttons shows, the price or the way to the collection, but both get their
// actions. The actions are replaced rather than added, because Refresh sets up the same display
// again and a tap must not buy twice.
void LibraryBookDisplay_AcquireBooks::Setup(const BookInfo& book, bool isNew, bool isPurchased, Action onBuy,
                                            Action onOpen) {
  LibraryBookDisplay::Setup(book);
  CollectionProgress progress = TheLibraryLogic::GetProgressForCollection(book.collection);
  newTag->SetActive(isNew);
  purchaseButton->object->SetActive(!isPurchased);
  purchasedButton->object->SetActive(isPurchased);
  pearsCost->text = std::to_string(TheLibraryLogic::bookEcon.at(book.rarity).goldenPearCost);
  collectionProgress->text =
      FormatText("{0} {1}/{2}", BookInfo::CollectionTitle(book.collection), progress.Shown(), progress.total);
  purchaseButton->clicked.Replace(std::move(onBuy));
  purchasedButton->clicked.Replace(std::move(onOpen));
}

void TheLibraryAcquireBooksPopup::Enabled() {
  LibraryWindow::Enabled();
  gemsStatView->SetActive(App::Title().GemsUnlocked());
  // Read at each opening, as the cost is a variable that can change while the game runs.
  packCost->text = std::to_string(TheLibraryLogic::bookPackGemCost);
  packButton->clicked.Replace({this, &TheLibraryAcquireBooksPopup::BuyPack});
  view->ScrollToTop();
  ShowBooks();
}

// What is on sale now, and for how long.
Books TheLibraryAcquireBooksPopup::Sale() {
  Books sale = TheLibraryLogic::PurchasableBooks();
  time->pattern = Localization::Localize("new_ones_in_x", "New ones in {0}");
  time->RunTo(TheLibraryLogic::NextPurchasableRefresh());
  return sale;
}

// The books come one after the other, as to make and draw them all takes more than a frame.
Routine TheLibraryAcquireBooksPopup::ShowBooks() {
  Books sale = Sale();
  // Empties the list first, so that no book from an earlier opening stays while the new ones come
  // in.
  books.Show(0);
  for (size_t i = 0; i < sale.size(); i++) {
    co_await EndOfFrame{};
    // The place must exist before SetupBook indexes it, so for the book at 0 the list first grows
    // to 1.
    books.Show(i + 1);
    SetupBook(i, *sale[i]);
  }
}

void TheLibraryAcquireBooksPopup::Refresh() {
  Books sale = Sale();
  books.Show(sale.size());
  for (size_t i = 0; i < sale.size(); i++) SetupBook(i, *sale[i]);
}

// The actions hold a reference to the book itself, not to the list from Sale, which is gone once
// its caller ends. The BookInfo must therefore outlive the display's buttons.
void TheLibraryAcquireBooksPopup::SetupBook(size_t place, const BookInfo& book) {
  books[place].Setup(book, !TheLibraryLogic::Owns(book), TheLibraryLogic::BookAlreadyPurchased(book),
                     {this, [this, &book] { Buy(book); }}, {this, [this, &book] { OpenCollection(book); }});
}

void TheLibraryAcquireBooksPopup::Buy(const BookInfo& wanted) {
  if (TheLibraryLogic::BuyBook(wanted)) {
    // Noted before Refresh puts the collection button where the price was; OpenCollection measures
    // from here.
    boughtAt = Time::running;
    return Refresh();
  }
  // Further taps while the notice runs do not restart it. It takes 4 seconds: 0.5 to fade in, 3 to
  // stay and 0.5 to fade out.
  if (notice.IsActive()) return;
  notEnoughPears->object->SetActive(true);
  notEnoughPears->alpha = 0;
  notice = Sequence(this)
               .Append(FadeTo(notEnoughPears, 1, 0.5f))
               .Interval(3)
               .Append(FadeTo(notEnoughPears, 0, 0.5f))
               .Call([this] { notEnoughPears->object->SetActive(false); });
}

// After a purchase at 12.0 seconds a tap at 12.3 is ignored, while one at 12.6 opens the
// collection. The pause holds for every book in the list. As boughtAt begins at -1, nothing is
// held back before the first purchase, even with the clock at 0.
void TheLibraryAcquireBooksPopup::OpenCollection(const BookInfo& bought) {
  if (Time::running - boughtAt < 0.5) return;  // the second half of a double tap on the price
  TheLibraryUI::ShowTheLibraryCollection(bought.collection, false);
  CloseWindow();
}

// The books are the player's at once; the next window lets them out of their paper.
void TheLibraryAcquireBooksPopup::BuyPack() {
  // Without this, another tap while the window leaves would pay for a second pack.
  if (IsLeaving()) return;
  Books pack = TheLibraryLogic::BuyBookPack();
  if (pack.empty()) return GetGemsForPack();
  if (auto* reveal = LibraryWindowManager::Instance()->ShowPaneMonolith<TheLibraryAcquireBookPackPopup>(true))
    reveal->Open(pack);
  CloseWindow();
}

// Who lacks the gems for a pack is back here after the store.
void TheLibraryAcquireBooksPopup::GetGemsForPack() {
  // The purchase point and the category are static state, set before the store is asked for. If no
  // store opens, this window stays.
  PurchaseProxy::SetPurchasePoint(TrackerPurchasePoints::OOG_library_book_pack);
  GameStoreManager::storeCategoryFocus = StoreBlock::Gems;
  auto* store = LibraryWindowManager::Instance()->ShowPaneMonolith<WGStoreProxy>();
  if (!store) return;
  // The action captures nothing, since this window is closed by the time it runs. The manager is
  // looked up again then, because it may be gone too.
  store->onClose = Action([] {
    if (auto* windows = LibraryWindowManager::Instance()) windows->ShowPaneMonolith<TheLibraryAcquireBooksPopup>(true);
  });
  CloseWindow();
}

void TheLibraryAcquireBooksPopup::OpenGemStore() { GameStoreManager::ShowStore(StoreBlock::Gems, {}); }

void TheLibraryAcquireBooksPopup::OpenInfo() {
  auto* info = dynamic_cast<MRFWindow*>(App::Title().ShowPaneMonolith("TheLibraryInfoPopup", false));
  if (!info) return;
  info->Action_OnClose = Action([] { App::Title().ShowPaneMonolith("TheLibraryAcquireBooksPopup", false); });
  CloseWindow();
}

void LibraryBookDisplay_AcquireBooks::Describe(Members<LibraryBookDisplay_AcquireBooks>& m) {
  using D = LibraryBookDisplay_AcquireBooks;
  m.field("newTag", &D::newTag)
      .field("purchaseButton", &D::purchaseButton)
      .field("purchasedButton", &D::purchasedButton)
      .field("pearsCost", &D::pearsCost)
      .field("collectionProgress", &D::collectionProgress);
}

void TheLibraryAcquireBooksPopup::Describe(Members<TheLibraryAcquireBooksPopup>& m) {
  using P = TheLibraryAcquireBooksPopup;
  m.field("view", &P::view)
      .field("books", &P::books)
      .field("time", &P::time)
      .field("packCost", &P::packCost)
      .field("packButton", &P::packButton)
      .field("notEnoughPears", &P::notEnoughPears)
      .field("gemsStatView", &P::gemsStatView)
      .handler("OpenGemStore", &P::OpenGemStore)
      .handler("OpenInfo", &P::OpenInfo);
}
REGISTER(LibraryBookDisplay_AcquireBooks, LibraryBookDisplay);
REGISTER(TheLibraryAcquireBooksPopup, LibraryWindow);
