#include <cmath>

#include "core/InputEventsHandler.h"
#include "core/config/CompanyDevices.h"
#include "engine/input/Hands.h"
#include "engine/input/Keys.h"
#include "engine/interface/Camera.h"
#include "engine/motion/Fades.h"
#include "engine/storage/Resources.h"
#include "engine/time/Time.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/snakeblock/SnakeBlockController.h"
#include "minigames/snakeblock/SnakeBlockLevelStreamer.h"
#include "minigames/snakeblock/SnakeLives.h"

// Letter snake: it climbs an alley between tents towards four signs, and slips through the one whose word doesn't
// belong.
class SnakeBlockManager : public MinigameScreen {
 public:
  bool AwaitsDrag() const { return showingFtux; }
  // How far a finger would have to move the snake to bring it onto its way, in screen widths.
  float WayAside() const {
    Vec2 place = mySnake->Place();
    int row = std::max(0, static_cast<int>(std::lround(place.y)));
    int column = static_cast<int>(std::lround(place.x / SnakeBlockLevelStreamer::spriteWidth + 1.5f));
    column = std::clamp(column, 0, SnakeTrack::columns - 1);
    int out = myLevelData->WayOut(row, column);
    if (out < 0) out = column;
    return (SnakeBlockLevelStreamer::ColumnPlace(out) - place.x) / SnakeBlockController::worldWidth;
  }

  static void Describe(Members<SnakeBlockManager>& m) {
    using S = SnakeBlockManager;
    m.field("streamer", &S::streamer)
        .field("mySnake", &S::mySnake)
        .field("dragInput", &S::dragInput)
        .field("FtuxUI", &S::FtuxUI)
        .field("snakeBlockCamera", &S::snakeBlockCamera)
        .field("ground", &S::ground)
        .field("things", &S::things)
        .field("infoText", &S::infoText);
  }

 private:
  void Created() override { usualStep = std::exchange(Time::fixedStep, 0.01f); }
  void Destroyed() override { Time::fixedStep = usualStep; }

  void Start() override {
    MinigameScreen::Start();
    myLevelData.emplace(Resources::Json("minigames/snakeblock/word_data"));
    dragInput->handleDragAction = {this, &SnakeBlockManager::HandleHorizInput};
    mySnake->ate.Add(this, &SnakeBlockManager::Eat);
    MinigameManager::Instance()->TogglePopupWindow.Add(
        Callback<bool>(this, [this](bool hidden) { things->alpha = hidden ? 0 : 1; }));
  }

  void Begin(int level) override {
    lives.Reset();
    standing = false;
    lastRow = 0;
    myLevelData->Clear();
    LayTrack(level == 0);
    streamer->Spawnlevel(*myLevelData);
    mySnake->Init({}, lives.Left());
    FtuxUI->SetActive(showingFtux = level == 0);
    infoText->alpha = 1;
  }
  // The alley goes on beyond its finishing line, and the snake keeps all that it has eaten.
  void Next(int) override {
    if (!myLevelData->HasWordsAbove(lastRow)) LayTrack(false);
  }
  void Resume() override {
    lives.Continue();
    mySnake->Init(mySnake->Place(), lives.Left());
    Recover();
  }
  void Halt(bool) override { mySnake->LetGo(); }
  void Report(Json& session) override { session.Set("Total Lives Used", lives.Used()); }

  void LayTrack(bool ftux) {
    myLevelData->GenerateLevelData(std::max(1, MinigameManager::Instance()->GetLevelsToNextCheckpoint()), ftux);
  }

  // A bought try begins with a moment to steer clear of what has ended the last one.
  Routine Recover() {
    standing = true;
    mySnake->Blink();
    co_await Played(0.1f * SnakeLives::startingLifes + 3);
    standing = false;
  }

  void HandleHorizInput(float screenWidths) {
    if (std::exchange(showingFtux, false)) FtuxUI->SetActive(false);
    mySnake->Steer(screenWidths);
  }

  void Eat() {
    lives.Add();
    mySnake->AddTail(true);
    MinigameAudioController::PlayGameSpecificSound("AddTail", lives.Left() - SnakeLives::startingLifes - 1);
  }

