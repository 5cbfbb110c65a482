#pragma once

#include "collections/letters/AlphabetTileState.h"
#include "core/singletons/MonoSingleton.h"

class DebugPage;
class GameLevel;
class LineWord;

// The letter tile of a level. Every few levels one lies below the first cell of a row. Whoever spells that row's word
// has it; with every other word it moves on to the next hidden cell, and is lost behind the last one.
class Alphabet2ManagerGameplay : public MonoSingleton<Alphabet2ManagerGameplay> {
 public:
  SceneObject* GetLetterTransform() const;  // the cell

  static void Describe(Members<Alphabet2ManagerGameplay>& m);

 private:
  void Start() override;
  void OnLevelLoaded(GameLevel& level);
  void OnValidWordSubmitted(std::string word, bool isExtra);
  void OnWordFound(std::string word);
  void OnHintUsed(Vec3 location);
  void OnLevelComplete();

  SceneObject* CreateAlphabetTile() const;  // there, unless it lies there
  void UpdateAlphabetTileSecondChance();
  static bool HasEnoughLevelPassedSinceLastTileSpawn(const AlphabetTileState& last);
  void PlaceTile(AlphabetTileState tile);
  void ShowTooltip();
  void MoveOn();
  bool IsGivenAdditionalChance(const AlphabetTileState& tile);
  void ThrowBack(SceneObject* pet);                       // to its cell
  static LineWord* RowOf(const AlphabetTileState& tile);  // none while no tile lies in this level
  static const DebugPage page;
};
