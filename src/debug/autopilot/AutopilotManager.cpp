/*
 * Plays the game unattended: each turn of ExecutePilot either lets a gameplay act or has one
 * button pressed. Freely pressed routes gather in journey until play is reached; Arrive then turns
 * them into distances, by which PressFreely finds the way back. Two flags hold up the turns,
 * pauseAutomation for reports and callers, pauseSceneChange for loading. Every real action sets
 * lastAction, and when that gets too old StopAutomation ends the run. Reports leave through the
 * tracker, and one with a picture lets play go on only from the picture's callback.
 */
#include "core/autopilot/AutopilotManager.h"

#include "core/app/App.h"
#include "core/records/JsonDictionary.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "debug/autopilot/AutopilotRequester.h"
#include "debug/autopilot/AutopilotTracker.h"
#include "device/Phone.h"
#include "economy/CurrencyController.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/input/Eyes.h"
#include "engine/interface/Camera.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Random.h"
#include "tracking/TrackerManager.h"

namespace {
void Tell(const std::string& message) { Log::Info("[AUTOPILOT]: " + message); }

// Exists from program start, long before a manager does, so it has to look the manager up at each
// call.
const CoinsMissing missing([](bool&) {
  if (AutopilotManager* pilot = AutopilotManager::Instance()) pilot->LackCoins();
});
}  // namespace

int AutopilotGameplay::LevelsPlayed() const { return App::Title().PlayerLevel(); }

void AutopilotManager::InitMonoSingleton() {
  object->Survive();
  const ClassInfo* player = ClassInfo::Find(App::Gameplay().AutopilotPlayer());
  // When no class has the configured name, the plain AutopilotGameplay steps in. The cast checks
  // nothing, so the name has to belong to a class derived from it.
  gameplay = player ? static_cast<AutopilotGameplay*>(object->Add(*player)) : object->Add<AutopilotGameplay>();
  SceneDictator::Instance()->onSceneLoaded.Add(this, &AutopilotManager::OnSceneChange);
  SceneDictator::Instance()->onSceneUnloaded.Add(this, &AutopilotManager::OnSceneUnloaded);
  Phone::person = [](const Phone::Sheet& sheet) {
    return size_t(Random::Shared().Range(0, static_cast<int>(sheet.choices.size())));
  };
  // Report and AutopilotTracker look for the requester on this very object, so it has to be added
  // before anything is reported.
  object->Add<AutopilotRequester>();
  // Being static, it is made once and stays registered; a second manager adds no second tracker,
  // which would double each event.
  static AutopilotTracker tracker;
  // The hook just keeps the text, and Update reports it later. While one error waits, those that
  // follow are dropped.
  errorHook = Log::AddHook([this](Log::Level level, std::string_view text, std::string_view) {
    std::lock_guard guard(lock);
    if (level == Log::Level::Error && error.empty()) error = text;
  });
  // Also sets lastAction, so that inactivity is measured from here on.
  PauseAutomation(false);
  CallLater("ExecutePilot", REPEAT_ACTION_RATE);
}

// One report at a time, until its picture is taken.
void AutopilotManager::Update() {
  std::string told;
  // The guard ends with this statement. TrackError must run after it, because it logs, and logging
  // calls the hook that takes the same lock. During a pause the error stays where it is and is
  // told afterwards.
  if (std::lock_guard guard(lock); !pauseAutomation) told = std::exchange(error, {});
  if (!told.empty()) TrackError(Json::Object({{"error", told}}));
}

void AutopilotManager::Destroyed() {
  Phone::person = {};
  Log::RemoveHook(errorHook);
  if (!SceneDictator::Instance()) return;
  SceneDictator::Instance()->onSceneLoaded.Remove(this, &AutopilotManager::OnSceneChange);
  SceneDictator::Instance()->onSceneUnloaded.Remove(this, &AutopilotManager::OnSceneUnloaded);
}

// A new scene needs a moment until it can be played.
void AutopilotManager::OnSceneChange(SceneType type) {
  pauseSceneChange = true;
  gameplay->OnSceneLoaded(type);
  // Scenes that load in quick succession restart the wait: with loads at 0 and 2 the call comes at
  // 5, not at 3.
  CancelCalls("EndSceneChange");
  CallLater("EndSceneChange", 3);
}

void AutopilotManager::OnSceneUnloaded(SceneType type) {
  aButtons.clear();
  gameplay->OnSceneUnloaded(type);
}

