#pragma once

#include "core/singletons/MonoSingleton.h"
#include "levels/LevelScene.h"
#include "titles/timbrelle/board/BlockGame.h"

namespace Cubrix {
// The game on the screen. Each move is settled and saved before anybody hears of it; whoever shows something listens
// here.
class GamePlay : public MonoSingleton<GamePlay, LevelScene> {
 public:
  // The saved game, or a new one; ends the one before.
  void Init();
  void Restart();  // without what was saved

  GameMode Mode() const { return mode; }
  bool HasLevel() const { return game.has_value(); }
  const BlockGame& Game() const { return *game; }
  const Level& CurrentLevel() const { return game->level; }
  bool IsOver() const { return over; }
  static bool IsEasyMode(const Level& level);

  bool GridCellsInteractable = true;  // a lesson may hold the pieces back

  // Moves. False when one isn't possible.
  bool Place(int slot, int heading, int cell);
  bool UsePowerup(PowerUpType type, int cell);
  bool Discard(int slot);
  void NotifyShapeRotated();
  void RegenerateNewShapes();
  void Offer(std::vector<ShapeInfoData> pieces);  // for whoever tries something out

  // What helpers cost: nothing for the first piece thrown away, and during the helper's lesson.
  bool IsFree(PowerUpType type) const;
  bool CanUsePowerup(PowerUpType type) const;

  void GameOver(bool won);  // gives the level up, or wins it for a developer
  void HackQuickGoNextLevel();
  void GoOn(bool chapterClear) override;
  int PlayedLevel() const override { return game && mode == GameMode::Challenge ? game->level.levelId : 0; }
  int HintsUsed() const override;

  CallbackList<> onLevelDataInitialized, onGoalProgressUpdated, onShapesChanged;
  CallbackList<const Turn&> onTurn;
  CallbackList<PowerUpType> onPowerupUsed;
  CallbackList<bool> onPowerupMode;  // a helper is taken from its button, or back
  CallbackList<bool> onGameOver;     // won or lost

  static inline int currentLevelFailCount = 0;  // of this run

  static void Describe(Members<GamePlay>& m);

 private:
  void Start() override { Begin(); }
  Routine Begin();
  void Pay(PowerUpType type);
  bool Finish(const Turn& turn, int blocks);
  void ScoreZen(const Turn& turn, int blocks);
  void Win();
  PieceRules Pieces(const Level& level) const;

  GameMode mode = GameMode::Challenge;
  std::optional<BlockGame> game;
  bool over = false;
};
}  // namespace Cubrix
