#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Strings.h"
#include "events/WordGameEventsController.h"
#include "events/ui/EventPages.h"
#include "levels/LevelScene.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/buttons/PaneNetworkedButton.h"

// The lobby's bar that tells of one live event. Arrows lead to the others, and at last to all of them. It stands above
// what it hides.
class WGEventButton : public Component {
 public:
  static void Describe(Members<WGEventButton>& m) {
    using B = WGEventButton;
    m.field("event_button", &B::event_button)
        .field("event_text", &B::event_text)
        .field("event_icon", &B::event_icon)
        .field("allIcon", &B::allIcon)
        .field("time", &B::time)
        .field("track", &B::track)
        .field("bar", &B::bar)
        .field("news", &B::news)
        .field("LeftButton", &B::leftButton)
        .field("RightButton", &B::rightButton)
        .handler("OnGameEventControllerUpdate", &B::UpdateDisplay)
        .handler("OnGameEventHandlerProgress", &B::UpdateDisplay)
        .handler("OnLocalize", &B::UpdateDisplay);
  }

 private:
  void Created() override {
    for (const char* name : {"OnGameEventControllerUpdate", "OnGameEventHandlerProgress", "OnLocalize"})
      NotificationCenter::AddObserver(this, name);
    event_button->object->SetActive(false);
    event_button->onConnectionClick = {this, &WGEventButton::OnClick};
    leftButton->clicked.Add(this, &WGEventButton::PrevEvent);
    rightButton->clicked.Add(this, &WGEventButton::NextEvent);
  }
  void Enabled() override { UpdateDisplay(); }

  void PrevEvent() { Step(-1); }
  void NextEvent() { Step(1); }
  void Step(int by) {
    int places = Count() + 1;
    index = (index + by + places) % places;
    UpdateDisplay();
  }

  static int Count() {
    return WordGameEventsController::EventsEnabled() ? WordGameEventsController::Instance()->GetCurrentEventsCount()
                                                     : 0;
  }
  bool ShowsAll() const { return index > 0 && index >= Count(); }

  void UpdateDisplay() {
    int count = Count();
    if (count == 0) {
      index = 0;
      return event_button->object->SetActive(false);
    }
    index = std::min(index, count);
    leftButton->object->SetActive(count > 1);
    rightButton->object->SetActive(count > 1);
    handler = ShowsAll() ? nullptr : WordGameEventsController::Instance()->GetOrderedEventHandlers()[size_t(index)];
    event_icon->object->SetActive(!ShowsAll());
    allIcon->SetActive(ShowsAll());
    time->object->SetActive(handler && handler->HasEnd());
    news->SetActive(handler && handler->IsRewardReadyToCollect());
    float share = handler ? handler->GetProgress() : -1;
    track->SetActive(share >= 0);
    bar->target = 1;
    bar->SetCurrent(std::clamp(share, 0.f, 1.f));
    for (Transform* words : {&event_text->transform(), &time->transform()})  // without a bar they stand in the middle
      words->SetAnchoredPosition({words->AnchoredPosition().x, share >= 0 ? 16.f : 0.f});
    if (handler) {
      event_icon->picture = handler->Look().emblem;
      event_text->text = Strings::Replace(handler->GetMainMenuButtonText(), "\n", " ");  // the bar has one line
      time->RunTo(DateTimeCheat::UtcNow() + handler->TimeLeft());
    } else {
      event_text->text = Localization::Localize("view_all_events_upper", "VIEW ALL EVENTS");
    }
    if (!event_button->object->IsActive()) Arrive();
  }

  // It comes some seconds after the lobby, and nothing else moves for it.
  void Arrive() {
    event_button->object->SetActive(true);
    auto* group = event_button->object->GetOrAdd<CanvasGroup>();
    group->alpha = 0;
    FadeTo(group, 1, 0.3f);
    event_button->transform().SetLocalScale(0.92f);
    ScaleTo(event_button, 1, 0.3f).Ease(Ease::BackOut);
  }

  void OnClick(bool connected) {
    if (ShowsAll()) {
      AmplitudePluginHelper::lastFeatureAccessPoint = "lobby_event_button";
      App::Title().ShowPaneMonolith("WGEventsListPopup", false);
      return;
    }
    LevelScene::PlayDaily(false);
    if (!handler || handler->EventCompleted() || handler->IsEventHidden()) return UpdateDisplay();
    handler->OnMainMenuButtonPressed(connected);
  }

  Ref<PaneNetworkedButton> event_button;
  Ref<Text> event_text;
  Ref<Image> event_icon;
  Ref<SceneObject> allIcon, track, news;
  Ref<Countdown> time;
  Ref<ExtraProgress> bar;
  Ref<Button> leftButton, rightButton;
  Ref<WGEventHandler> handler;
  int index = 0;  // behind the last event: all of them
};
REGISTER(WGEventButton, Component);
