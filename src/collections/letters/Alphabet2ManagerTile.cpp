// What the manager knows of the tile in play, and how it comes into the box.

#include "collections/letters/Alphabet2Manager.h"
#include "collections/letters/AlphabetTileState.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/values/EnumNames.h"
#include "engine/values/Random.h"
#include "player/Player.h"

std::string Alphabet2Manager::GetCurrentCollectionLetter() { return AlphabetTileState::Load().letter; }

int Alphabet2Manager::GetReservedLine() {
  AlphabetTileState tile = AlphabetTileState::Load();
  return IsAvailable() && CanAddGameplayTile() && !tile.letter.empty() ? tile.line : -1;
}

bool Alphabet2Manager::IsCurrentLevelWithTile() { return AlphabetTileState::Load().IsOfThisLevel(); }
bool Alphabet2Manager::HasCollectedTile() { return AlphabetTileState::Load().collected; }
std::string Alphabet2Manager::GetCurrentRarity() { return AlphabetTileState::Load().rarity; }

bool Alphabet2Manager::ShouldShowPostLevelAd() {
  if (App::Player().Properties().abNextLevel == 0) return false;
  int modulo = App::GetGameEcon().abPostLevelTileFreqModulo;
  return hackAlwaysPostLevelTile || (modulo > 0 && Random::Shared().Range(0, modulo) == 0);
}

const std::string& Alphabet2Manager::GetCurrentVideoRewardLetter() {
  if (!Wants(videoRewardLetter)) videoRewardLetter = PickNextCollectionLetter();
  return videoRewardLetter;
}

void Alphabet2Manager::CollectCurrentVideoRewardTile() {
  AlphabetTileState tile = AlphabetTileState::Load();
  tile.letter = GetCurrentVideoRewardLetter();
  tile.rarity = EnumNames::Of(GetRarity(tile.letter));
  tile.Save();
  videoRewardLetter.clear();
  App::Player().AddCredits(0, "Video_Ad_Alphabet_Tile");  // for analytics
  CollectCurrentLetter();
}

void Alphabet2Manager::CollectCurrentLetter() {
  AlphabetTileState tile = AlphabetTileState::Load();
  if (tile.letter.empty()) return;
  GetCurrentCollectionBox().push_back(std::exchange(tile.letter, {}));
  tile.level = PlayingLevel::GetCurrentPlayerLevelNumber();
  tile.collected = true;
  tile.Save();
  App::Player().SaveState();
  onAlphabetTileCollected.Run();
  App::Title().ShowPaneFlyOut("WGAlphabetCollectionFlyout");
}
