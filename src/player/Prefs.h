#pragma once  // answered by play/Prefs.cpp, as that knows the chapter

#include "engine/storage/Stored.h"
#include "player/PlayerProperties.h"

enum class GameMode { Normal, Crossword };

// True once its hint was used. Setting true counts one more use, setting false forgets them all.
class HintFlag {
 public:
  constexpr explicit HintFlag(int PlayerProperties::*counter) : counter(counter) {}
  operator bool() const;
  const HintFlag& operator=(bool used) const;

 private:
  int PlayerProperties::*counter;
};

// What the level screens keep about the level in play, its extra words and the hints used.
class Prefs {
 public:
  static constexpr int currentWorld = 0;  // there is only one
  static int CurrentChapter();            // counted over all books
  static int CurrentLevel();              // within its chapter; the first is 1

  static std::vector<std::string> GetExtraWords(int world, int subWorld, int level);
  static void SetExtraWords(int world, int subWorld, int level, const std::vector<std::string>& words);
  static std::vector<std::string> GetExtraWordsEvents(std::string_view gameType);
  static void SetExtraWordsEvents(std::string_view gameType, const std::vector<std::string>& words);

  static constexpr Stored<int, EncryptedStore> extraProgress{"extra_progress"};
  static constexpr Stored<int, EncryptedStore> extraTarget{"extra_target"};
  static constexpr Stored<int, EncryptedStore> totalExtraAdded{"total_extra_added"};
  static constexpr Stored<GameMode, EncryptedStore> currentGameMode{"current_game_mode"};
  static constexpr Stored<int, EncryptedStore> freePlayLevel{"free_play_level", -1};

  static int GetNumHint(int world, int subWorld, int level);
  static void AddToNumHint(int world, int subWorld, int level);

  static void UsedHint(bool free);
  static bool HasUsedHint();

  static constexpr HintFlag hasUsedHintPicker{&PlayerProperties::lifetimeHintPickers};
  static constexpr HintFlag hasUsedHintMega{&PlayerProperties::lifetimeMegaHints};
  static constexpr HintFlag hasUsedHintCheck{&PlayerProperties::lifetimeCheckHints};
};

// Store keys that several features share.
namespace PrefKeys {
constexpr const char* currency = "coins";
constexpr const char* saveVersionCode = "save_version_code";
constexpr const char* currentLevel = "current_level";
}  // namespace PrefKeys
