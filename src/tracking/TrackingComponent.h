#pragma once

#include <memory>

#include "core/Hook.h"
#include "core/app/AppComponent.h"
#include "engine/values/DateTime.h"

// Analytics hear of the player from now on, and so may others, such as the help desk.
struct TrackingBegins : Hook<TrackingBegins> {
  using Hook::Hook;
};

class AdjustTracking;
class AmplitudePlugin;
class FirebasePlugin;

// Makes the ways to the analytics services, and tells them when the player comes and goes.
class TrackingComponent : public AppComponent {
 public:
  enum class AppPauseIntent {
    None,
    HelpShift,
    Transaction,
    Ads,
    Facebook,
    SmsInviter,
    Ratings,
    Share,
    Incentive,
    Twitter,
    ChallengeFriend
  };

  TrackingComponent(std::string gameName, std::string gameObjectName);
  ~TrackingComponent() override;

  // Why the player is about to leave the game: said by whoever sends them out, until they have gone.
  static AppPauseIntent CurrentIntent() { return currentIntent; }
  static void SetCurrentIntent(AppPauseIntent intent) { currentIntent = lastIntent = intent; }
  static AppPauseIntent LastIntent() { return lastIntent; }  // why they last left it

  static void TrackSession(bool sessionEnded, bool quitButton);
  // What has led the player here; both empty for nothing but the wish to play.
  static void TrackLogin(const std::string& deeplinkSource, const std::string& notificationType);

  bool RunInMainThread() const override { return true; }
  void InitializeOnMainThread() override;
  void OnInitialServerUpdate() override;
  void OnApplicationPause(bool pauseStatus) override;

 private:
  static inline AppPauseIntent currentIntent = AppPauseIntent::None, lastIntent = AppPauseIntent::None;
  static inline DateTime started;  // the present stay in the game

  std::unique_ptr<AmplitudePlugin> amplitude;
  std::unique_ptr<AdjustTracking> adjustTracking;
  std::unique_ptr<FirebasePlugin> firebase;
};

inline constexpr std::pair<std::string_view, TrackingComponent::AppPauseIntent> appPauseIntentNames[] = {
    {"None", TrackingComponent::AppPauseIntent::None},
    {"HelpShift", TrackingComponent::AppPauseIntent::HelpShift},
    {"Transaction", TrackingComponent::AppPauseIntent::Transaction},
    {"Ads", TrackingComponent::AppPauseIntent::Ads},
    {"Facebook", TrackingComponent::AppPauseIntent::Facebook},
    {"SmsInviter", TrackingComponent::AppPauseIntent::SmsInviter},
    {"Ratings", TrackingComponent::AppPauseIntent::Ratings},
    {"Share", TrackingComponent::AppPauseIntent::Share},
    {"Incentive", TrackingComponent::AppPauseIntent::Incentive},
    {"Twitter", TrackingComponent::AppPauseIntent::Twitter},
    {"ChallengeFriend", TrackingComponent::AppPauseIntent::ChallengeFriend}};
constexpr auto& Names(TrackingComponent::AppPauseIntent) { return appPauseIntentNames; }
