#pragma once

#include <deque>

#include "engine/interface/Text.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "play/PlayingLevel.h"
#include "play/wheel/WGGameplayMessage.h"

// Valid words that fill no row of the level: remembers those that the player has found, and pays golden pears for them
// at its end. Titles without a list of them count them towards a reward instead.
class ExtraWord : public Component {
 public:
  // Levels outside of the normal progression, as the store calls them.
  static constexpr std::string_view dailyChallenge = "dailychallenge", categoryLevels = "categorylevels";

  static ExtraWord* Instance();

  // For a word that fills no row; `isWord` when the level knows it all the same. True when it is a new extra word.
  bool ProcessWord(const std::string& word, bool isWord);
  // A row was found that is an extra word itself.
  void CheckRequiredExtraWord();
  // Tells that words can be looked up. False where they cannot, or while another message is up.
  bool DisplayDefinitionFlyout();
  void OnClaimed() { UpdateUI(); }

  const std::vector<std::string>& ExtraWordsFound() const { return extraWordsFound; }
  CallbackList<int> onExtraWordAdded;                                                      // how many there are now
  static bool HasViewedWordList() { return Instance() && Instance()->hasViewedWordList; }  // in this level
  void MarkListViewed() { hasViewedWordList = true; }
  static int PearsFromExtra();       // golden ones, for the level's extra words
  static int PearsFromExtraBonus();  // a subscription's part on top

  static void ClearEventExtraWordProgress(std::string_view gameType);
  static void OnLevelReplaced(GameplayMode mode, int pack);  // the words found belong to the old one

  static void Describe(Members<ExtraWord>& m);

 protected:
  void Created() override;
  void Start() override;

 private:
  void OnLevelLoaded();
  void Keep();
  void CountPears();
  void AwardGoldenPears();
  void FlyPears();
  void AddNewExtraWord(const std::string& word);
  void Fly(const std::string& word);
  void OnTextMoveToComplete();
  void OnLevelComplete();
  void UpdateUI();
  void OpenList();

  bool hasViewedWordList = false;
  Ref<SceneObject> beginPoint, endPoint;
  Ref<SceneObject> lightEffect, lightOpenEffect;  // a word has arrived; a reward is ready
  Ref<Animator> extraWordAnimator;
  Ref<Particles> extraWordParticles;
  Ref<WGGameplayMessage> gameplayMessage;
  Ref<Text> wordCountLabel;                              // counts down as the pears leave
  Ref<SceneObject> flyingPear, flyToGoldenPearEndPoint;  // one to copy; where they go

  // Where the words are stored. Taken at the start, since the player's level may advance before the last swipe ends.
  std::string gameType;  // empty in the normal progression, where each level has its own list
  int chapter = 0, number = 0;
  std::shared_ptr<GameLevel> level;
  std::vector<std::string> extraWordsFound;
  std::deque<Ref<SceneObject>> flyTexts;  // the oldest first
};