  void Update() override {
    if (!IsCovered() && Keys::WasPressed(SDLK_t) && CompanyDevices::Instance().CompanyDevice()) Eat();
  }

  void FixedUpdate() override {
    if (IsCovered() || lives.Left() == 0 || showingFtux) return;
    float speed = standing ? 0 : SnakeTrack::ClimbingSpeed(Level());
    SnakeBlockBlock* ahead = mySnake->Move(speed * Time::delta);
    if (ahead && !standing)
      Meet(*ahead);
    else
      lives.LetGo();
  }

  void Meet(SnakeBlockBlock& block) {
    if (block.IsWord()) streamer->HideAvoidText();
    if (block.IsRightWord()) return Pass(block);
    std::string word = block.IsWord() ? block.Word() : "";
    float interval = SnakeLives::LiveDeductionInterval(MinigameManager::Instance()->currentKnobsData);
    SnakeLives::Contact contact = lives.Lean(Time::delta, interval, block.IsWord() ? &word : nullptr);
    if (!contact.lost) return;
    mySnake->RemoveTail();
    MinigameAudioController::PlayGameSpecificSound("Collision");
    block.Shake();
    if (block.IsWord()) block.SetWord(word);
    if (contact.passed) Pass(block);
    if (!contact.failed) return;
    if (!block.IsWord()) streamer->OpenRow(block);
    Failed();
  }

  void Pass(const SnakeBlockBlock& block) {
    lastRow = block.row;
    streamer->OpenRow(block);
    FadeTo(infoText, 0, 0.4f);  // whoever has found one knows what to do
    MinigameAudioController::PlayGameSpecificSound("CorrectWord");
    Solved();
  }

  void LateUpdate() override {
    MinigameScreen::LateUpdate();
    ShowTrack();
    streamer->Follow(*myLevelData, mySnake->Place().y);
  }

  // As wide as the alley on every screen. Where less of its height fits, the snake crawls nearer to the lower edge.
  void ShowTrack() {
    constexpr float usualHeight = 11, width = SnakeBlockController::worldWidth;
    Vec2 screen = Camera::ScreenSize();
    float height = width * screen.y / screen.x, cameraYOffset = height < usualHeight * 0.9f ? 3 : 2.5f;
    Vec3 middle{0, mySnake->transform().Position().y + cameraYOffset};
    snakeBlockCamera->orthographicSize = height / 2;
    snakeBlockCamera->transform().SetPosition(middle);
    // The ground repeats itself, so that one picture of it is enough.
    Transform& seen = ground->transform();
    seen.SetPosition(middle);
    seen.SetSize(Vec2{width, height} / seen.WorldScale());
    float picture = width * 2000 / 1080, below = (middle.y - height / 2) / picture;
    ground->window = Rect{0, below - std::floor(below), 1, height / picture};
  }

  Ref<SnakeBlockLevelStreamer> streamer;
  Ref<SnakeBlockController> mySnake;
  Ref<InputEventsHandler> dragInput;
  Ref<SceneObject> FtuxUI;
  Ref<Camera> snakeBlockCamera;
  Ref<Image> ground;
  Ref<CanvasGroup> things, infoText;

  std::optional<SnakeTrack> myLevelData;
  SnakeLives lives;
  int lastRow = 0;  // of signs that let the snake through
  bool showingFtux = false, standing = false;
  float usualStep = Time::fixedStep;
};
REGISTER(SnakeBlockManager, MinigameScreen);

// Drags the snake onto its way whenever it is off it.
class SnakeBlockAutopilot : public MinigameAutopilot {
  void Update() override {
    if (!PlaysNow() || Hands::Busy()) return;
    auto* game = Objects::First<SnakeBlockManager>();
    float way = game->WayAside();
    if (game->AwaitsDrag()) way = 0.2f;
    if (std::abs(way) < 0.02f) return;
    Vec2 screen = Camera::ScreenSize(), half{way * screen.x / 2, 0};
    Hands::Drag({screen / 2 - half, screen / 2 + half}, 2);
  }
};
REGISTER(SnakeBlockAutopilot, MinigameAutopilot);
