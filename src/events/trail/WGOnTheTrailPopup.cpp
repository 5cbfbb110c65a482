/*
 * Shows the trail with its stops and wagon, and gives one button the action that suits the day:
 * play on, collect the prize or repair the wagon. Refresh() asks the handler for its state and
 * sets the whole page from it; it runs when the window opens, when the day's countdown ends and
 * after a repair or a collected prize. A click asks for the state again and goes to the matching
 * action. While a prize is on show, the window holds the handler on that day through isPrizeShown,
 * and releases it after payment or on closing.
 */
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/purchases/PurchaseProxy.h"
#include "engine/drawing/Colors.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "events/WordGameEventsController.h"
#include "events/trail/OnTheTrailEventHandler.h"
#include "events/ui/EventPages.h"
#include "levels/LevelScene.h"
#include "levels/packs/CategoryPacksManager.h"
#include "player/Player.h"
#include "ui/backkey/DeviceKeypressManager.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ExtraProgress.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindow.h"

// The trail by night: a stop for each day, the wagon on its way to today's, and what there is to do.
class WGOnTheTrailPopup : public WGWindow {
 public:
  static void Describe(Members<WGOnTheTrailPopup>& m) {
    using P = WGOnTheTrailPopup;
    m.field("road", &P::road)
        .field("wagon", &P::wagon)
        .field("stops", &P::stops)
        .field("tooltipText", &P::tooltipText)
        .field("description", &P::description)
        .field("time", &P::time)
        .field("progress", &P::progress)
        .field("bar", &P::bar)
        .field("progressText", &P::progressText)
        .field("offer", &P::offer)
        .field("greenButton", &P::greenButton)
        .field("greenButtonText", &P::greenButtonText)
        .field("fixWagonCostGroup", &P::fixWagonCostGroup)
        .field("fixWagonCostText", &P::fixWagonCostText)
        .field("nextDay", &P::nextDay)
        .field("closeButton", &P::closeButton)
        .field("coins", &P::coins)
        .field("pears", &P::pears)
        .handler("Refresh", &P::Refresh);
  }

 private:
  using State = OnTheTrailEventHandler::State;

  void Created() override {
    WGWindow::Created();
    // The click brings along whether there is a connection, which matters for the repair alone.
    greenButton->onConnectionClick = {this, &WGOnTheTrailPopup::OnClick};
    pears->onComplete = {this, &WGOnTheTrailPopup::OnGoldenCurrencyAnimFinished};
  }
  void Enabled() override {
    WGWindow::Enabled();
    DeviceKeypressManager::AddBackAction({this, &WGOnTheTrailPopup::Back});
    trail = WordGameEventsController::Find<OnTheTrailEventHandler>();
    if (!trail) return CloseWindow();
    Action_OnClose = {static_cast<WGEventHandler*>(trail.get()), &WGEventHandler::OnMyEventPopupClosed};
    Refresh();
  }
  void Disabled() override {
    // Lets the handler go on to a new day if one began while the prize was on show.
    if (trail) trail->isPrizeShown = false;
    DeviceKeypressManager::RemoveBackAction({this, &WGOnTheTrailPopup::Back});
    WGWindow::Disabled();
  }
  // A prize is collected, never left behind.
  void Back() {
    // Registered again first, since the window may stay open after this press and has to answer
    // the next one.
    DeviceKeypressManager::AddBackAction({this, &WGOnTheTrailPopup::Back});
    if (!trail || trail->GetState() != State::RewardAvailable) return CloseWindow();
    // A disabled button means the prize is already being collected, so a second press doesn't pay
    // it again.
    if (greenButton->interactable) OnClick_Collect();
  }

  // The road is at least as wide as the screen, and keeps its proportions.
  void SizeChanged() override {
    // A road 900 wide on a screen 1200 wide is scaled by 1.33 in both directions; a road wider
    // than the screen stays as it is.
    road->transform.SetLocalScale(std::max(transform().Size().x / road->transform.Size().x, 1.f));
  }

