#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "events/WordGameEventsController.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"
#include "ui/featuremenu/WGFeatureMenu.h"
#include "ui/unlocks/UnlockTask.h"

// The ways to the live events that are the same for all of them.
namespace {
bool Exist() {
  return WordGameEventsController::Instance() && App::Title().SupportsEvents() &&
         App::GetGameEcon().eventsUnlockLevel >= 0;
}
void OpenList() { App::Title().ShowPaneMonolith("WGEventsListPopup", false); }

const FeatureMenuEntry menuEntry(MenuPlace::Events, []() -> std::optional<FeatureMenuItemConfig> {
  if (!Exist()) return {};
  int unlockLevel = App::GetGameEcon().eventsUnlockLevel;
  auto running = WordGameEventsController::Instance()->GetOrderedEventHandlers();
  return FeatureMenuItemConfig{
      .itemSprite = running.empty() ? "icons/sparkles" : running.front()->Look().emblem,
      .color = running.empty() ? "steel" : running.front()->Look().color,
      .featureNameText = FormatText("{0} {1}", Localization::Localize("events_upper", "EVENTS"),
                                    WordGameEventsController::Instance()->GetCurrentEventsCount()),
      .enabled = App::Player().level >= unlockLevel,
      .featureUnlockLevel = unlockLevel,
      .onClickAction = [](WGFeatureMenu& menu) {
        if (menu.HasNoInternet()) return;
        OpenList();
        menu.CloseWindow();
      }};
});

const PopupAction action(WGConnectionlessType::EVENTS, OpenList);

const UnlockTask task(TaskPlace::Events, Phrase{"events", "Events"}, []() -> std::optional<int> {
  if (!Exist()) return {};
  return App::GetGameEcon().eventsUnlockLevel;
});
}  // namespace
