#include "services/reminders/WGNotificationPromptManager.h"

#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "economy/GameEcon.h"

static constexpr const char* dateKey = "nextNotifAtDate";

void WGNotificationPromptManager::SetPromptSeen() {
  DateTime next = DateTimeCheat::Now().AddDays(App::GetGameEcon().notificationUnlockInterval);
  EncryptedStore::SetText(dateKey, next.ToText());
  numTimesSeen = numTimesSeen + 1;
}

DateTime WGNotificationPromptManager::NotifyAtDate() {
  DateTime date;
  DateTime::Parse(EncryptedStore::GetText(dateKey), date);
  return date;
}
