#pragma once

#include "core/Hook.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/values/Json.h"

class DeeplinkComponent;
struct DeeplinkContent;

// A link has brought a friend's quiz.
struct FriendChallenged : Hook<FriendChallenged, const Json&> {
  using Hook::Hook;
};

// Leads the player to where a link wants, and gives what it brings. Without one it leads on from the first scene. Each
// time it also counts as a visit: after a start, and when the player returns.
class DeeplinkDelegate : public MonoSingleton<DeeplinkDelegate> {
 public:
  void QueryDeeplinkComponent();  // in a moment, once for all who ask until then
  static void Describe(Members<DeeplinkDelegate>& m);

  DeeplinkComponent* links = nullptr;  // outlives it

 private:
  void InitMonoSingleton() override;
  void Start() override;
  void DoDeeplinkLogic();
  std::string Follow(const DeeplinkContent& link);
  void Navigate(const DeeplinkContent& link);
  Routine EnterLevel();
  Routine GiveHint();

  bool isAsyncing = false;
};
