#include "core/DebugPage.h"
#include "engine/input/Hands.h"
#include "engine/input/Keys.h"
#include "engine/input/PointerActions.h"
#include "engine/interface/Text.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "minigames/arrowwheel/ArrowWheelLevels.h"
#include "minigames/arrowwheel/ArrowWheelLogic.h"
#include "minigames/arrowwheel/FlyingArrow.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameLivesDisplay.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/shell/MinigamesUIController.h"

// Arrow wheel: a badger shoots at a turning wheel of five words, and must leave out the one that doesn't belong.
class ArrowWheelGameManager : public MinigameScreen {
 public:
  static constexpr float beat = 0.1f;  // from a tap until its arrow sticks, in seconds

  const ArrowWheelLogic& Wheel() const { return logic; }
  const Component* TapArea() const { return tapArea.get(); }
  bool AwaitsArrow() const { return isPlaying && flyingArrows->Children().empty(); }

  std::string CurrentLevelInfo() const {
    std::string value = "\n<color=#D5CF01><b>{0}</b></color>", seconds = value + " seconds per rotation \n\n";
    float period = ArrowWheelLogic::LevelRotation(Level());
    return FormatText("Current word set is #{0}: \n<color=#D5CF01><b>{1}</b></color>\n\n", levels->CurrentLevel(),
                      levels->LevelWordsString()) +
           FormatText("Is word set used in last 100 levels: " + value + "\n\n",
                      levels->IsCurrentLevelUsed() ? "True" : "False") +
           FormatText("Rotation speed: " + seconds, FormatNumber(period, "0.000")) +
           FormatText("Adjusted rotation speed: " + seconds, FormatNumber(period / logic.SpeedMultiplier(), "0.000")) +
           FormatText("Used word sets: " + value + "\n\n", levels->UsedLevelsString());
  }

  static void Describe(Members<ArrowWheelGameManager>& m) {
    using A = ArrowWheelGameManager;
    m.field("heartsDisplay", &A::heartsDisplay)
        .field("wheel", &A::wheel)
        .field("disc", &A::disc)
        .field("fields", &A::fields)
        .field("wordTexts", &A::wordTexts)
        .field("stuckArrows", &A::stuckArrows)
        .field("flyingArrows", &A::flyingArrows)
        .field("arrowPrefab", &A::arrowPrefab)
        .field("staticArrow", &A::staticArrow)
        .field("drawnBow", &A::drawnBow)
        .field("releasedBow", &A::releasedBow)
        .field("tapArea", &A::tapArea)
        .field("infoText", &A::infoText)
        .field("checkMark", &A::checkMark)
        .field("xMark", &A::xMark);
  }

 private:
  static constexpr int MaxHearts = 3;
  // In design units. The wheel hides so much of an arrow that sticks.
  static constexpr float WheelRadius = 360, ArrowHeadLength = 116, FlyingArrowSpeed = 1500;
  static constexpr float redrawTime = 0.35f, pause = 0.5f;

  void Start() override {
    MinigameScreen::Start();
    levels.emplace(Resources::Text("minigames/ArrowWheel/word_level_list").value_or(""));
    heartsDisplay->Init(MaxHearts);
    tapArea->pressed.Add(this, &ArrowWheelGameManager::FireArrow);
  }

  void Begin(int) override {
    livesUsed = 0;
    Resume();
  }
  void Resume() override {
    heartsDisplay->Refill();
    StartNewLevel();
  }
  void Next(int) override { StartNewLevel(); }
  void Report(Json& session) override { session.Set("Total Lives Used", livesUsed); }
  void Halt(bool on) override {
    for (FlyingArrow* arrow : flyingArrows->GetAllBelow<FlyingArrow>()) arrow->Halt(on);
  }

  void StartNewLevel() {
    std::vector<std::string> words = levels->GetRandomLevel();
    if (words.empty()) return MinigamesUIController::ShowLoadError();
    for (size_t i = 0; i < words.size(); i++) wordTexts[i]->text = words[i];
    // The odd word's field has another colour each time.
    fields->transform.SetLocalRotation(72.f * static_cast<float>(Random::Shared().Range(0, 5)));
    logic.Setup(ArrowWheelLogic::LevelRotation(Level()), Random::Shared().Range(0.f, 360.f));
    stuckArrows->DestroyChildren();
    flyingArrows->DestroyChildren();
    infoText->SetActive(true);
    checkMark->SetActive(false);
    xMark->SetActive(false);
    DrawBow(true);
    wheel->transform.SetLocalScale(0.94f);
    ScaleTo(wheel, 1, 0.25f).Ease(Ease::BackOut);
    isPlaying = true;
  }

  void Update() override {
    if (IsCovered()) return;
    if (isPlaying) {
      logic.Turn(Time::delta);
      if (Keys::WasPressed(SDLK_SPACE)) FireArrow();
      CheckCollision();
    }
    for (SceneObject* turning : {disc.get(), stuckArrows.get()}) turning->transform.SetLocalRotation(logic.Angle());
  }

  void DrawBow(bool drawn) {
    drawnBow->SetActive(drawn);
    staticArrow->SetActive(drawn);
    releasedBow->SetActive(!drawn);
  }

