#pragma once  // answered by app/WordApp.cpp, as that asks features

#include "core/app/App.h"

// The application of every word title.
class WordApp : public App {
 public:
  static const std::string& GamePathName();  // the title's folder among the resources

  // The interface may be used: a little after "OnDeferredReady", once a run. Whoever comes later asks the second one.
  static CallbackList<> deferredGameUIReadyEvent;
  static bool DeferredEventHasFired();
  // "OnDeferredReady" has been posted.
  static bool IsDeferredReady();

  static CallbackList<> deferredServerDataReady;  // half a second after each answer of the game server

 protected:
  std::vector<MakeComponent> GameComponents() override;
  void StartApp() override;
  void OnServerUpdatedData() override;

 private:
  Routine PostDeferredReady();
  Routine SendDeferredLink();
  Routine ReportServerData();

  bool isDeferredReady = false;
  bool deferredEventHasFired = false;
};
