#pragma once

#include "core/singletons/MonoSingleton.h"
#include "net/JsonApiRequester.h"

enum class GameModeForTracking {
  NormalProgression = 1,
  DailyChallenge,
  SpeedChallenge,
  PuzzleChallenge,
  LevelChallenge
};

// Tells those who make levels what players do in them, and when: each step at once, where the title wants that.
class WGTimelineTracker : public MonoSingleton<WGTimelineTracker> {
 public:
  static void LevelStarted(const std::string& word, const std::string& answers, GameModeForTracking mode,
                           const std::string& language);
  static void LevelCompleted() { Add("LevelComplete"); }
  static void HintUsed() { Add("UseHint"); }
  static void WordSpelled(const std::string& word) { Add("SpellWord", word); }
  static void ExtraWordSpelled(const std::string& word) { Add("SpellExtraWord", word); }

 private:
  void Start() override;
  static void Add(const char* type, const std::string& word = {});
  void Send(const char* type, const std::string& word);

  std::unique_ptr<JsonApiRequester> requester;  // none where nobody wants to know
  std::string levelWord, levelWords, language, mode = "0";
  DateTime started, previous;  // this level, and the last step; unset before the first one
};
