#include "core/app/App.h"
#include "core/autopilot/AutopilotManager.h"
#include "core/scenes/SceneDictator.h"
#include "economy/CurrencyController.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "engine/values/Random.h"
#include "levels/ChapterBookLogic.h"
#include "levels/LevelScene.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/MainController.h"
#include "play/PlayingLevel.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintFeatureManager.h"
#include "play/hints/HintPrice.h"
#include "play/wheel/Pan.h"
#include "play/wheel/WheelFinger.h"
#include "player/Player.h"

// Plays the main title: swipes the board's next word as long as nothing covers the wheel, and knows which buttons lead
// on after a level. Past the levels to test it also tries buttons in between.
class QLRAutopilotGameplay : public AutopilotGameplay {
 public:
  QLRAutopilotGameplay() { LevelsToTest = 130; }

  // Those of packs count like any other.
  int LevelsPlayed() const override {
    int levels = App::Player().level;
    for (auto& [pack, completed] : App::Player().Properties().categoryPacksProgress) levels += std::max(0, completed);
    return levels;
  }

  bool IsExecutable() override {
    if (!onGameScene) return false;
    if (IsPastTest() && Random::Shared().Fraction() < 0.3f) return false;
    return Pan::Instance() && Eyes::TapPoint(Pan::Instance()->object);
  }

  void RunAction() override {
    if (++steps % stepsPerHint == 0 && AskForHint()) return;
    WordRegion* board = WordRegion::Instance();
    if (!board) return;
    std::vector<std::string> hidden = board->GetHiddenWords();
    if (!hidden.empty()) WheelFinger::Swipe(hidden.front());
  }

  void OnSceneLoaded(SceneType type) override {
    object->Get<AutopilotManager>()->AddIgnore(skipsLevels, false);
    onGameScene = SceneDictator::IsInGameScene();
    if (MainController* controller = type == SceneType::Game ? MainController::Instance() : nullptr)
      controller->onLevelComplete.Add(this, &QLRAutopilotGameplay::HandleLevelComplete);
  }
  // Whatever has been above a level, such as a shop, leads back to it.
  void OnSceneUnloaded(SceneType) override { onGameScene = SceneDictator::IsInGameScene(); }

 private:
  static constexpr int stepsPerHint = 5;
  static constexpr const char* skipsLevels = "SkipBtn";  // levels that are to be played

  bool AskForHint() {
    bool isFree = HintFeatureManager::PlayerEligableFreeHint();
    if (!isFree && CurrencyController::GetBalance() < HintPrice::Letter()) return false;
    WGHintButton* button = HintFeatureManager::HintButton();
    auto point = button ? Eyes::TapPoint(button->object) : std::nullopt;
    if (point) Hands::Tap(*point);
    return point.has_value();
  }

  bool IsPastTest() const { return App::Player().level > LevelsToTest; }

  void HandleLevelComplete() {
    AutopilotManager& pilot = *object->Get<AutopilotManager>();
    pilot.ClearIgnore();
    pilot.AddIgnore(skipsLevels, false);
    if (IsPastTest() || LevelScene::isDaily) return;
    bool inPack = PlayingLevel::InCategoryPack();
    bool book = !inPack && ChapterBookLogic::ShowBookComplete();
    bool chapter = inPack ? CategoryPacksManager::IsChapterCompleted() : ChapterBookLogic::ShowChapterComplete();
    if (book)
      pilot.AddInstruction(
          {"QLR_Button_Green_Continue", "Button_BookSelected_TapToContinue", "QLR_Button_Green_Continue"}, true);
    else
      pilot.AddInstruction({chapter ? "ChapterClear_collect_button" : "click_to_continue", "QLR_Button_Green_Continue"},
                           true);
    pilot.AddIgnore("ChapterBookProgressBarFrame", false);
  }

  bool onGameScene = SceneDictator::IsInGameScene();  // it may begin in the middle of a level
  int steps = 0;
};
REGISTER(QLRAutopilotGameplay, AutopilotGameplay);
