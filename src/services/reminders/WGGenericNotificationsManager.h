#pragma once

#include <map>

#include "core/scenes/SceneType.h"
#include "core/singletons/MonoSingleton.h"
#include "phone/LocalNotificationsPlugin.h"

// The word game's reminders: the word that the player was looking for, free hints, the daily bonus. The game server
// can switch each of them off. Forced ones come in a few seconds, to be looked at.
class WGGenericNotificationsManager : public MonoSingleton<WGGenericNotificationsManager> {
 public:
  static void SendEngagementNotifications(bool force);  // at every level
  static void SendPostAdNotification(bool force);
  static void SendDailyBonusNotification(bool force);  // when it was collected
  // A word that the player has not found yet.
  static void SendLevelAnwserNotification(const std::string& nextWord, bool force);
  // By the local hour at which that challenge ends.
  static void SendDailyChallengeMorningReminder(int hour, bool force);
  static void SendDailyChallengeEveningReminder(int hour, bool force);

  static void CancelPostAdNotification() { Cancel(NotificationType::POST_AD); }
  static void CancelDailyChallengeNotification() { Cancel(NotificationType::DC_REMINDER_M); }
  static void CancelDailyChallengeEveningNotification() { Cancel(NotificationType::DC_REMINDER_E); }

  static std::string AnswerText(const std::string& word);  // what tells it to the player

  std::string lastNextWord;  // that was told in this run; empty when all are found

  static void Describe(Members<WGGenericNotificationsManager>& m);

 private:
  void InitMonoSingleton() override;
  void OnSceneLoaded(SceneType type);
  void OnServerSync();
  void ReadFromKnobs();
  static bool IsDue(NotificationType type, bool force);
  static void Cancel(NotificationType type) { LocalNotificationsPlugin::KillNotification(type); }

  std::map<NotificationType, bool> enabled;
  int hint1Hours = 1, hint2Hours = 48, levelAnswerHours = 1;
  std::string urlEngagementImg;
  std::string urlEngagementBase;  // a folder with a picture for each level
  std::string urlDailyBonusImg, urlPostAdImg;
};
