/*
 * Lets paid hints win prizes by chance and keeps them in a queue until they are collected.
 * OnAnyHintUsed adds at the back, Won looks at the front and OnPrizeCollected removes from there,
 * all on the "prize" entry of the record, so the queue is stored with each change. Odds and
 * weights come from ReadEconomy, which has to run before the first draw because the table of
 * chances starts out empty. The badge component keeps no state of the prizes; it asks the handler
 * whenever it is notified.
 */
#include "core/NotificationCenter.h"
#include "engine/controls/Button.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "events/EventRecord.h"
#include "events/WGEventHandler.h"
#include "events/WordGameEventsController.h"
#include "ui/windows/WGWindow.h"

// Each hint that is paid for may bring a prize. They wait at the hint button and are paid one after the other.
class HintManiaEventHandler : public WGEventHandler {
 public:
  void Init(std::shared_ptr<GameEventV2> event) override {
    // The event is moved away here, so from this line on it is reached through myEvent.
    WGEventHandler::Init(std::move(event));
    ReadEconomy();
    record.BeginRun(*myEvent);
  }
  // New data changes only later draws. Prizes already waiting keep their amounts, since these are
  // stored with them.
  void OnDataUpdated() override { ReadEconomy(); }
  void OnEventEnded() override { record.Forget(); }
  bool ShouldShowInDailyChallenge() const override { return true; }

  std::string GetProgressText() const override {
    return FormatText(Localization::Localize("hm_events", "Every Hint has a {0}% chance of granting a reward!"), odds);
  }
  std::string GetDescription() const override {
    return FormatText(Localization::Localize("hm_events_popup",
                                             "Every hint has a {0}% chance of bringing a reward. Use more hints to "
                                             "win more prizes!"),
                      odds);
  }

  bool IsRewardReadyToCollect() const override { return Won().kind != EventPrize::Kind::None; }
  std::vector<EventPrize> GetPrizes() const override {
    return IsRewardReadyToCollect() ? std::vector{Won()} : std::vector<EventPrize>();
  }
  std::string GetPrizeSource() const override { return "HintMania"; }
  void OnPrizeCollected() override {
    // The list is copied, shortened and stored whole. The check for an empty one matters because
    // erasing at the end of a vector is undefined.
    std::vector<Json> waiting = Waiting().Items();
    if (!waiting.empty()) waiting.erase(waiting.begin());
    record.Set("prize", Json::Array(std::move(waiting)));
    UpdateProgress();
  }

  void OnGameSceneBegan() override { ShowOnce(); }
  void OnAnyHintUsed(bool free) override {
    if (free || Random::Shared().Range(0, 100) > odds) return;
    // A weighted draw: each weight is taken off until the number falls below zero. With weights
    // 35, 35, 15 and 15, a draw of 50 leaves 15 after coins and -20 after golden, so golden wins.
    // If the table is empty, nothing is won.
    int drawn = Random::Shared().Range(0, Total());
    for (const Chance& chance : chances) {
      drawn -= chance.weight;
      if (drawn >= 0) continue;
      std::vector<Json> waiting = Waiting().Items();
      // Stored as key and amount, such as {"golden": 250}, the form that EventPrize::Read takes in
      // Won.
      waiting.push_back(Json::Object({{chance.key, chance.amount}}));
      record.Set("prize", Json::Array(std::move(waiting)));
      return UpdateProgress();
    }
  }

 private:
  struct Chance {
    std::string key;
    int weight, amount;
  };

  void ReadEconomy() {
    const Json economy = Economy()["android"][Strings::Lower(Bucket())];
    odds = Value(economy, "reward_chance", 4, 0);
    // These defaults also fix which keys are known: the loop below goes through them, so any other
    // key in the economy is ignored.
    chances = {{"coins", 35, 50}, {"golden", 35, 250}, {"bonus_spin", 15, 1}, {"bonus_wheel", 15, 1}};
    const Json &weights = economy["reward_probabilities"], &amounts = economy["reward_quantities"];
    std::vector<Chance> read;
    for (const Chance& chance : chances)
      if (weights.Has(chance.key))
        read.push_back({chance.key, Value(weights, chance.key, -1, 0), Value(amounts, chance.key, 0)});
    // The fallbacks -1 and 0 above fail this test on purpose, so one missing amount rejects the
    // whole table and the defaults stay. An empty table would pass all_of, hence the second check.
    bool sensible = std::ranges::all_of(read, [](auto& chance) { return chance.weight >= 0 && chance.amount > 0; });
    if (sensible && !read.empty()) chances = std::move(read);
    // A game that this title does not have cannot be won.
    std::erase_if(chances, [](auto& chance) {
      return EventPrize::Read(Json::Object({{chance.key, 1}}), {}).kind == EventPrize::Kind::None;
    });
  }

  // Summed afresh because the table can shrink. Without bonus_wheel the default weights come to
  // 85, and coins then win 35 times in 85 instead of 35 in 100.
  int Total() const {
    int total = 0;
    for (const Chance& chance : chances) total += chance.weight;
    return total;
  }
  // The oldest first. There was a time when only one was kept, without a list.
  Json Waiting() const { return record["prize"].IsObject() ? Json::Array({record["prize"]}) : record["prize"]; }
  EventPrize Won() const { return EventPrize::Read(Waiting()[0], {}); }

  EventRecord record{"hintManiaData"};
  int odds = 4;
  std::vector<Chance> chances;
};

// The badge on the hint button while a prize waits. It stands above what it hides.
class HintManiaGameplayButton : public Component {
 public:
  static void Describe(Members<HintManiaGameplayButton>& m) {
    m.field("hintManiaButton", &HintManiaGameplayButton::hintManiaButton)
        .handler("OnGameEventHandlerProgress", &HintManiaGameplayButton::CheckShowButton)
        .handler("OnGameEventControllerUpdate", &HintManiaGameplayButton::CheckShowButton);
  }

 private:
  // Subscribes by name; the names have to match the handlers given in Describe.
  void Created() override {
    NotificationCenter::AddObserver(this, "OnGameEventHandlerProgress");
    NotificationCenter::AddObserver(this, "OnGameEventControllerUpdate");
    hintManiaButton->clicked.Add(this, &HintManiaGameplayButton::Open);
  }
  // Catches up with whatever changed before the badge was enabled.
  void Enabled() override { CheckShowButton(); }
  void CheckShowButton() {
    auto* mania = WordGameEventsController::Find<HintManiaEventHandler>();
    // Only the button's own object is switched, so that this component can stay active and show it
    // again. With no such event on, the badge is hidden.
    hintManiaButton->object->SetActive(mania && mania->IsRewardReadyToCollect());
  }
  void Open() {
    // The event may have gone since the badge was last checked, so the handler is looked up again.
    if (auto* mania = WordGameEventsController::Find<HintManiaEventHandler>()) mania->ShowWindow();
  }

  Ref<Button> hintManiaButton;
};
REGISTER(HintManiaGameplayButton, Component);

class HintManiaEventPopup : public WGWindow {};
REGISTER(HintManiaEventPopup, WGWindow);

static const EventKind hintMania("HintMania", [] { return std::make_unique<HintManiaEventHandler>(); },
                                 {.emblem = "events/hint_mania",
                                  .color = "rose",
                                  .name = Phrase{"hint_mania_upper", "HINT MANIA"},
                                  .window = "HintManiaEventPopup",
                                  .accessPoint = "hintmania"});