void AutopilotManager::ExecutePilot() {
  // The next turn is booked first, so that no early return below breaks the chain; StopAutomation
  // cancels it.
  CallLater("ExecutePilot", REPEAT_ACTION_RATE);
  if (pauseAutomation || pauseSceneChange) return;
  // Resuming sets lastAction anew, so the time of a pause does not count as inactivity.
  if ((DeviceClock::UtcNow() - lastAction).TotalSeconds() > NO_ACTIVITY_MAX_SEC) return StopAutomation();
  // The gameplay added in InitMonoSingleton is the fallback. If several others exist, the last one
  // found plays.
  AutopilotGameplay* player = gameplay.get();
  for (AutopilotGameplay* each : Objects::All<AutopilotGameplay>())
    if (each != gameplay) player = each;  // the scene's own
  // The routine goes on by itself in later frames. It sets lastAction only when a button was
  // really pressed, so turns that find none add up to inactivity.
  if (!player->IsExecutable()) return void(PressSomething());
  Arrive();
  player->RunAction();
  lastAction = DeviceClock::UtcNow();
}

int AutopilotManager::LevelsPlayed() const {
  int levels = 0;
  for (AutopilotGameplay* each : Objects::All<AutopilotGameplay>()) levels += each->LevelsPlayed();
  return levels;
}

// New trackers need their start step before they know their control.
Routine AutopilotManager::PressSomething() {
  AttachButtonTracker();
  co_await EndOfFrame{};
  co_await EndOfFrame{};
  if (!ExecuteSelectableAction()) Tell("No Buttons found!!");
}

void AutopilotManager::AttachButtonTracker() {
  aButtons.clear();
  for (const Eyes::Control& seen : Eyes::Controls())
    if (seen.interactable) aButtons.push_back(seen.control->object->GetOrAdd<AutopilotButton>());
}

bool AutopilotManager::ExecuteSelectableAction() {
  std::vector<Camera*> cameras = Camera::Active();  // lowest depth first
  // Backwards, from the highest depth down, so that a button drawn on top is tried before those
  // beneath it.
  for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera) {
    std::vector<AutopilotButton*> candidates;
    for (const Ref<AutopilotButton>& button : aButtons)
      if (button && button->GetCamera() == *camera && button->CanBePressed()) candidates.push_back(button.get());
    // Those of one name count together, as the board's boxes do: each of them must get its turn.
    Random::Shared().Shuffle(candidates);
    // The sort is stable, so the shuffle decides among equals: with counts A 2, B 0 and C 0,
    // either B or C comes first, and A last.
    std::ranges::stable_sort(candidates, {}, [](AutopilotButton* button) { return button->GetCount(false); });

    // Instructions are followed strictly in order: just the first is looked for, and it stays
    // until a button has been pressed for it. Meanwhile free pressing goes on, so one that fits
    // nothing does not block the run.
    if (!instructions.empty() && Follow(instructions.front(), candidates)) {
      instructions.erase(instructions.begin());
      lastAction = DeviceClock::UtcNow();
      return true;
    }
    if (PressFreely(candidates)) return true;
  }
  return false;
}

// An instruction fits when it occurs anywhere in the route. The press is a hidden one, so it does
// not push the button back in the order of candidates. Ignored buttons and prices are not looked
// at here, and the journey so far counts as having arrived.
bool AutopilotManager::Follow(const std::string& instruction, const std::vector<AutopilotButton*>& candidates) {
  for (AutopilotButton* button : candidates)
    if (button->Route().find(instruction) != std::string::npos && button->Press(true)) {
      Tell("Follow instruction: " + instruction);
      Arrive();
      return true;
    }
  return false;
}

bool AutopilotManager::PressFreely(std::vector<AutopilotButton*> candidates) {
  // Fewest known steps to play come first. Being stable, this sort leaves the caller's order by
  // count among routes of equal distance.
  if (GoesBack())
    std::ranges::stable_sort(candidates, {}, [&](AutopilotButton* button) { return WayBack(button->Route()); });
  for (AutopilotButton* button : candidates) {
    const std::string& route = button->Route();
    // Press has to come last, because it already taps; a button that fails the first two checks
    // must stay untouched.
    if (ignoreButtons.contains(button->object->name) || !CanAfford(route) || !button->Press(false)) continue;
    if (GoesBack()) waysBack[route] = WayBack(route) + 1;  // so that a way that has become none is given up
    journey.push_back(route);
    lastAction = DeviceClock::UtcNow();
    return true;
  }
  return false;
}

