#pragma once

#include "collections/letters/AlphabetData.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/values/Decimal.h"

// The collection of letter tiles. Tiles that are found below answers go into a box; a full box is opened, and each of
// its letters drops into a place of its own in the words of the present collection. When they are all filled, that is
// worth coins, or a pet, and the next collection begins.
class Alphabet2Manager : public MonoSingleton<Alphabet2Manager> {
 public:
  using Rarity = LetterRarity;
  using Letters = std::vector<std::string>;
  static constexpr int tilesPerCollectionBox = 5;

  static bool IsAvailable();         // the player has come far enough
  static bool CanAddGameplayTile();  // not in a daily challenge

  // The tile of the level that is played.
  static std::string GetCurrentCollectionLetter();  // empty when there is none
  static int GetReservedLine();                     // the row with it, or -1
  static bool IsCurrentLevelWithTile();
  static bool HasCollectedTile();
  static std::string GetCurrentRarity();  // of the tile, or else of the last one
  static bool ShouldShowPostLevelAd();    // a tile for a video, after a level
  static inline bool hackAlwaysPostLevelTile = false;

  // The box. What has changed there is kept with the player's next SaveState.
  static Letters& GetCurrentCollectionBox();
  static bool IsCollectionBoxFull();
  void FillCollectionBoxRandomly(int lettersToCollect);
  static void CollectFTUXBox();  // from the first box on tiles come at their times

  // Letters that the player has bought. They wait here, saved, until their box has been opened.
  static Letters GetPurchasedLetters();
  static void KeepPurchasedLetters(const Letters& letters);  // in place of those before

  // The collection.
  const std::vector<std::string>& GetCurrentCollection() const;
  static Letters& GetCurrentCollectionProgress();  // "CAT010": of CAT the A is there
  static bool HasCollectedWordAtIndex(const std::string& word, int letterIndex);
  bool IsCurrentCollectionComplete() const;
  static Decimal GetCurrentRewardAmount();
  static bool IsRewardingPet();  // instead
  void PayForCollection();
  void CompleteCurrentCollection();

  // Where the letters of a box go, the most frequent ones first. The same box always goes to the same places.
  struct Drop {
    std::string letter, word;
    int index;
  };
  std::vector<Drop> GetRandomSeededPositionsForCollection(Letters box) const;
  void CollectTileFromBox(const std::string& word, int letterIndex);

  Rarity GetRarity(const std::string& letter) const { return data.RarityOf(letter); }
  static int GetRewardByRarity(Rarity rarity);  // for a letter whose place is filled already, in coins

  // Chance. Letters that the collection has no place for are never drawn.
  std::string PickNextCollectionLetter() const;  // empty when there are none
  Letters DrawLetters(int count) const;
  Letters RollLettersForRarity(Rarity rarity, int count) const;  // for those who sell them
  // Others that are as rare, for all of them or for those that the collection has no place for.
  Letters RollAgain(const Letters& letters, bool all) const;
  const std::string& GetCurrentVideoRewardLetter();  // stays until it is collected
  void CollectCurrentVideoRewardTile();

  // The tile goes into the box. Its picture, if there is one, flies along.
  void CollectCurrentLetter();
  Ref<SceneObject> currentAlphabetTileObject;
  CallbackList<> onAlphabetTileCollected;

  static void ExplainCollection();

  // For developers.
  void HackCompleteCurrentCollection();

  static void Describe(Members<Alphabet2Manager>& m);

 private:
  void InitMonoSingleton() override;
  void ParseAlphabetData();
  void OnLocalize();
  bool Wants(const std::string& letter) const;  // the collection has a place for it

  AlphabetData data;
  std::string videoRewardLetter;
};
