#pragma once

#include "books/library/LibraryBookDisplay.h"
#include "books/room/TheLibraryUI.h"
#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "engine/interface/CanvasGroup.h"
#include "ui/lists/Repeated.h"
#include "ui/widgets/Countdown.h"

// A book on sale, or one that was bought today and leads to its collection.
class LibraryBookDisplay_AcquireBooks : public LibraryBookDisplay {
 public:
  void Setup(const BookInfo& book, bool isNew, bool isPurchased, Action onBuy, Action onOpen);

  static void Describe(Members<LibraryBookDisplay_AcquireBooks>& m);

 private:
  Ref<SceneObject> newTag;
  Ref<Button> purchaseButton, purchasedButton;
  Ref<Text> pearsCost, collectionProgress;
};

// The books on sale for golden pears until the next ones come, and packs for gems.
class TheLibraryAcquireBooksPopup : public LibraryWindow {
 public:
  static void Describe(Members<TheLibraryAcquireBooksPopup>& m);

 private:
  void Enabled() override;
  Routine ShowBooks();
  Books Sale();
  void Refresh();
  void SetupBook(size_t place, const BookInfo& book);
  void Buy(const BookInfo& book);
  void OpenCollection(const BookInfo& book);
  void BuyPack();
  void GetGemsForPack();
  void OpenGemStore();
  void OpenInfo();

  Ref<ScrollView> view;
  Repeated<LibraryBookDisplay_AcquireBooks> books;
  Ref<Countdown> time;
  Ref<Text> packCost;
  Ref<Button> packButton;
  Ref<CanvasGroup> notEnoughPears;
  Ref<SceneObject> gemsStatView;
  Tween notice;
  double boughtAt = -1;
};