// An unknown route counts as longestJourney, so any route known to be shorter is preferred to it.
int AutopilotManager::WayBack(const std::string& route) const {
  auto known = waysBack.find(route);
  return known == waysBack.end() ? static_cast<int>(longestJourney) : known->second;
}

// Counts the steps back from the end: after A, B, C the distances are 3, 2 and 1, unless a smaller
// one is known. In A, B, A the second A wins with 1. This also lowers again what PressFreely has
// added to routes that did lead to play.
void AutopilotManager::Arrive() {
  for (int steps = static_cast<int>(journey.size()); const std::string& route : journey)
    waysBack[route] = std::min(WayBack(route), steps--);
  journey.clear();
}

// Blames the button pressed last, and notes the balance that was not enough.
void AutopilotManager::LackCoins() {
  if (!journey.empty()) tooDear[journey.back()] = CurrencyController::GetBalance();
}

bool AutopilotManager::CanAfford(const std::string& route) const {
  auto known = tooDear.find(route);
  // The balance must have grown: a route that failed at 80 coins is still skipped at 80 and tried
  // again at 81.
  return known == tooDear.end() || CurrencyController::GetBalance() > known->second;
}

void AutopilotManager::AddInstruction(const std::vector<std::string>& newInstructions, bool clearPrevious) {
  if (clearPrevious) instructions.clear();
  instructions.insert(instructions.end(), newInstructions.begin(), newInstructions.end());
}

void AutopilotManager::AddIgnore(const std::string& button, bool clearPrevious) {
  if (clearPrevious) ignoreButtons.clear();
  ignoreButtons.insert(button);
}

void AutopilotManager::PauseAutomation(bool pause) {
  Tell(pause ? "PAUSE AUTOMATION" : "RESUME AUTOMATION");
  pauseAutomation = pause;
  lastAction = DeviceClock::UtcNow();
}

void AutopilotManager::StopAutomation() {
  Tell("STOP AUTOMATION");
  // Without stopped, the picture's callback in Report would resume play; with it, that callback
  // pauses once more.
  pauseAutomation = stopped = true;
  CancelCalls("ExecutePilot");
  Report("auto_stop_actions", {}, true);
}

int AutopilotManager::ButtonPressedCount(const std::string& path, bool hiddenCount) const {
  auto known = pressedBtn.find(hiddenCount ? HIDDEN_CLICKS + path : path);
  return known == pressedBtn.end() ? 0 : known->second;
}

void AutopilotManager::UpdateCounter(const std::string& path, int count, int hiddenCount) {
  pressedBtn[path] = count;
  // Both kinds share one map, the hidden ones under a prefixed key. A hidden count of zero needs
  // no entry, as a missing one reads as 0.
  if (hiddenCount >= 1) pressedBtn[HIDDEN_CLICKS + path] = hiddenCount;
}

void AutopilotManager::TrackButtonPressed(const AutopilotButton& button) {
  if (!pauseAutomation)
    Report("auto_breadcrumb", Json::Object({{"route", button.Route()}, {"count", button.GetTotalCount()}}));
}

void AutopilotManager::TrackError(const Json& newError) {
  if (pauseAutomation) return;
  // Must come before Report: without a server the callback that resumes play is called at once,
  // and a pause set after it would never end.
  PauseAutomation(true);
  Report("auto_errors", newError, true);
}

void AutopilotManager::Report(const std::string& event, Json properties, bool withPicture) {
  int64_t timestamp = JsonDictionary::TotalSeconds(DeviceClock::UtcNow());
  // Event and picture travel separately; the same timestamp and tag in both tell which belong
  // together.
  std::string tag = std::to_string(Random().Next());
  Json report = Json::Object({{"timestamp", timestamp}, {"unique_tag", tag}});
  for (auto& [name, value] : properties.Members()) report.Set(name, value);
  App::Tracker().Track(event, report);
  if (withPicture)
    object->Get<AutopilotRequester>()->TakeScreenshot(timestamp, tag, {this, [this] { PauseAutomation(stopped); }});
}

void AutopilotManager::Describe(Members<AutopilotManager>& m) {
  m.handler("ExecutePilot", &AutopilotManager::ExecutePilot)
      .handler("EndSceneChange", &AutopilotManager::EndSceneChange);
}
REGISTER(AutopilotManager, Component);
REGISTER(AutopilotGameplay, Component);
