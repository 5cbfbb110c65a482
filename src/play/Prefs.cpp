#include "player/Prefs.h"

#include "core/app/App.h"
#include "play/QLRChapterManager.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"

namespace {
std::string LevelKey(const char* start, int world, int subWorld, int level) {
  return start + std::to_string(world) + "_" + std::to_string(subWorld) + "_" + std::to_string(level);
}
std::string ExtraWordsKey(std::string_view gameType) { return "extra_words_" + std::string(gameType); }
}  // namespace

int Prefs::CurrentChapter() { return QLRChapterManager::GetCurrentChapter(); }
int Prefs::CurrentLevel() { return QLRChapterManager::GetCurrentLevelWithinChapter(); }

std::vector<std::string> Prefs::GetExtraWords(int world, int subWorld, int level) {
  return Store::GetTexts(LevelKey("extra_words_", world, subWorld, level));
}

void Prefs::SetExtraWords(int world, int subWorld, int level, const std::vector<std::string>& words) {
  std::string key = LevelKey("extra_words_", world, subWorld, level);
  words.empty() ? Store::Delete(key) : Store::SetTexts(key, words);  // most levels end without any
}

std::vector<std::string> Prefs::GetExtraWordsEvents(std::string_view gameType) {
  return Store::GetTexts(ExtraWordsKey(gameType));
}

void Prefs::SetExtraWordsEvents(std::string_view gameType, const std::vector<std::string>& words) {
  Store::SetTexts(ExtraWordsKey(gameType), words);
}

int Prefs::GetNumHint(int world, int subWorld, int level) {
  return Store::GetInt(LevelKey("numhint_used_", world, subWorld, level));
}

void Prefs::AddToNumHint(int world, int subWorld, int level) {
  int before = GetNumHint(world, subWorld, level);
  HintCounted::Run();
  Store::SetInt(LevelKey("numhint_used_", world, subWorld, level), before + 1);
}

void Prefs::UsedHint(bool free) {
  PlayerProperties& player = App::Player().Properties();
  (free ? player.lifetimeFreeHints : player.lifetimeHints)++;
}

bool Prefs::HasUsedHint() {
  PlayerProperties& player = App::Player().Properties();
  return player.lifetimeHints > 0 || player.lifetimeFreeHints > 0;
}

HintFlag::operator bool() const { return App::Player().Properties().*counter > 0; }

const HintFlag& HintFlag::operator=(bool used) const {
  int& count = App::Player().Properties().*counter;
  count = used ? count + 1 : 0;
  return *this;
}
