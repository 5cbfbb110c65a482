#include "titles/grovewick/forest/GVWForestUI.h"

#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "titles/grovewick/forest/GVWForestListPopup.h"
#include "titles/grovewick/forest/GVWForestRewardChestPopup.h"
#include "ui/Localization.h"

namespace Grovewick {
void GVWForestUI::Start() {
  growButton->clicked.Add(this, &GVWForestUI::OnGrowButtonClicked);
  continueButton->clicked.Add(this, &GVWForestUI::OnContinueButtonClicked);
  levelText->text = FormatText(Localization::Localize("level_#_upper", "LEVEL {0}"), App::Player().level);
  ShowForest();
  for (SceneObject* hand : {growPointer.get(), continuePointer.get(), chestPointer.get()})
    ScaleTo(hand, 0.8f, 0.6f).Ease(Ease::QuadInOut).Endless(Loop::YoYo);
  // A chest that still waits comes first.
  if (continueButton->object->IsActive()) return OnContinueButtonClicked();
  Teach();
}

void GVWForestUI::ShowForest() {
  content->Show(GVWForestManager::CurrentForestID(), GVWForestManager::CurrentForestGrowth());
  ShowControls();
}

void GVWForestUI::ShowControls() {
  const Forest& forest = GVWForestManager::CurrentForest();
  const int growth = GVWForestManager::CurrentForestGrowth();
  const bool grown = GVWForestManager::IsAtMaxGrowth(), chestDone = GVWForestManager::IsForestChestCollected();
  nameText->text = forest.Title();
  growthText->text = FormatText(Localization::Localize("gvw_growth", "GROWTH {0}/{1}"), growth, forest.stages);
  costText->text = FormatNumber(Decimal(GVWForestManager::CurrentGrowthCost()), "#,##0");
  growthBar->target = static_cast<float>(forest.stages);
  growthBar->SetCurrent(static_cast<float>(growth));
  chest->SetActive(!chestDone);
  // What can't be seen can't be bought either.
  growButton->object->SetActive(!grown && chestDone);
  const bool done = grown && chestDone && !content->IsGrowing();
  congratulations->object->SetActive(done);
  continueButton->object->SetActive(done && !GVWForestManager::IsAtLastForest());
}

void GVWForestUI::OnGrowButtonClicked() {
  if (!GVWForestManager::AddGrowth()) return void(App::Title().ShowPaneMonolith("GVWNotEnoughAcornsPopup", false));
  GVWPlayer& player = GVWPlayer::Instance();
  const FtuxId lesson = player.Knows(FtuxId::ForestUI_1) ? FtuxId::ForestUI_2 : FtuxId::ForestUI_1;
  if (!player.Knows(lesson)) {
    player.Learn(lesson);
    player.SaveState();
  }
  content->GrowTo(GVWForestManager::CurrentForestGrowth(), *growButton->object, Action(this, &GVWForestUI::OnGrown));
  ShowControls();
  Teach();
}

// A full forest is left in peace for a moment before the way on begins to glow.
void GVWForestUI::OnGrown() {
  if (!GVWForestManager::IsAtMaxGrowth()) return;
  CallLater("Congratulate", 0);
}

void GVWForestUI::Congratulate() {
  ShowControls();
  congratulations->alpha = 0;
  FadeTo(congratulations, 1, 0.5f);
  sparks->Play();
  WGSoundController::Play(GeneralClip::ChapterComplete);
  continuePointer->SetActive(false);
  CallLater("PointOn", GVWForestManager::IsAtLastForest() ? 3 : 5);
}

void GVWForestUI::PointOn() {
  if (GVWForestManager::IsAtLastForest())
    App::Title().ShowPaneMonolith("GVWNoMoreForestPopup", false);
  else
    continuePointer->SetActive(true);
}

void GVWForestUI::OnContinueButtonClicked() {
  auto* list = App::Title().ShowPaneMonolith<GVWForestListPopup>(false);
  if (list) list->UnlockNext({this, &GVWForestUI::ShowForest});
}

void GVWForestUI::OpenChest() {
  auto* window = App::Title().ShowPaneMonolith<GVWForestRewardChestPopup>(false);
  if (window) window->onCollected = {this, &GVWForestUI::ShowControls};
}

// The first two trees are a lesson, with acorns for them; meanwhile there is no way past it.
void GVWForestUI::Teach() {
  GVWPlayer& player = GVWPlayer::Instance();
  const bool learning = !player.Knows(FtuxId::ForestUI_2);
  if (learning) GVWForestManager::AddFTUXAcorn();
  const bool canGrow = player.Stars() >= GVWForestManager::CurrentGrowthCost() && !GVWForestManager::IsAtMaxGrowth();
  const bool again = !learning && !player.Knows(FtuxId::ForestUI_3) && canGrow;
  growPointer->SetActive(learning && canGrow);
  tooltip->SetActive(learning || again);
  tooltipText->text = again ? Localization::Localize("gvw_tip_again", "You have enough acorns for another tree!")
                            : Localization::Localize("gvw_tip_grow", "Tap Grow, and acorns turn into trees!");
  for (auto& button : otherButtons) button->interactable = !learning;
  if (!again) return;
  player.Learn(FtuxId::ForestUI_3);
  player.SaveState();
}

void GVWForestUI::Play() { App::Title().LoadScene(SceneType::Game, false); }
void GVWForestUI::GoHome() { App::Title().OnClickHome(); }

void GVWForestUI::ShowList() { App::Title().ShowPaneMonolith("GVWForestListPopup", false); }
void GVWForestUI::ShowInfo() { App::Title().ShowPaneMonolith("GVWForestInfoPopup", false); }

void GVWForestUI::Describe(Members<GVWForestUI>& m) {
  using F = GVWForestUI;
  m.field("content", &F::content)
      .field("nameText", &F::nameText)
      .field("growthText", &F::growthText)
      .field("costText", &F::costText)
      .field("levelText", &F::levelText)
      .field("growthBar", &F::growthBar)
      .field("growButton", &F::growButton)
      .field("continueButton", &F::continueButton)
      .field("otherButtons", &F::otherButtons)
      .field("congratulations", &F::congratulations)
      .field("sparks", &F::sparks)
      .field("chest", &F::chest)
      .field("growPointer", &F::growPointer)
      .field("continuePointer", &F::continuePointer)
      .field("chestPointer", &F::chestPointer)
      .field("wordChest", &F::wordChest)
      .field("tooltip", &F::tooltip)
      .field("tooltipText", &F::tooltipText)
      .handler("Congratulate", &F::Congratulate)
      .handler("PointOn", &F::PointOn)
      .handler("OpenChest", &F::OpenChest)
      .handler("Play", &F::Play)
      .handler("GoHome", &F::GoHome)
      .handler("ShowList", &F::ShowList)
      .handler("ShowInfo", &F::ShowInfo);
}
REGISTER(GVWForestUI, Component);
}  // namespace Grovewick