  void Refresh() {
    if (!trail) return CloseWindow();
    State state = trail->GetState();
    // Set before the page is filled in: from here on the end of the day can't turn the prize on
    // show into a missed day and a broken wagon.
    trail->isPrizeShown = state == State::RewardAvailable;
    ShowStops();
    PlaceWagon(state);
    tooltipText->text = Heading(state);
    description->text = Description(state);
    progress->SetActive(state == State::InProgress);
    offer->object->SetActive(state == State::RewardAvailable);
    offer->Show(trail->GetPrizes());
    bar->target = static_cast<float>(trail->Goal());
    bar->SetCurrent(static_cast<float>(trail->CompletedLevels()));
    progressText->text = trail->GetProgressText();

    // The time left is reckoned by the server's time and added to this clock as a span, so a
    // difference between the two doesn't shift the countdown.
    DateTime endOfDay = DateTimeCheat::UtcNow() + trail->GetTimeLeftUntilEndOfDay();
    // The last {0} is added after formatting, so it is left for the countdown to fill. On day 2
    // the pattern becomes "DAY 3 - {0}".
    time->pattern = FormatText(Localization::Localize("day_upper", "DAY") + " {0} - ", trail->Day() + 1) + "{0}";
    time->RunTo(endOfDay, {this, &WGOnTheTrailPopup::Refresh});
    nextDay->object->SetActive(state == State::DayCompleted);
    // Days count from 0 but are shown from 1, and this is the one after: on day 2 it names day 4.
    nextDay->pattern =
        FormatText(Localization::Localize("day_x_begin_upper", "DAY {0} BEGIN"), trail->Day() + 2) + " {0}";
    nextDay->RunTo(endOfDay);

    greenButton->object->SetActive(state != State::DayCompleted);
    // OnClick_Collect() turns the button off, and the same button serves the next state.
    greenButton->interactable = true;
    greenButtonText->object->SetActive(state != State::BrokenWagon);
    greenButtonText->text = state == State::RewardAvailable ? Localization::Localize("collect_upper", "COLLECT")
                            : PlaysUsualLevel()             ? Localization::Localize("continue_upper", "CONTINUE")
                                                            : Localization::Localize("level_upper", "LEVEL") + " " +
                                                      std::to_string(App::Player().level);
    fixWagonCostGroup->SetActive(state == State::BrokenWagon);
    fixWagonCostText->text = std::to_string(trail->FixPrice());
    coins->SetActive(state == State::BrokenWagon);
    pears->object->SetActive(state != State::BrokenWagon);
    // With a prize waiting there is no way to close the page, just as Back() collects instead of
    // closing.
    closeButton->SetActive(state != State::RewardAvailable);
  }

  // Decides both the label and the action of the button, so that CONTINUE goes back to the level
  // in play and LEVEL starts one.
  static bool PlaysUsualLevel() {
    return SceneDictator::IsInGameScene() && !CategoryPacksManager::IsPlaying() && !LevelScene::isDaily;
  }

  std::string Heading(State state) const {
    switch (state) {
      case State::BrokenWagon:
        return Localization::Localize("broken_wagon_tooltip_upper", "WAGON BROKE!");
      case State::DayCompleted:
        return Localization::Localize("complete_wagon_tooltip_upper", "CONTINUE TOMORROW!");
      case State::RewardAvailable:
        return Localization::Localize("reward_wagon_tooltip_upper", "COLLECT REWARD");
      default:
        return FormatText(trail->Goal() == 1
                              ? Localization::Localize("trail_wagon_tooltip_one_upper", "COMPLETE {0} LEVEL")
                              : Localization::Localize("trail_wagon_tooltip_upper", "COMPLETE {0} LEVELS"),
                          trail->Goal());
    }
  }
  std::string Description(State state) const {
    switch (state) {
      case State::BrokenWagon:
        return Localization::Localize("broken_wagon_popup",
                                      "Oh no! Your wagon broke. Fix your wagon to keep moving on the trail today");
      case State::DayCompleted:
        return Localization::Localize("day_complete_popup",
                                      "You completed the trail for today! Come back tomorrow to continue.\nMiss a day "
                                      "and your wagon might break!");
      case State::RewardAvailable:
        return trail->GetPrizeText();
      default:
        return Localization::Localize("day_in_progress_popup",
                                      "Complete levels to move the Wagon! Reach the destination to earn a reward and "
                                      "unlock the event for another day.\nMiss the destination and the wagon breaks!");
    }
  }

  // How far along the road a day's stop lies, where that bends: 0 is near, 1 the town.
  static float Along(int day, int days) {
    constexpr int bends = 5;
    // Spreads the days evenly over the bends, rounded to the nearest. Three days take bends 0, 2
    // and 4, which lie at 0.1, 0.5 and 0.9; a single day gets the last bend.
    int bend = days > 1 ? (day * (bends - 1) + (days - 1) / 2) / (days - 1) : bends - 1;
    return (static_cast<float>(bend) + 0.5f) / bends;
  }
  // As the picture has it: the middle of the road, and how large things look there.
  static Vec2 Road(float t) {
    // The sine reaches its extremes in the middle of each bend, where the stops are: t = 0.1 gives
    // x of about 244 and t = 0.3 about -221. The swing narrows with distance, and y rises from 68
    // at the near end to 944 at the far one.
    float x = 256 * (1 - 0.45f * t) * std::sin(std::numbers::pi_v<float> * 5 * t);
    return {x, 1500 - (1432 - 976 * t + 100 * t * t)};
  }

