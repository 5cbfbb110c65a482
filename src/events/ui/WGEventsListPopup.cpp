/*
 * Builds a window with a row for each event handler that the controller returns, copied from a
 * template row. When the window starts, it sets the title, sizes the panel and gives each copy its
 * handler. From then on a row looks after itself: it refreshes its timer once a second and removes
 * itself when its event is completed. A tap hands control to the event and closes the list, and
 * the closing of the event's popup opens a new one.
 */
#include "core/app/App.h"
#include "core/resources/PrefabsFromFolder.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/drawing/Colors.h"
#include "engine/values/Format.h"
#include "events/GameEventsManager.h"
#include "events/WordGameEventsController.h"
#include "events/ui/EventPages.h"
#include "ui/buttons/PaneNetworkedButton.h"

// A row of the list. A tap does what the event's button does.
class EventListItem : public Component {
 public:
  void InitWithEventHandler(WGEventHandler& handler) {
    myHandler = &handler;
    emblem->picture = handler.Look().emblem;
    emblemGround->color = Colors::Find(handler.Look().color).value_or(Color{});
    titleText->text = FormatText(App::GetGameEcon().TitleFormat(), handler.GetEventDisplayName());
    handler.LoadEventListItemContent(*contentLoader);
    button->onConnectionClick = {this, &EventListItem::Open};
    UpdateItem();
  }

  static void Describe(Members<EventListItem>& m) {
    using I = EventListItem;
    m.field("titleText", &I::titleText)
        .field("timerText", &I::timerText)
        .field("emblem", &I::emblem)
        .field("emblemGround", &I::emblemGround)
        .field("button", &I::button)
        .field("contentLoader", &I::contentLoader);
  }

 private:
  void Open(bool connected) {
    if (myHandler) {
      // Once the event's window has closed, the player is back here, unless it has only closed because its scene goes.
      myHandler->OnMyPopupWasClosed_action = [] {
        if (!App::Title().IsLoadingScene()) App::Title().ShowPaneMonolith("WGEventsListPopup", false);
      };
      // An event has one entrance for a level and one for the main menu, so the current scene
      // decides which of them gets the connection state.
      SceneDictator::IsInGameScene() ? myHandler->OnGameButtonPressed(connected)
                                     : myHandler->OnMainMenuButtonPressed(connected);
    }
    object->GetAbove<WGWindow>()->CloseWindow();
  }

  // Started once by the setup. When the handler is gone or its event is completed, the loop ends
  // and the row destroys itself; the panel keeps its size.
  Routine UpdateItem() {
    for (; myHandler && !myHandler->EventCompleted(); co_await Seconds{1}) {
      // A text of the handler's own goes before the countdown. If both are empty, as for an event
      // without an end, the timer's parent is hidden along with it.
      std::string own = myHandler->GetCustomizedEventListItemTimerText();
      timerText->text = !own.empty() ? own : TimeText();
      timerText->object->Parent()->SetActive(!timerText->text->empty());
    }
    object->Destroy();
  }

  std::string TimeText() const {
    if (!myHandler->HasEnd()) return {};
    return Countdown::ToText(myHandler->TimeLeft(), Countdown::Format::Units);
  }

  Ref<WGEventHandler> myHandler;
  Ref<Text> titleText, timerText;
  Ref<Image> emblem, emblemGround;
  Ref<PaneNetworkedButton> button;
  Ref<PrefabsFromFolder> contentLoader;
};
REGISTER(EventListItem, Component);

// All events that are on, the one that ends first at the top.
class WGEventsListPopup : public WGWindow {
 public:
  static void Describe(Members<WGEventsListPopup>& m) {
    m.field("titleText", &WGEventsListPopup::titleText)
        .field("panel", &WGEventsListPopup::panel)
        .field("row", &WGEventsListPopup::row)
        .field("none", &WGEventsListPopup::none);
  }

 private:
  void Start() override {
    WordGameEventsController* events = WordGameEventsController::Instance();
    if (!events) return CloseWindow();
    titleText->text =
        FormatText(Localization::Localize("events_x_upper", "EVENTS ({0})"), events->GetCurrentEventsCount());
    // The panel has room for two to six rows. No event or one gives 250 + 2 * 224 = 698, four give
    // 1146, and six or more stay at 1594.
    float rows = static_cast<float>(std::clamp(events->GetCurrentEventsCount(), 2, 6));
    panel->transform.SetSizeDelta({panel->transform.SizeDelta().x, 250 + rows * 224});
    if (events->GetCurrentEventsCount() == 0) SayWhenTheNextComes();
    for (WGEventHandler* handler : events->GetOrderedEventHandlers())
      row->object->Instantiate(row->object->Parent(), true)->Get<EventListItem>()->InitWithEventHandler(*handler);
  }

  void SayWhenTheNextComes() {
    none->object->SetActive(true);
    GameEventsManager* manager = GameEventsManager::Instance();
    // Without a start that lies ahead, the text stays as it is and no countdown runs.
    if (!manager || manager->nextStart <= GameEventsManager::ServerTime()) return;
    none->pattern = Localization::Localize("events_next_in_x", "The next event begins in {0}");
    // The start is in server time but the countdown gets a time on the local clock, so only the
    // distance is carried over: 90 seconds ahead on the server is 90 seconds from now here.
    none->RunTo(DateTimeCheat::UtcNow() + (manager->nextStart - GameEventsManager::ServerTime()));
  }

  Ref<Text> titleText;
  Ref<Countdown> none;  // there is no event
  Ref<SceneObject> panel;
  Ref<EventListItem> row;  // one to copy
};
REGISTER(WGEventsListPopup, WGWindow);
