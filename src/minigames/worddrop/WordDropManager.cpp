/*
 * Lets words fall towards the cone and keeps hearts, score and lesson. Update moves each falling
 * scoop, drops a new one when the timer is due and keeps the sign in step. A scoop ends in Catch
 * when the cone touches it, or in Fall when it reaches the bottom; either may lead to HandleFail,
 * which takes a heart and the tower. With the last heart play pauses until Resume or Begin revives
 * it. An autopilot that drags the cone and a debug page use the same public methods.
 */
#include "core/DebugPage.h"
#include "core/InputEventsHandler.h"
#include "core/config/CompanyDevices.h"
#include "engine/input/Hands.h"
#include "engine/input/Keys.h"
#include "engine/interface/Camera.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "engine/time/Time.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameLivesDisplay.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/worddrop/IceCreamController.h"
#include "minigames/worddrop/WordScoopBehavior.h"
#include "ui/Localization.h"

// Scoops: words fall, and a cone catches those that belong to what the sign says. A wrong one, or a right one missed,
// costs a heart and the whole tower.
class WordDropManager : public MinigameScreen {
 public:
  const IceCreamController& Cone() const { return *iceCreamController; }
  // The lowest one that can still be caught.
  WordScoopBehavior* NextScoop() const {
    WordScoopBehavior* lowest = nullptr;
    // At a share of 0.6 a scoop is at 5 - 10.05 * 0.6, about -1.03, and so already below the catch
    // point at -0.6.
    for (WordScoopBehavior* scoop : dropHolder->GetAllBelow<WordScoopBehavior>())
      if (!scoop->IsDoomed() && scoop->Fallen() < 0.6f && (!lowest || scoop->Fallen() > lowest->Fallen()))
        lowest = scoop;
    return lowest;
  }

  void HandleFail() {
    // While the last tumble is shown nothing more can be lost, and RunOut isn't started twice from
    // here.
    if (isPaused) return;
    minigameLivesDisplay->Lose();
    MinigameAudioController::PlayGameSpecificSound("Tumble");
    iceCreamController->DeleteWordScoops();
    if (minigameLivesDisplay->Left() == 0) RunOut();
  }
  void AddLife() { minigameLivesDisplay->UpdateLivesDisplay(minigameLivesDisplay->Left() + 1); }

  static void Describe(Members<WordDropManager>& m) {
    using W = WordDropManager;
    m.field("iceCreamController", &W::iceCreamController)
        .field("inputEventsHandler", &W::inputEventsHandler)
        .field("dropHolder", &W::dropHolder)
        .field("scoopPrefab", &W::scoopPrefab)
        .field("minigameLivesDisplay", &W::minigameLivesDisplay)
        .field("scoopsDisplay", &W::scoopsDisplay)
        .field("sign", &W::sign)
        .field("FTUXText1", &W::FTUXText1)
        .field("FTUXText2", &W::FTUXText2)
        .field("FTUXswipe", &W::FTUXswipe);
  }

 private:
  static constexpr int lives = 3;
  static constexpr float top = 5, bottom = -5.05f;  // of the way down

  void Start() override {
    MinigameScreen::Start();
    // The words are made here and not with the object, as they need the loaded tables. Begin and
    // Update use them without asking, so Start has to come first.
    words.emplace(Resources::Json("minigames/worddrop/word_data"), Resources::Json("minigames/worddrop/kinds"));
    minigameLivesDisplay->Init(lives);
    inputEventsHandler->handleDragAction = Callback<float>(this, [this](float share) {
      if (!isPaused && !IsCovered()) iceCreamController->Move(share);
    });
    iceCreamController->CatchArea().touched.Add(this, &WordDropManager::Catch);
    AnchoredMoveTo(FTUXswipe, {220, FTUXswipe->transform.AnchoredPosition().y}, 0.9f)
        .Ease(Ease::SineInOut)
        .Loops(-1, Loop::YoYo);
    ShowScoops();
  }

