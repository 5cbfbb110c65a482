/*
 * Runs the rounds of Whack-a-word. ResetLevel deals words into the holes and sets the clock; a tap
 * or the end of the time decides the round. A hit on the odd word goes to Solved, while a loss
 * takes a heart and then GoOn either deals again or ends in Failed. The flag decided shuts out
 * taps from the decision until the next deal. Holes and whackItems are matched by index, so there
 * must be as many items as WhackLevel has slots.
 */
#include "core/DebugPage.h"
#include "engine/input/Hands.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Store.h"
#include "minigames/shell/MinigameAudioController.h"
#include "minigames/shell/MinigameAutopilot.h"
#include "minigames/shell/MinigameClock.h"
#include "minigames/shell/MinigameLivesDisplay.h"
#include "minigames/shell/MinigameScreen.h"
#include "minigames/whack/WhackItem.h"

// Whack-a-word: melons look out of their holes, and the one whose word doesn't belong gets the mallet. Hearts last from
// visit to visit, and are full again only when a round begins without any.
class WhackGameManager : public MinigameScreen {
 public:
  // What a word is written on; nothing once the round is decided.
  const Button* Melon(bool incorrect) const {
    // Decided is true before the first deal too, so nothing is offered until words are in the
    // holes.
    for (size_t i = 0; i < holes.size() && !decided; i++)
      if (!holes[i].word.empty() && holes[i].incorrect == incorrect) return whackItems[i]->button.get();
    return nullptr;
  }

  // For developers.
  void PauseHack() {
    // Comes before CallLater, because it cancels waiting calls and would take the new one with
    // them. Pressed again after 10 seconds, the pause therefore lasts 15 more from then.
    StopTimerHack();
    CallLater("ResumeTimerHack", 15);
  }
  void StopTimerHack() {
    CancelCalls();
    clock->SetSpeed(0);
  }
  void ResumeTimerHack() {
    CancelCalls();
    clock->SetSpeed(1);
  }

  static void Describe(Members<WhackGameManager>& m) {
    using W = WhackGameManager;
    m.field("whackItems", &W::whackItems)
        .field("clock", &W::clock)
        .field("lives", &W::lives)
        .field("hammer", &W::hammer)
        .field("keeper", &W::keeper)
        .field("ftuxText", &W::ftuxText)
        .handler("ResumeTimerHack", &W::ResumeTimerHack);
  }

 private:
  static constexpr int PLAYERLIFE_TOTALNUM = 3;
  static constexpr const char *PLAYERLIFEKEY = "whack_player_life", *taughtKey = "WhackFTUX";

  static int PlayerLife() {
    // Without a stored value the hearts are full. The clamp keeps whatever was stored between 0
    // and 3.
    return std::clamp(Store::GetInt(PLAYERLIFEKEY, PLAYERLIFE_TOTALNUM), 0, PLAYERLIFE_TOTALNUM);
  }
  static void SetPlayerLife(int left) { Store::SetInt(PLAYERLIFEKEY, left); }

  void Start() override {
    MinigameScreen::Start();
    lives->Init(PLAYERLIFE_TOTALNUM);
    clock->timeUp = {this, &WhackGameManager::TimeUp};
    // Added once, as the items stay while the words change: the handler keeps only the index, and
    // ItemClicked looks up what lies there now.
    for (size_t i = 0; i < whackItems.size(); i++)
      whackItems[i]->button->clicked.Add({this, [=, this] { ItemClicked(i); }});
  }

  void Begin(int) override {
    livesUsed = 0;
    ResetLevel();
  }
  void Next(int) override { ResetLevel(); }
  void Resume() override { ResetLevel(); }
  void Report(Json& session) override { session.Set("Total Lives Used", livesUsed); }

  void ResetLevel() {
    CancelCalls();
    decided = false;
    holes = WhackDataParser::GetWhackLevel().Deal();
    for (size_t i = 0; i < holes.size(); i++) whackItems[i]->Setup(holes[i]);
    // Reached with no hearts only from outside GoOn, for instance by Resume after Failed, since
    // GoOn deals again only while one is left.
    if (PlayerLife() == 0) SetPlayerLife(PLAYERLIFE_TOTALNUM);
    lives->UpdateLivesDisplay(PlayerLife());
    hammer->SetActive(false);
    clock->Set(WhackLevel::TimeRemaining(Level()));
    // The lesson counts as taught only after a win, so a miss at level 0 brings it back with the
    // next deal, again without a running clock.
    bool teaches = Level() == 0 && EncryptedStore::GetInt(taughtKey) == 0;
    ftuxText->SetActive(teaches);
    if (!teaches && !firstLevelThisSession) clock->Run();
  }

