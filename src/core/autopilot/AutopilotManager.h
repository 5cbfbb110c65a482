#pragma once  // answered by debug/autopilot/AutopilotManager.cpp, as that asks features

#include <mutex>
#include <set>

#include "core/autopilot/AutopilotButton.h"
#include "core/autopilot/AutopilotGameplay.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"

// Plays the game by itself: every few seconds it lets the title's player act on the board, or presses a control, by
// preference the one that it has pressed least. What is to be pressed next can be given as instructions.
//
// Each journey away from play has a length; then it goes back by the ways that it remembers from earlier ones.
class AutopilotManager : public MonoSingleton<AutopilotManager> {
 public:
  static constexpr double NO_ACTIVITY_MAX_SEC = 60;
  static constexpr float REPEAT_ACTION_RATE = 3;
  static constexpr const char* HIDDEN_CLICKS = "[hidden_clicks] ";

  // Instructions are parts of routes, ignored buttons whole object names. An instruction may press an ignored button.
  void AddInstruction(const std::vector<std::string>& newInstructions, bool clearPrevious);
  void AddIgnore(const std::string& button, bool clearPrevious);
  void ClearIgnore() { ignoreButtons.clear(); }

  void PauseAutomation(bool pause);
  bool IsPaused() const { return pauseAutomation; }
  void StopAutomation();
  bool IsStopped() const { return stopped; }  // for good: nothing has happened for too long

  int ButtonPressedCount(const std::string& path, bool hiddenCount) const;
  void UpdateCounter(const std::string& path, int count, int hiddenCount);
  void TrackButtonPressed(const AutopilotButton& button);
  void TrackError(const Json& newError);
  void LackCoins();  // for what it has pressed last: without more of them it doesn't try that again

  AutopilotGameplay* Gameplay() const { return gameplay.get(); }
  int LevelsPlayed() const;

  static void Describe(Members<AutopilotManager>& m);

 private:
  void InitMonoSingleton() override;
  void Destroyed() override;
  void OnSceneChange(SceneType type);
  void OnSceneUnloaded(SceneType type);
  void EndSceneChange() { pauseSceneChange = false; }

  void ExecutePilot();
  Routine PressSomething();
  void AttachButtonTracker();
  bool ExecuteSelectableAction();
  bool Follow(const std::string& instruction, const std::vector<AutopilotButton*>& candidates);
  bool PressFreely(std::vector<AutopilotButton*> candidates);
  bool CanAfford(const std::string& route) const;
  bool GoesBack() const { return journey.size() % (longestWayBack + longestJourney) >= longestJourney; }
  int WayBack(const std::string& route) const;  // presses from this one until play goes on
  void Arrive();
  void Report(const std::string& event, Json properties, bool withPicture = false);
  void Update() override;

  std::vector<Ref<AutopilotButton>> aButtons;  // on the present screen, those of the foremost camera first
  std::vector<std::string> instructions;
  std::set<std::string> ignoreButtons;
  std::map<std::string, int> pressedBtn;

  static constexpr size_t longestJourney = 15, longestWayBack = 30;  // in presses
  std::vector<std::string> journey;                                  // what was pressed since play was left
  std::map<std::string, int> waysBack;
  std::map<std::string, Decimal> tooDear;  // with so many coins
  Ref<AutopilotGameplay> gameplay;
  bool pauseSceneChange = false, pauseAutomation = false, stopped = false;
  DateTime lastAction;

  std::mutex lock;
  std::string error;  // the first one since the last report; any thread may log it
  int errorHook = 0;
};