  void Begin(int) override {
    // A new game clears the cone and the sky, but the count of scoops goes on. Resume, in
    // contrast, leaves both as they are.
    iceCreamController->Init();
    dropHolder->DestroyChildren();
    BeginDrops();
    Revive();
  }
  // All goes on. But a right scoop may be caught in the moment in which another one takes the last heart.
  void Next(int) override {
    if (isPaused) RunOut();
  }
  void Resume() override {
    // In the lesson the wait and the set begin anew. Later the timer goes on from where the pause
    // stopped it.
    if (!ftux) BeginDrops();
    Revive();
  }
  void Halt(bool on) override { iceCreamController->Halt(on); }

  void Revive() {
    isPaused = false;
    minigameLivesDisplay->Refill();
    ShowLesson();
  }
  void BeginDrops() {
    words->NextSet();
    timer = 0;
    nextTime = 5;
  }

  void ShowScoops() {
    scoopsDisplay->text = FormatText(Localization::Localize("minigames_scoops_caught", "Scoops: {0}"), playerScoops);
  }

  // Every visit begins with a scoop to catch and one to let fall.
  void ShowLesson() {
    // Until the first catch the swipe is taught, after it that wrong scoops are let fall. Once
    // ftux is set all three are hidden.
    FTUXText1->SetActive(!ftux && playerScoops == 0);
    FTUXswipe->SetActive(!ftux && playerScoops == 0);
    FTUXText2->SetActive(!ftux && playerScoops > 0);
  }

  void Update() override {
    if (isPaused || IsCovered()) return;
    for (WordScoopBehavior* scoop : dropHolder->GetAllBelow<WordScoopBehavior>()) Fall(*scoop);
    timer += Time::delta;
    if (timer > nextTime) Drop();
    ShowSign();
    // Developers see how a tower of any height sways.
    if (Keys::WasPressed(SDLK_t) && CompanyDevices::Instance().CompanyDevice())
      iceCreamController->AddTail(std::to_string(iceCreamController->Scoops()), "minigames/catch/scoop0");
  }

  void Drop() {
    float speed = WordDropWords::LevelSpeed(Level());
    // The lesson drops words that belong until one is caught, then words that don't until one has
    // fallen past.
    DroppedWord word = ftux ? words->Next() : playerScoops == 0 ? words->NextThatBelongs() : words->NextThatDoesNot();
    timer = 0;
    // After the lesson the wait is between half and all of the fall time, 2.75 to 5.5 seconds at
    // level 0, so scoops can overlap. The lesson's 7 seconds are longer than any fall, so its
    // scoops come one by one.
    nextTime = ftux ? Random::Shared().Range(speed / 2, speed) : 7;
    SceneObject* scoop = scoopPrefab->Instantiate(dropHolder.get(), true);
    float reach = dropHolder->transform.Size().x / 2 - 120;
    scoop->transform.SetLocalPosition({Random::Shared().Range(-reach, reach), top * iceCreamController->Unit()});
    scoop->Get<WordScoopBehavior>()->SetScoop(std::move(word), speed);
    scoop->transform.SetLocalScale(0.2f);
    ScaleTo(scoop, 1, 0.3f).Ease(Ease::BackOut);
  }

  void Fall(WordScoopBehavior& scoop) {
    // A destroyed scoop can still turn up among the children, and mustn't count a second time.
    if (scoop.IsDoomed()) return;
    scoop.Fall(Time::delta);
    float y = Lerp(top, bottom, scoop.Fallen());
    scoop.transform().SetLocalPosition({scoop.transform().LocalPosition().x, y * iceCreamController->Unit()});
    // The way ends at -5.05, a little lower than this, so that rounding can't keep a scoop from
    // getting here.
    if (y > -5) return;
    scoop.object->Destroy();
    if (scoop.Word().isCorrect) return HandleFail();
    // Before the first catch a scoop that falls past teaches nothing yet, so the lesson goes on.
    if (playerScoops > 0) ftux = true;
    ShowLesson();
  }