  void ItemClicked(size_t place) {
    if (!decided && !holes[place].word.empty()) DisplayResult(place);
  }

  // Plays out a tap. The outcome is settled before the first wait, and the pictures follow: the
  // mallet for half a second, then the faces.
  Routine DisplayResult(size_t place) {
    bool won = holes[place].incorrect;
    decided = true;
    firstLevelThisSession = false;
    // Stopped before the first wait, so that the time can't run out during the mallet's blow and
    // cost a second heart.
    clock->Stop();
    if (won)
      Solved(2);
    else
      LoseLife();
    // The heart is already stored by now, so leaving during the animation doesn't save it. The
    // display catches up after the blow.
    whackItems[place]->SetDisplayState(MelonState::hit);
    HammerHit(place);
    co_await Played(0.5f);
    hammer->SetActive(false);
    MinigameAudioController::PlayGameSpecificSound(won ? "Win" : "Lose");
    // Empty holes are passed over, or faces would appear where nobody looked out.
    for (size_t i = 0; i < holes.size(); i++)
      if (!holes[i].word.empty()) whackItems[i]->SetDisplayState(After(won, i == place, holes[i].incorrect));
    if (!won) {
      lives->UpdateLivesDisplay(PlayerLife());
      ShakeRotation(keeper, 0.5f, {.strength = {0, 0, 5}, .vibrato = 8});
      // With the blow this makes 1.5 seconds until the next deal, as long as after a loss by time.
      co_await Played(1);
      GoOn();
      co_return;
    }
    clock->Stop(Color{1, 0.4f, 0.36f, 1});
    EncryptedStore::SetInt(taughtKey, 1);
    PunchScale(keeper, 0.5f, {.strength = {0, -0.09f}, .vibrato = 3});
  }

  // After a miss the five words show as one hitLoss where the mallet fell, one hitLossCorrect that
  // gives the answer away, and three hitLossOther. After a win there are one hitVIctorySelected
  // and four hitVictory.
  static MelonState After(bool won, bool tapped, bool incorrect) {
    using enum MelonState;
    if (won) return tapped ? hitVIctorySelected : hitVictory;
    return tapped ? hitLoss : incorrect ? hitLossCorrect : hitLossOther;
  }

  void TimeUp() { LoseByTime(); }
  Routine LoseByTime() {
    // Shuts out taps during the wait below; a late hit would otherwise decide the same round
    // twice.
    decided = true;
    LoseLife();
    lives->UpdateLivesDisplay(PlayerLife());
    co_await Played(1.5f);
    GoOn();
  }

  void LoseLife() {
    livesUsed++;
    SetPlayerLife(PlayerLife() - 1);
  }

  // Called after both kinds of loss, once the heart is gone: from 3 hearts, two losses each bring
  // a new deal and the third ends in Failed.
  void GoOn() {
    if (PlayerLife() > 0)
      ResetLevel();
    else
      Failed();
  }

  void HammerHit(size_t place) {
    MinigameAudioController::PlayGameSpecificSound("Whack");
    hammer->SetActive(true);
    hammer->transform.SetPosition(whackItems[place]->transform().Position());
    PunchScale(hammer, 0.25f, {.strength = {0.12f, 0.12f}, .vibrato = 8});
  }

  std::vector<Ref<WhackItem>> whackItems;
  std::array<WhackWord, WhackLevel::SLOTS> holes;
  Ref<MinigameClock> clock;
  Ref<MinigameLivesDisplay> lives;
  Ref<SceneObject> hammer, ftuxText;
  Ref<Image> keeper;
  bool decided = true;
  bool firstLevelThisSession = true;  // until the first hit nothing presses
  int livesUsed = 0;
};
REGISTER(WhackGameManager, MinigameScreen);

// At high levels the time is up before the next action, so it looks in every frame.
class WhackAutopilot : public MinigameAutopilot {
  void Update() override {
    if (!PlaysNow() || Hands::Busy()) return;
    // Null between a decision and the next deal, so frames in that time pass without a tap.
    if (const Button* melon = Objects::First<WhackGameManager>()->Melon(true)) Tap(melon);
  }
};
REGISTER(WhackAutopilot, MinigameAutopilot);

static const DebugPage whack("Minigames", [](DebugEntries& entries) {
  entries.Group("Vovod-U-Dazez Hacks", 12)
      .Press("Pause 15 Seconds", IfPlayed(&WhackGameManager::PauseHack))
      .Press("Stop Timer", IfPlayed(&WhackGameManager::StopTimerHack))
      .Press("Resume Timer", IfPlayed(&WhackGameManager::ResumeTimerHack));
});
