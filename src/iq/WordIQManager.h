#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/singletons/MonoSingleton.h"
#include "engine/storage/Stored.h"

// What one cleared level adds to the score.
struct IQGains {
  float levelClearPoints = 0, newWordsFoundPoints = 0;
  float Total() const { return levelClearPoints + newWordsFoundPoints; }
};

// The player's Word IQ: a score that grows with every cleared level and with every word never found before, and the
// words found so far.
class WordIQManager : public MonoSingleton<WordIQManager> {
 public:
  static float PlayerIQ();
  static void SetPlayerIQ(float points);  // goes to the disk with the player's record

  static int PlayerMilestone() { return GetMilestone(PlayerIQ()); }
  static int GetMilestone(float iqPoints);  // the last one reached; -1 below the first
  static float GetMilestoneAmount(int milestone);

  bool IsNewWord(const std::string& word) const;
  // Of a level that is being cleared. Its words must not be in the history yet, or none of them would be new.
  IQGains CalculateCompletedLevelPoints(const std::vector<std::string>& allValidWords,
                                        const std::vector<std::string>& requiredWords, int numLetters, int totalInput,
                                        int highestConsecutiveValidInput) const;
  void HandleLevelCompleted(const std::vector<std::string>& allValidWords) { AddToHistory(allValidWords); }

  int GetTotalFoundWordsCount() const;
  std::vector<std::string> GetFoundWords(int numLetters) const;
  static int GetTotalPossibleFoundWordsCount();
  static int GetPossibleWordsCount(int numLetters);  // in full tens

  static constexpr Stored<bool> isFtuxSeen{"word_iq_is_ftux_seen"};  // the player has opened the list of found words

  // Why the score is what it is, on developer devices.
  static void DebugLog(const std::string& line);
  static const std::string& DebugLogic() { return debugLog; }
  static inline std::string debugPopulatedHistory;  // the words that a player's level stood for

  static void Describe(Members<WordIQManager>& m);

 private:
  void InitMonoSingleton() override;
  void ManagePlayerData();
  void PopulateWordHistoryFromLevel(int level);
  void AddToHistory(const std::vector<std::string>& words);

  std::map<int, std::vector<std::string>> wordHistory;  // by length, in the order in which they were found
  static inline std::string debugLog;
};