  void Catch(Collider& other) {
    // The cone may touch other things, and the collider may sit below the scoop's own object, so
    // the scoop is looked for upwards.
    auto* scoop = other.object->GetAbove<WordScoopBehavior>();
    if (!scoop || scoop->IsDoomed() || isPaused) return;
    scoop->object->Destroy();
    if (!scoop->Word().isCorrect) {
      HandleFail();
      // The falling scoop is doomed, so the cone makes one of its own with the same word and
      // picture to throw off.
      return iceCreamController->Refuse(scoop->Word().word, scoop->ScoopSprite());
    }
    iceCreamController->AddTail(scoop->Word().word, scoop->ScoopSprite());
    MinigameAudioController::PlayGameSpecificSound("Plop");
    playerScoops++;
    ShowScoops();
    ShowLesson();
    Solved();
  }

  void ShowSign() {
    WordScoopBehavior* next = NextScoop();
    // The words may have moved on to the next set while scoops of the old one still fall. So the
    // sign follows the lowest scoop, and the coming set only when none can be caught.
    const std::string& kind = next ? next->Word().kind : words->Kind();
    std::string shown = Strings::Cut(kind, 0, 1) + Strings::Lower(Strings::Cut(kind, 1));
    // Without this the sign would begin to grow anew in every frame.
    if (sign->text == shown) return;
    sign->text = shown;
    sign->transform().SetLocalScale(0.7f);
    ScaleTo(sign, 1, 0.3f).Ease(Ease::BackOut);
  }

  // First the tower is seen to fall.
  Routine RunOut() {
    // This stops the drops and the drag, but not the cone, which goes on dropping its tower. That
    // takes up to a second, so 1.4 are enough to see it.
    isPaused = true;
    co_await Played(1.4f);
    Failed();
  }

  std::optional<WordDropWords> words;
  int playerScoops = 0;
  bool isPaused = false, ftux = false;  // the lesson is over
  float timer = 0, nextTime = 5;

  Ref<IceCreamController> iceCreamController;
  Ref<InputEventsHandler> inputEventsHandler;
  Ref<SceneObject> dropHolder, scoopPrefab, FTUXText1, FTUXText2, FTUXswipe;
  Ref<MinigameLivesDisplay> minigameLivesDisplay;
  Ref<Text> scoopsDisplay, sign;
};
REGISTER(WordDropManager, MinigameScreen);

// Stands below the lowest scoop if it belongs, else aside.
class WordDropAutopilot : public MinigameAutopilot {
  void RunAction() override { until = Time::game + 3.5; }
  void Update() override {
    if (Time::game > until || !IsExecutable() || Hands::Busy()) return;
    auto* game = Objects::First<WordDropManager>();
    WordScoopBehavior* scoop = game->NextScoop();
    if (!scoop) return;
    float goal = scoop->transform().LocalPosition().x;
    float way = goal - game->Cone().X();
    // A wrong scoop more than 260 away is left alone. Otherwise the cone goes 350 to the side of
    // it that faces the middle: with the scoop at 100 and the cone at 50, the way of 50 becomes
    // -300, and the cone ends at -250.
    if (!scoop->Word().isCorrect) way = std::abs(way) > 260 ? 0 : goal > 0 ? way - 350 : way + 350;
    if (std::abs(way) < 30) return;
    Vec2 middle = Camera::ScreenSize() / 2;
    float pixels =
        way * game->Cone().transform().WorldScale().x * Camera::ScreenSize().x / Camera::Main()->ViewSize().x;
    // A drag starts in the middle and can't go past the edge of the screen. What is left of the
    // way is made up by the next one.
    Hands::Drag({middle, middle + Vec2{std::clamp(pixels, -middle.x, middle.x), 0}}, 4);
  }
  double until = 0;
};
REGISTER(WordDropAutopilot, MinigameAutopilot);

static const DebugPage scoops("Minigames", [](DebugEntries& entries) {
  entries.Group("Scoops", 14)
      .Press("Fail", IfPlayed(&WordDropManager::HandleFail))
      .Press("Add Life", IfPlayed(&WordDropManager::AddLife));
});
