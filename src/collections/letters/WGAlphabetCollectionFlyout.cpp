/*
 * Slides in when a tile is collected, lets the tile fly into the box and updates the count. Start
 * leads to FlyIn and then to Arrived, which sets a timer to leave unless the box is full. When the
 * level is completed, OnLevelComplete takes over: it leaves soon, or hands a full box to DuePopup.
 * A tap may open the full box before that through OpenBox.
 */
#include "collections/letters/Alphabet2Manager.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/controls/Button.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/values/Format.h"
#include "play/MainController.h"
#include "ui/CUtils.h"
#include "ui/widgets/ExtraProgress.h"
#include "ui/windows/DuePopup.h"
#include "ui/windows/WGFlyoutManager.h"
#include "ui/windows/WGWindowManager.h"

// Takes in a collected tile and shows how full the box is. A full one can be opened at once, or opens by itself after
// the level when its turn comes.
class WGAlphabetCollectionFlyout : public WGFlyoutWindow {
 public:
  static void Describe(Members<WGAlphabetCollectionFlyout>& m) {
    using F = WGAlphabetCollectionFlyout;
    m.field("slip", &F::slip)
        .field("progress", &F::progress)
        .field("complete", &F::complete)
        .field("progressSlider", &F::progressSlider)
        .field("sliderLabel", &F::sliderLabel)
        .field("flyToPos", &F::flyToPos)
        .field("completeButton", &F::completeButton)
        .handler("OpenBox", &F::OpenBox)
        .handler("OfferBox", &F::OfferBox)
        .handler("Leave", &F::Leave);
  }

 private:
  static constexpr float away = 400, slide = 0.4f;
  static constexpr const char* box = "WGAlphabetCollectionBoxPopup";

  void Start() override {
    if (MainController* level = MainController::Instance())
      level->onLevelComplete.Add(this, &WGAlphabetCollectionFlyout::OnLevelComplete);
    // Others needn't wait for it.
    PostClosed();
    // Counts one tile less until the flying one lands: with 8 in the box it shows 7 first, then 8.
    ShowCount(-1);
    slip->transform.SetLocalPosition({0, away, 0});
    LocalMoveTo(slip, {}, slide).OnComplete(this, &WGAlphabetCollectionFlyout::FlyIn);
  }

  void ShowCount(int more) {
    int letters = static_cast<int>(Alphabet2Manager::GetCurrentCollectionBox().size()) + more;
    int all = Alphabet2Manager::tilesPerCollectionBox;
    progressSlider->target = static_cast<float>(all);
    progressSlider->SetCurrent(static_cast<float>(letters));
    // The label is capped, so a box with more letters than it needs still reads as just full.
    sliderLabel->text = FormatText("{0}/{1}", std::min(letters, all), all);
    progress->SetActive(letters < all);
    complete->SetActive(letters >= all);
  }

  void FlyIn() {
    // Taking the tile out of the manager leaves it to this flyout alone, and no later one can fly
    // it again.
    Ref<SceneObject> tile = std::exchange(Alphabet2Manager::Instance()->currentAlphabetTileObject, {});
    if (!tile) return Arrived();
    Vec3 start = tile->transform.Position(), end = flyToPos->transform.Position();
    // Moved under the flyout, which destroys it on arrival.
    tile->SetParent(flyToPos.get());
    PathTo(tile, 0.5f, {{CUtils::GetMiddlePoint(start, end, -0.3f), end}, PathWay::Kind::Straight})
        .OnComplete(this, [this, tile] {
          tile->Destroy();
          Arrived();
        });
  }

  void Arrived() {
    ShowCount(0);
    // A full box sets no timer, so the button to open it stays within reach.
    if (!Alphabet2Manager::IsCollectionBoxFull()) CallLater("Leave", 3);
  }

  void OnLevelComplete() {
    // Drops the timer from Arrived, so that the flyout keeps to the times set here.
    CancelCalls("Leave");
    if (!Alphabet2Manager::IsCollectionBoxFull()) return CallLater("Leave", 1.25f);
    // Switched off so that a tap can't open the box in the second before OfferBox hands it over.
    completeButton->interactable = false;
    CallLater("OfferBox", 1);
  }

  void OfferBox() {
    // ShowBox is static, so it can still be called when this flyout is gone.
    DuePopup::Give(box, true, ShowBox);
    Leave();
  }

  // A tile for a video may have filled it after the level. That level's window makes room for it and comes back then.
  void OpenBox() {
    auto* windows = WGWindowManager::Instance();
    if (windows && windows->ShowingWindow("LevelCompletePopup")) {
      auto* levelComplete = windows->CurrentWindow()->Get<MRFWindow>();
      // A level window that is already closing gets no box on top. Otherwise it closes only once
      // the box has really opened, and closing the box brings it back.
      auto* opened = levelComplete->IsLeaving() ? nullptr : windows->ShowPaneMonolith(box, true);
      if (opened) {
        opened->object->Get<MRFWindow>()->Action_OnClose = [] { App::Title().ShowLevelComplete(); };
        levelComplete->CloseWindow();
      }
    } else {
      ShowBox();
    }
    Leave();
  }
  static void ShowBox() {
    if (auto* windows = WindowManager::Find("WGWindowManager")) windows->ShowPaneMonolith(box, true);
  }

  // The window closes only after the slip has moved out of view.
  void Leave() { LocalMoveTo(slip, {0, away, 0}, slide).OnComplete(this, &WGAlphabetCollectionFlyout::CloseWindow); }

  Ref<SceneObject> slip;  // what slides in
  Ref<SceneObject> progress, complete, flyToPos;
  Ref<ExtraProgress> progressSlider;
  Ref<Text> sliderLabel;
  Ref<Button> completeButton;
};
REGISTER(WGAlphabetCollectionFlyout, WGFlyoutWindow);
