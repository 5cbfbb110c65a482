#include "books/earned/TheLibraryBooksEarnedScreen.h"

#include "books/earned/TheLibraryBookProgressPopup.h"
#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryUI.h"
#include "core/MRFDebug.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "levels/ChapterBookLogic.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"
#include "ui/featuremenu/WGFeatureMenu.h"

using TheLibrary::ProgressState;

void TheLibraryBooksEarnedGridItem::SetupGridItem(int bookIndex, Clicked clicked) {
  object->SetActive(bookIndex >= 0);
  if (bookIndex < 0) return;
  // The newest book belongs to the last finished book of levels.
  std::vector<std::string> granted = TheLibraryLogic::SkusGrantedForCompletedBooks();
  int current = ChapterBookLogic::GetCurrentBook() - 1, place = static_cast<int>(granted.size()) + bookIndex - current;
  bool finished = bookIndex < current && place >= 0, future = !finished && bookIndex != current;
  const BookInfo* shown = finished               ? BookList::Find(granted[static_cast<size_t>(place)])
                          : bookIndex == current ? TheLibraryLogic::GetCurrentBookUnlockTarget()
                                                 : nullptr;
  mysteryBook->SetActive(!shown);
  book->object->SetActive(shown);
  if (shown) book->Setup(*shown);

  int first = ChapterBookLogic::GetCumulativeLevelFromBookAndChapter(bookIndex + 1, 1, 0);
  int next = ChapterBookLogic::GetCumulativeLevelFromBookAndChapter(bookIndex + 2, 1, 0);
  name->text = FormatText(Localization::Localize("book_#", "Book {0}"), bookIndex + 1);
  levels->text = FormatText(Localization::Localize("levels_x_to_y", "Levels {0} to {1}"), first, next - 1);
  viewButton->interactable = !future;
  viewButton->clicked.Replace({this, [clicked, bookIndex] { clicked(bookIndex, 1); }});
  progress->Setup(bookIndex,
                  finished ? ProgressState::Completed
                  : future ? ProgressState::Future
                           : ProgressState::Current,
                  {this, [clicked, bookIndex](int chapter) { clicked(bookIndex, chapter); }});
}

void TheLibraryBooksEarnedGridItem::ScrollCellIndex(int index) {
  if (auto* screen = object->GetAbove<TheLibraryBooksEarnedScreen>()) screen->SetupEntry(*this, index);
}

// Where a book is missing in the player's history, the list begins after it.
void TheLibraryBooksEarnedScreen::Enabled() {
  MRFWindow::Enabled();
  std::vector<std::string> skus = TheLibraryLogic::SkusGrantedForCompletedBooks();
  auto granted = static_cast<int>(skus.size());
  int current = ChapterBookLogic::GetCurrentBook();
  startingBookIndex = std::max(0, current - granted - 1);
  int finished = current - 1 - startingBookIndex;
  list->count = finished + 1 + booksBeyondEarned;
  list->Refill(finished);
  MRFDebug::Log("GRANTED SKUS: " + Strings::Join(skus, ", "), "#FFFFFF");
  MRFDebug::Log(FormatText("Book {0}, {1} granted, history {2}, list from {3} with {4}", current, granted,
                           current == granted + 1 ? "complete" : "incomplete", startingBookIndex, list->count),
                "#FFFFFF");
}

void TheLibraryBooksEarnedScreen::SetupEntry(TheLibraryBooksEarnedGridItem& item, int index) {
  item.SetupGridItem(startingBookIndex + index,
                     {this, [this](int bookIndex, int chapter) { OnGridItemBookClicked(bookIndex, chapter); }});
}

void TheLibraryBooksEarnedScreen::DisplayBooksEarned(Action onClose) {
  if (onClose) onCloseCallback = std::move(onClose);
}

namespace {
void ShowAgain(Action onClose) {
  if (auto* again = App::Title().ShowPaneMonolith<TheLibraryBooksEarnedScreen>(false))
    again->DisplayBooksEarned(std::move(onClose));
}
}  // namespace

void TheLibraryBooksEarnedScreen::OnGridItemBookClicked(int bookIndex, int chapter) {
  if (IsLeaving() || bookIndex + 1 > ChapterBookLogic::GetCurrentBook()) return;
  auto* popup = App::Title().ShowPaneMonolith<TheLibraryBookProgressPopup>(false);
  if (popup) popup->DisplayBookProgress(bookIndex, chapter, [after = onCloseCallback] { ShowAgain(after); });
  CloseWindow();
}

void TheLibraryBooksEarnedScreen::Leave() {
  if (IsLeaving()) return;
  std::exchange(onCloseCallback, {})();
  CloseWindow();
}

void TheLibraryBooksEarnedScreen::OpenLibrary() {
  if (IsLeaving()) return;
  AmplitudePluginHelper::lastFeatureAccessPoint = "library_chaptersmenu_library_button";
  if (!TheLibraryUI::Instance()) TheLibraryUI::ShowTheLibrary([after = onCloseCallback] { ShowAgain(after); });
  CloseWindow();
}

void TheLibraryBooksEarnedGridItem::Describe(Members<TheLibraryBooksEarnedGridItem>& m) {
  using I = TheLibraryBooksEarnedGridItem;
  m.field("mysteryBook", &I::mysteryBook)
      .field("book", &I::book)
      .field("progress", &I::progress)
      .field("viewButton", &I::viewButton)
      .field("name", &I::name)
      .field("levels", &I::levels)
      .handler("ScrollCellIndex", &I::ScrollCellIndex);
}

void TheLibraryBooksEarnedScreen::Describe(Members<TheLibraryBooksEarnedScreen>& m) {
  using S = TheLibraryBooksEarnedScreen;
  m.field("list", &S::list)
      .field("libraryButton", &S::libraryButton)
      .handler("Leave", &S::Leave)
      .handler("OpenLibrary", &S::OpenLibrary);
}
REGISTER(TheLibraryBooksEarnedGridItem, Component);
REGISTER(TheLibraryBooksEarnedScreen, MRFWindow);

static const FeatureMenuEntry bookRewards(MenuPlace::BookRewards, []() -> std::optional<FeatureMenuItemConfig> {
  if (!App::Title().SupportsLibrary()) return {};
  return FeatureMenuItemConfig{.itemSprite = "icons/trophy",
                               .color = "teal",
                               .featureNameText = Localization::Localize("book_rewards_upper", "Book Rewards"),
                               .enabled = TheLibraryLogic::LifetimeBooksEarned() > 0,
                               .featureUnlockLevel = ChapterBookLogic::GetCumulativeLevelFromBookAndChapter(2, 1, 0),
                               .onClickAction = [](WGFeatureMenu& menu) {
                                 menu.CloseWindow();
                                 bool inLobby = App::Title().GetActiveSceneType() == SceneType::Lobby;
                                 AmplitudePluginHelper::lastFeatureAccessPoint =
                                     inLobby ? "chapters_lobbymenu_chapters_button"
                                             : "chapters_gameplaypause_chapters_button";
                                 App::Title().ShowPaneMonolith<TheLibraryBooksEarnedScreen>(false);
                               }};
});
