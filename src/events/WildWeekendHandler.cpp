#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "events/WGEventHandler.h"
#include "player/Player.h"
#include "ui/windows/WGWindow.h"

// So many levels by a certain hour win a prize. What is counted belongs to the player's record and follows to other
// devices.
class WildWeekendHandler : public WGEventHandler {
 public:
  void Init(std::shared_ptr<GameEventV2> event) override {
    WGEventHandler::Init(std::move(event));
    OnDataUpdated();
  }
  void OnDataUpdated() override {
    PlayerProperties& properties = App::Player().Properties();
    if (properties.wwwServerTimestamp == myEvent->serverTimestamp) return;
    properties.wwwServerTimestamp = myEvent->serverTimestamp;
    properties.wwwEventProgress = 0;
    properties.wwwEventCollected = 0;
    properties.Save();
  }
  bool EventCompleted() const override { return App::Player().Properties().wwwEventCollected != 0; }

  std::string GetMainMenuButtonText() const override {
    return Localization::Localize("wild_word_n_event_upper", "WILD WORD\nEVENT") + " " + GetGameButtonText();
  }
  std::string GetGameButtonText() const override { return FormatText("{0}/{1}", Levels(), Goal()); }
  std::string GetProgressText() const override {
    return FormatText(Localization::Localize("x_of_y_levels_upper", "{0}/{1} LEVELS"), Levels(), Goal());
  }
  float GetProgress() const override { return Share(Levels(), Goal()); }
  std::string GetDescription() const override {
    DateTime end = (GetTimeEnd().AddSeconds(1)).ToLocal();
    std::string hour = Strings::Lower(end.ToText(Localization::Localize("hour_format", "h tt")));
    return DescribeByPrize(
        Phrase{"wildweekendpopup_description", "Complete {0} levels by {1} at {2} and get a huge coin reward!"},
        Phrase{"wild_word_weekend_popup_bonus_wheel",
               "Complete {0} levels by {1} at {2} for a chance to earn up to {3} "
               "Coins or {4} Golden Pears on the Bonus Wheel!"},
        Phrase{"wild_word_weekend_popup_bonus_slots",
               "Complete {0} levels by {1} at {2} for a chance to win up to 900 "
               "coins or golden pears on the bonus spinner!"},
        Goal(), DayName(end), Strings::Replace(hour, " ", ""));
  }
  void PlayOn() override { App::Title().WildWeekendOnContinue(); }

  bool IsRewardReadyToCollect() const override { return !EventCompleted() && Levels() >= Goal(); }
  std::vector<EventPrize> GetPrizes() const override {
    return {EventPrize::Read(Economy()["rew_v2"], {EventPrize::Kind::Coins, 200})};
  }
  std::string GetPrizeText() const override {
    return FormatText(Localization::Localize("wildweekendpopup_complete_desc",
                                             "Congratulations!\nYou've completed {0} levels!\nCollect your reward!"),
                      Goal());
  }
  std::string GetPrizeSource() const override { return "Wild Weekend Complete"; }
  void Pay(const std::function<void()>& pay) override {
    App::Player().PayOnce("wild_word " + std::to_string(myEvent->serverTimestamp), pay);
  }
  void OnPrizeCollected() override {
    App::Player().Properties().wwwEventCollected = 1;
    App::Player().Properties().Save();
    UpdateProgress();
  }

  void OnGameSceneBegan() override { ShowOnce(); }
  void OnLevelComplete(int levels) override {
    PlayerProperties& properties = App::Player().Properties();
    properties.wwwEventProgress = std::max(properties.wwwEventProgress, 0) + levels;
    properties.Save();
    UpdateProgress();
    OfferPrize();
  }

 private:
  int Levels() const { return std::max(App::Player().Properties().wwwEventProgress, 0); }
  int Goal() const { return Value(Economy(), "levels", 50); }
};

class WildWeekendPopup : public WGWindow {};
REGISTER(WildWeekendPopup, WGWindow);

static const EventKind wildWeekend("WildWordWeekend", [] { return std::make_unique<WildWeekendHandler>(); },
                                   {.emblem = "events/wild_weekend",
                                    .color = "plum",
                                    .name = Phrase{"wild_word_event_upper", "WILD WORD EVENT"},
                                    .window = "WildWeekendPopup",
                                    .accessPoint = "www",
                                    .knowsDaily = true});
