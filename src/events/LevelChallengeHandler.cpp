#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "events/EventRecord.h"
#include "events/EventToast.h"
#include "events/GameEventsManager.h"
#include "events/WordGameEventsController.h"
#include "ui/windows/WGWindow.h"

// The first so many players to finish so many levels win. The others are made up: every few minutes one of them takes a
// prize, also while the game is closed.
class LevelChallengeHandler : public WGEventHandler {
 public:
  void Init(std::shared_ptr<GameEventV2> event) override {
    WGEventHandler::Init(std::move(event));
    if (!record.BeginRun(*myEvent)) return;
    int prizes = Value(OfBucket(), "num_prizes_remaining", 97, 0) + Random::Shared().Range(-3, 3);
    record.Set("winsRemaining", std::max(prizes, 0));
    record.Set("intervalStart", Now());
    record.Set("interval", DrawInterval());
  }
  void OnDataUpdated() override { CountWins(); }
  void OnEventEnded() override { record.Forget(); }
  bool EventCompleted() const override { return record.GetBool("collected") || IsLost(); }

  std::string GetGameButtonText() const override { return FormatText("{0}/{1}", Levels(), Goal()); }
  std::string GetProgressText() const override {
    return FormatText(Localization::Localize("x_of_y_levels_upper", "{0}/{1} LEVELS"), Levels(), Goal());
  }
  float GetProgress() const override { return Share(Levels(), Goal()); }
  std::string GetDescription() const override {
    if (IsLost()) return Localization::Localize("prizes_gone", "All prizes are gone");
    return FormatText(Localization::Localize("first_#_players_to_complete_#_levels_win",
                                             "First {0} players to complete {1} levels win!"),
                      Winners(), Goal()) +
           "\n" + PrizesLeft();
  }
  void ShowWindow() override {
    CountWins();
    WGEventHandler::ShowWindow();
  }

  bool IsRewardReadyToCollect() const override { return record.GetBool("won") && !record.GetBool("collected"); }
  std::vector<EventPrize> GetPrizes() const override {
    if (IsLost()) return {};
    return {{EventPrize::Kind::Coins, Value(OfBucket(), "reward", 225)},
            {EventPrize::Kind::GoldenCurrency, Value(OfBucket(), "golden_currency_reward", 50)}};
  }
  std::string GetPrizeSource() const override { return "Level_Challenge"; }
  void OnPrizeCollected() override {
    record.Set("collected", true);
    UpdateProgress();
  }

  void OnMenuLoaded() override { CountWins(); }
  void OnGameSceneBegan() override {
    CountWins();
    if (!EventCompleted()) ShowOnce();
  }
  void OnLevelComplete(int) override {
    CountWins();
    record.Set("levels", Levels() + 1);
    bool someLeft = record.GetInt("winsRemaining") > 0;
    if (someLeft && Levels() >= Goal()) record.Set("won", true);
    UpdateProgress();
    if (someLeft && !IsRewardReadyToCollect())
      EventToast::Show(*this, FormatText("{0}/{1} {2}", Levels(), Goal(), Localization::Localize("levels", "Levels")),
                       PrizesLeft());
  }

 private:
  bool IsLost() const { return !record.GetBool("won") && record.GetInt("winsRemaining") == 0; }
  Json OfBucket() const { return Economy()["buckets"][Bucket()]; }
  int Winners() const { return Value(Economy(), "num_winners", 100); }
  int Levels() const { return record.GetInt("levels"); }
  int Goal() const { return Value(OfBucket(), "levels_required", 100); }
  std::string PrizesLeft() const {
    return FormatText(Localization::Localize("prizes_left", "{0} prizes left"), record.GetInt("winsRemaining"));
  }

  static int Now() { return static_cast<int>(JsonDictionary::TotalSeconds(GameEventsManager::ServerTime())); }
  int DrawInterval() const {
    int least = Value(OfBucket(), "cd_min", 90);
    return Random::Shared().Range(least, std::max(Value(OfBucket(), "cd_max", 240), least + 1));
  }

  // A prize for each interval that has gone by; the rest of the running one is kept. What was taken while the device's
  // clock was ahead comes back.
  void CountWins() {
    int start = record.GetInt("intervalStart", Now()), interval = std::max(record.GetInt("interval"), 1);
    int wins = record.GetInt("winsRemaining");
    for (; wins > 0 && Now() - start >= interval; wins--) {
      start += interval;
      interval = DrawInterval();
    }
    for (; wins < Winners() && start - Now() >= interval; wins++) {
      start -= interval;
      interval = DrawInterval();
    }
    record.Set("winsRemaining", wins);
    record.Set("intervalStart", start);
    record.Set("interval", interval);
    if (IsLost()) WordGameEventsController::OnEventHandlerProgress();
  }

  EventRecord record{"levelChallengeData"};
};

class WGLevelChallengePopup : public WGWindow {};
REGISTER(WGLevelChallengePopup, WGWindow);

static const EventKind levelChallenge("LevelChallenge", [] { return std::make_unique<LevelChallengeHandler>(); },
                                      {.emblem = "events/level_challenge",
                                       .color = "steel",
                                       .name = Phrase{"level_challenge_upper", "LEVEL CHALLENGE"},
                                       .window = "WGLevelChallengePopup",
                                       .accessPoint = "lc",
                                       .knowsDaily = true});