  void FireArrow() {
    if (!isPlaying || IsCovered()) return;
    infoText->SetActive(false);
    MinigameAudioController::PlayGameSpecificSound("Shot", 0, 0.5f);
    SceneObject* arrow = arrowPrefab->Instantiate(flyingArrows.get(), true);
    arrow->transform.SetPosition(staticArrow->transform.Position());
    auto* flying = arrow->Get<FlyingArrow>();
    flying->broke.Add(this, &ArrowWheelGameManager::HandleHitArrow);
    flying->Fly(FlyingArrowSpeed);
    if (redrawing) redrawing->Stop();
    redrawing = Redraw();
  }
  Routine Redraw() {
    DrawBow(false);
    co_await Played(redrawTime);
    DrawBow(true);
  }

  void CheckCollision() {
    for (FlyingArrow* arrow : flyingArrows->GetAllBelow<FlyingArrow>()) {
      float height = arrow->transform().LocalPosition().y;
      if (arrow->IsBroken() && height < -2000) arrow->object->Destroy();
      if (!arrow->IsBroken() && !arrow->IsDoomed() && height >= -WheelRadius) Stick(*arrow);
    }
  }

  void Stick(FlyingArrow& arrow) {
    arrow.Stick();
    arrow.transform().SetLocalPosition({0, ArrowHeadLength - WheelRadius});
    arrow.object->SetParent(stuckArrows.get());
    MinigameAudioController::PlayGameSpecificSound("Hit", 0, 0.9f);
    ShakePosition(wheel, 0.16f, {.strength = {5, 9}, .vibrato = 30});
    Harden(&arrow);
    HandleHitRegion();
  }
  // Arrows that were shot in quick succession never break one another.
  Routine Harden(Ref<FlyingArrow> arrow) {
    co_await Played(1);
    if (arrow) arrow->Harden();
  }

  void HandleHitRegion() {
    using Hit = ArrowWheelLogic::Hit;
    Hit hit = logic.Strike();
    if (hit == Hit::Bad) HandleFailure();
    if (hit == Hit::Bad || hit == Hit::Again) return;
    MinigameAudioController::PlayGameSpecificSound("CorrectWord", static_cast<int>(logic.RegionsHit()) - 1, 0.9f);
    ShowMark(checkMark.get());
    if (hit == Hit::Last) HandleLevelComplete();
  }

  void HandleLevelComplete() {
    isPlaying = false;
    flyingArrows->DestroyChildren();
    Solved(pause);
  }

  Routine HandleFailure() {
    isPlaying = false;
    flyingArrows->DestroyChildren();
    MinigameAudioController::PlayGameSpecificSound("WrongWord");
    ShowMark(xMark.get());
    LoseHeart();
    co_await Played(pause);
    heartsDisplay->Left() > 0 ? StartNewLevel() : Failed();
  }

  void HandleHitArrow() {
    if (!isPlaying) return;
    MinigameAudioController::PlayGameSpecificSound("ArrowHitArrow");
    LoseHeart();
    if (heartsDisplay->Left() == 0) RunOut();
  }
  Routine RunOut() {
    isPlaying = false;
    co_await Played(pause);
    Failed();
  }

  void LoseHeart() {
    heartsDisplay->Lose();
    livesUsed++;
  }

  Routine ShowMark(SceneObject* mark) {
    if (checkMark->IsActive() || xMark->IsActive()) co_return;
    mark->SetActive(true);
    mark->transform.SetLocalScale(0.4f);
    ScaleTo(mark, 1, 0.2f).Ease(Ease::BackOut);
    co_await Played(pause);
    mark->SetActive(false);
  }

  std::optional<ArrowWheelLevels> levels;
  ArrowWheelLogic logic;
  int livesUsed = 0;
  bool isPlaying = false;
  std::optional<Routine> redrawing;

  Ref<MinigameLivesDisplay> heartsDisplay;
  Ref<SceneObject> wheel, disc, fields, stuckArrows, flyingArrows, arrowPrefab;
  Ref<SceneObject> staticArrow, drawnBow, releasedBow, infoText, checkMark, xMark;
  std::vector<Ref<Text>> wordTexts;
  Ref<PressActions> tapArea;
};
REGISTER(ArrowWheelGameManager, MinigameScreen);

// Shoots when the middle of a field that is still wanted will be there as the arrow arrives. It begins with each wheel
// anew, so that it ends when it is told to.
class ArrowWheelAutopilot : public MinigameAutopilot {
  void RunAction() override { playing = LevelsPlayed(); }
  void Update() override {
    if (playing != LevelsPlayed() || !IsExecutable() || Hands::Busy()) return;
    auto* game = Objects::First<ArrowWheelGameManager>();
    if (!game->AwaitsArrow()) return;
    float angle = game->Wheel().AngleIn(ArrowWheelGameManager::beat);
    for (int region = 1; region < 5; region++)
      if (!game->Wheel().IsHit(region) && std::abs(ArrowWheelLogic::FromMiddle(region, angle)) < 12)
        return Tap(game->TapArea());
  }
  int playing = -1;
};
REGISTER(ArrowWheelAutopilot, MinigameAutopilot);

static const DebugPage arrowWheel("Minigames", [](DebugEntries& entries) {
  entries.Group("Word Arrows", 13).Watch("Current Level Info", [game = Ref(Objects::First<ArrowWheelGameManager>())] {
    return game ? game->CurrentLevelInfo() : "Word Arrows not running.";
  });
});
