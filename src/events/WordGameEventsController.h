#pragma once

#include "core/singletons/MonoSingleton.h"
#include "levels/GameLevel.h"

class Cell;
class LineWord;

// Tells the live events how the level goes.
class WordGameEventsController : public MonoSingleton<WordGameEventsController> {
 public:
  std::optional<GameLevel> CheckEventForGameLevel(const GameLevel&) { return {}; }  // a level to play in its place
  void OnWordRegionLoaded() {}
  void OnValidWordSubmitted(std::string /*word*/, bool /*isExtra*/) {}
  void OnInvalidWordSubmitted() {}
  // A letter hint is asked for; an event may put it into another row.
  LineWord* OnHintForceEventLineWord(const std::vector<Ref<LineWord>>& /*rows*/, LineWord* row, bool /*isPickerHint*/) {
    return row;
  }
  void OnSubmitWordWithHints(std::string /*word*/) {}  // a hint has shown its last letter
  void OnHintIncompleteWord(std::string /*word*/, const Cell&) {}
  void OnAnyHintUsed(bool /*free*/) {}
  void BreakWordStreak() {}  // the player has left the game in between
  void OnGameSceneInit() {}
  void OnGameSceneBegan() {}  // the popups that greet the player are being queued; also on return to the game
  void OnMenuLoaded() {}      // the same in the lobby
  void OnWindowStateChanged(bool /*anyActiveOrQueuedWindows*/) {}
  bool TryShowFtux() { return false; }  // explains an event that the player sees for the first time
  void OnLevelComplete(int /*levels*/) {}
  void AppendLevelCompleteProperties(Json& /*properties*/) {}
};