  void ShowStops() {
    int days = trail->GetEventDurationInDays();
    for (int i = 0; i < static_cast<int>(stops.size()); i++) {
      SceneObject& stop = *stops[static_cast<size_t>(i)];
      // When the event has more days than there are stops, none are shown rather than a part of
      // the trail.
      stop.SetActive(i < days && days <= static_cast<int>(stops.size()));
      if (!stop.IsActive()) continue;
      // Farther stops are smaller, and half the road's width shrinks from 76 towards 26 along the
      // way.
      float t = Along(i, days), size = 1.06f - 0.28f * t, half = 76 * (1 - 0.66f * t);
      Vec2 at = Road(t);
      float side = at.x > 0 ? 1 : -1;
      // The stop stands on the outer side of the bend, clear of the road: at t = 0.1 that is 244 +
      // 71 + 103, about 419 to the right.
      stop.transform.SetAnchoredPosition({at.x + side * (half + 100 * size), at.y - 30});
      stop.transform.SetLocalScale(size);

      // A day counts as missed once a later one has begun. With a broken wagon Day() is already
      // today, so yesterday gets its sign.
      bool rewarded = trail->IsRewarded(i), missed = !rewarded && i < trail->Day(), isToday = i == trail->Day();
      stop.Find("Lamp")->Get<Image>()->picture = rewarded ? "events/trail/lamp_lit" : "events/trail/lamp_dark";
      stop.Find("Board")->Get<Image>()->picture = isToday && !rewarded ? "cards/paper" : "cards/violet";
      Text* amount = stop.Find("Board/Amount")->Get<Text>();
      amount->text = std::to_string(trail->RewardOf(i));
      amount->color = *Colors::Find(isToday && !rewarded ? "ink" : "moon");
      for (auto [sign, shown] : {std::pair{"Done", rewarded}, {"Missed", missed}}) {  // at the side of the road
        stop.Find(sign)->SetActive(shown);
        // The sign goes to the side of the stop that faces the road.
        stop.Find(sign)->transform.SetAnchoredPosition({-96 * side, 98});
      }
    }
  }

  void PlaceWagon(State state) {
    // A broken wagon stays on the stretch of the day before, as far as it got there.
    int days = trail->GetEventDurationInDays(), day = trail->ShownDay();
    float from = day > 0 ? Along(day - 1, days) : 0.02f, to = Along(day, days);
    // A paid day may be known without its count of levels, so the wagon is put at the stop
    // whatever the count says.
    float share = state == State::DayCompleted ? 1 : std::clamp(trail->GetProgress(), 0.f, 1.f);
    // On day 2 of five the way runs from 0.3 to 0.5, so half of the levels bring the wagon to 0.4.
    // The first day has no stop behind it and starts at 0.02.
    float t = std::lerp(from, to, share);
    bool broken = state == State::BrokenWagon;
    wagon->transform().SetAnchoredPosition(Road(t) - Vec2(150, 24));
    wagon->transform().SetLocalScale(1.06f - 0.5f * t);
    wagon->transform().SetLocalRotation(broken ? -10 : 0);
    wagon->picture = broken ? "events/trail/wagon_broken" : "events/trail/wagon";
  }

  void OnClick(bool connected) {
    if (!trail) return CloseWindow();
    // Read afresh, because the day may have changed since the page was drawn.
    switch (trail->GetState()) {
      case State::BrokenWagon:
        return OnClick_FixWagon(connected);
      case State::RewardAvailable:
        return OnClick_Collect();
      default:
        return OnClick_Level();
    }
  }

  void OnClick_Level() {
    // Cleared before closing, so that what was to follow the window doesn't come in the way of the
    // level.
    trail->OnMyPopupWasClosed_action = {};
    CloseWindow();
    // The level is already open behind the window, and closing is enough.
    if (PlaysUsualLevel()) return;
    LevelScene::PlayDaily(false);
    App::Title().PlayGame();
  }

  void OnClick_Collect() {
    greenButton->interactable = false;
    // Taken before the payment: the pears then fly from the old balance to the new one.
    int before = App::Player().Stars();
    trail->Pay([&] {
      EventPrize::Give(trail->GetPrizes(), trail->GetPrizeSource(),
                       {static_cast<WGEventHandler*>(trail.get()), &WGEventHandler::OnPrizeCollected});
    });
    // Released after the payment, because the amount, its source and the day marked as paid all go
    // by Day(), which may move on once this is false.
    trail->isPrizeShown = false;
    pears->Play(before, App::Player().Stars());
  }
  // Runs when the pears have landed. If days remain, the page changes to the completed day; after
  // the last one there is nothing more to show.
  void OnGoldenCurrencyAnimFinished() { trail && !trail->EventCompleted() ? Refresh() : CloseWindow(); }

  void OnClick_FixWagon(bool connected) {
    if (!connected) return GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true));
    // Also true when the wagon is no longer broken, and then the page is just brought up to date.
    // False means too few coins, which leads to the store.
    if (trail->FixWagon()) return Refresh();
    PurchaseProxy::SetPurchasePoint(TrackerPurchasePoints::On_The_Trail_Wagon_Fix_ooc);
    OpenInPlace("WGStoreProxy");
  }

  Ref<OnTheTrailEventHandler> trail;
  Ref<SceneObject> road, progress, fixWagonCostGroup, closeButton, coins;
  // By day, with the first day at index 0.
  std::vector<Ref<SceneObject>> stops;
  Ref<Image> wagon;
  Ref<Text> tooltipText, description, progressText, greenButtonText, fixWagonCostText;
  Ref<Countdown> time, nextDay;
  Ref<ExtraProgress> bar;
  Ref<PaneNetworkedButton> greenButton;
  Ref<EventOffer> offer;
  Ref<CurrencyCollectAnimationInstantiator> pears;
};
REGISTER(WGOnTheTrailPopup, WGWindow);
