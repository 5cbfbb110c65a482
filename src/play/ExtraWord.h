#pragma once

#include <deque>

#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"
#include "levels/GameLevel.h"
#include "play/wheel/WGGameplayMessage.h"

// Valid words that fill no row of the level: remembers those that the player has found, and counts them towards a
// reward.
class ExtraWord : public Component {
 public:
  // Levels outside of the normal progression, as the store calls them.
  static constexpr std::string_view dailyChallenge = "dailychallenge", categoryLevels = "categorylevels";

  static ExtraWord* Instance();

  // For a word that fills no row; `isWord` when the level knows it all the same. True when it is a new extra word.
  bool ProcessWord(const std::string& word, bool isWord);
  // A row was found that is an extra word itself.
  void CheckRequiredExtraWord();
  void DisplayDefinitionFlyout();  // tells that words can be looked up
  void OnClaimed() { UpdateUI(); }

  const std::vector<std::string>& ExtraWordsFound() const { return extraWordsFound; }
  CallbackList<int> onExtraWordAdded;                                                      // how many there are now
  static bool HasViewedWordList() { return Instance() && Instance()->hasViewedWordList; }  // in this level
  void MarkListViewed() { hasViewedWordList = true; }
  static int PearsFromExtra() { return 0; }  // golden ones, for the level's extra words

  static void ClearEventExtraWordProgress(std::string_view gameType);

  static void Describe(Members<ExtraWord>& m);

 protected:
  void Created() override;
  void Start() override;

 private:
  void AddNewExtraWord(const std::string& word);
  void Fly(const std::string& word);
  void OnTextMoveToComplete();
  void OnLevelComplete();
  void UpdateUI();
  void OpenList();

  bool hasViewedWordList = false;
  Ref<SceneObject> beginPoint, endPoint;
  Ref<SceneObject> lightEffect, lightOpenEffect;  // a word has arrived; a reward is ready
  Ref<Particles> extraWordParticles;
  Ref<WGGameplayMessage> gameplayMessage;

  int chapter = 0, level = 0;  // under which the words are kept: a swipe may end when the player has moved on
  std::vector<std::string> extraWordsFound;
  std::deque<Ref<SceneObject>> flyTexts;  // the oldest first
};
