#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/objects/Scene.h"
#include "engine/storage/Stored.h"
#include "levels/packs/CategoryPackInfo.h"

// Packs of levels around one subject: which of them the player owns, how far they are, and which one is being played.
// It follows the scenes, as a pack is only played until the player goes elsewhere.
class CategoryPacksManager : public MonoSingleton<CategoryPacksManager> {
 public:
  static constexpr int noPack = -1;
  static constexpr int levelsPerChapter = 20;

  static inline bool featureAvailable = true;  // the server can switch the feature off
  static bool IsAvailable();                   // it is on, and the title has it

  // The pack in play; its levels then take the place of the usual ones. Where an operation is not told a pack, it means
  // this one.
  static bool IsPlaying() { return currentPack != noPack; }
  static int CurrentPackId() { return currentPack; }
  static void OpenAndPlayPack(int packId);
  static void ExitMode() { currentPack = noPack; }

  static bool IsPackOwned(int packId);
  static int GetPackProgress(int packId = noPack);  // levels completed
  static int GetPackSize(int packId = noPack);
  static bool IsPackCompleted(int packId = noPack);
  // The main word of the pack's next level; none when the pack is complete. Each player meets the words in an order of
  // their own.
  static std::string GetWordFromPack(int packId = noPack);

  static Decimal GetPackUnlockCost(int packId);
  static bool PurchasePack(int packId);                           // false when the player has too few coins
  static inline CallbackList<bool, int> onPackPurchaseComplete;   // after each try: whether it was bought, and which
  static int PackNewlyPurchased() { return packNewlyPurchased; }  // the last try's; none when it failed

  static void OnLevelComplete();
  static bool IsChapterCompleted() { return isChapterCompleted; }  // by the level just completed
  static bool IsCurrentLevelLastWithinChapter();
  static int GetCurrentChapter();  // of the pack in play, from 0; the last one stays
  static void HackSetPackLastLevelOfChapterProgress();

  // A pack that the player has not seen yet wears a badge.
  static bool IsPackNewlyDiscovered(const CategoryPackInfo& pack);
  static bool HasNewlyDiscoveredPacks();
  static void SetPackDiscovered(int packId);
  static void BeginDiscoveries();  // what is there at the first visit is no news

  // A completed pack waits until the list of packs has counted it: so many of them win a prize.
  static bool IsPackNewlyCompleted() { return packNewlyCompleted != noPack; }
  static constexpr Stored<int, EncryptedStore> packNewlyCompleted{"cpcr", noPack};

  static int TotalCompletedPacks();
  static int TotalPurchasedPacks();

  // Where the board keeps what has been found.
  static std::string LevelProgressPrefKey() { return "catpak_lvlprog_" + CurrentPackName(); }
  static std::string LevelExtraRequiredWordsProgressPrefKey() { return "catpak_lvlprog_ew_" + CurrentPackName(); }

 private:
  void InitMonoSingleton() override;
  void OnSceneLoaded(Scene& scene, Scenes::Mode mode);
  void OnSceneUnloaded(Scene& scene);
  static std::string CurrentPackName() { return currentPack == noPack ? "XX" : std::to_string(currentPack); }

  static inline int currentPack = noPack;
  static inline bool categoryLevelQueued = false;  // the level scene comes again for the pack
  static inline bool isChapterCompleted = false;
  static inline int packNewlyPurchased = noPack;
};
