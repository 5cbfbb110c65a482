#include "services/reminders/WGNotificationPromptManager.h"
#include "ui/windows/DuePopup.h"

static const DuePopup prompt(PopupTurn::PushPrompt, "WGPushNotificationPrompt",
                             &WGNotificationPromptManager::ShouldShowNotif);
