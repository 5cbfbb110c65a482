/*
 * Runs the play of one mode: it takes up a saved level or gets a new one, passes moves on to the
 * game, and sees to cost, score, saving and the end. A move is refused once the game is over;
 * otherwise the piece rules are renewed, the game makes a Turn, power-ups are settled if it was
 * made, and Finish does the rest. Finish stores the outcome before it tells listeners, so they
 * show what is already kept. Init sets the state back for the next level.
 */
#include "titles/timbrelle/play/GamePlay.h"

#include "audio/WGMusicController.h"
#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "services/adverts/AdsUIController.h"
#include "titles/timbrelle/CubrixGameEcon.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/GameProgressManager.h"
#include "titles/timbrelle/lessons/KBXFTUXDemoWindow.h"
#include "titles/timbrelle/windows/KBXLevelClearPopup.h"

namespace Cubrix {
// Zen is never easy. A challenge is easy at the first levels, or after enough fails in a row.
bool GamePlay::IsEasyMode(const Level& level) {
  return level.gameMode == GameMode::Challenge &&
         (level.levelId <= CubrixGameEcon::ftuxEasyModeLevels ||
          CubrixPlayer::Instance().consecutiveGameFails >= CubrixGameEcon::failedAttemptsBeforeEasyMode);
}

PieceRules GamePlay::Pieces(const Level& level) const {
  return CubrixGameEcon::GetPieceRules(mode, level.levelId, IsEasyMode(level));
}

// By the end of the first frame all who show something listen.
Routine GamePlay::Begin() {
  co_await EndOfFrame{};
  Init();
}

void GamePlay::Init() {
  CubrixPlayer& player = CubrixPlayer::Instance();
  std::optional<Level> level = GameProgressManager::LoadSavedGame(mode);
  // A saved challenge counts only while the player is still at that level.
  if (level && mode == GameMode::Challenge && level->levelId != App::Title().PlayerLevel()) level.reset();
  if (!level) {
    player.ForgetRotations(mode);
    if (mode == GameMode::Zen)
      player.zenModeScoreCurrent = player.zenModePiecesPlacedCurrent = 0;
    else
      player.ForgetAttempt();  // that was at another level, if the player has got further elsewhere
    level = LevelManager::GetGameLevel(mode);
    // These three fill the first level's row, once the last one is turned.
    if (level->levelId == 1)
      level->usableShapeIds = {{3, BlockColorType::Color1}, {2, BlockColorType::Color4}, {15, BlockColorType::Color2}};
  }
  // Has to be asked before the next line, which moves the level away.
  PieceRules pieces = Pieces(*level);
  game.emplace(std::move(*level), std::move(pieces));
  over = false;
  GridCellsInteractable = true;
  // Saved at once, so that a new level comes back with the same board and pieces even if no move
  // is made.
  GameProgressManager::SaveGame(game->level);
  WGMusicController::Play(MusicType::Gameplay, mode == GameMode::Zen ? 1 : 0);
  onLevelDataInitialized.Run();
}

void GamePlay::Restart() {
  // Without this, Init would load the saved board again.
  GameProgressManager::ClearProgress(mode);
  Init();
}

bool GamePlay::Place(int slot, int heading, int cell) {
  if (over || !GridCellsInteractable || !game->HasPiece(slot)) return false;
  // Read before the move, since the slot may hold something else afterwards.
  int id = game->Offered(slot).shapeId, blocks = Shape::Find(id)->Size();
  // A fail can raise the count while the same board goes on, so easy mode may have changed since
  // the last move.
  game->rules = Pieces(game->level);
  Turn turn = game->Place(slot, heading, cell);
  // Shapes with ids up to bomb are power-ups that lie among the pieces. They are counted as free,
  // and no coins are taken here.
  if (turn.made && id <= Shape::bomb) {
    PowerUpType type = id == Shape::bomb ? PowerUpType::Bomb : PowerUpType::Fill;
    CubrixPlayer::Instance().CountPowerup(type, true);
    onPowerupUsed.Run(type);
  }
  return Finish(turn, blocks);
}

bool GamePlay::UsePowerup(PowerUpType type, int cell) {
  if (over || !CanUsePowerup(type)) return false;
  game->rules = Pieces(game->level);
  Turn turn = game->Use(type, cell);
  // Paid for only once the game has made the turn, so a refused one costs nothing.
  if (turn.made) Pay(type);
  return Finish(turn, 0);
}

bool GamePlay::Discard(int slot) {
  if (over || !CanUsePowerup(PowerUpType::Trash)) return false;
  game->rules = Pieces(game->level);
  Turn turn = game->Discard(slot);
  if (turn.made) Pay(PowerUpType::Trash);
  return Finish(turn, 0);
}

void GamePlay::NotifyShapeRotated() {
  CubrixPlayer::Instance().IncrementCurrentRotationsUsed(mode);
  onShapesChanged.Run();
}

void GamePlay::RegenerateNewShapes() {
  game->rules = Pieces(game->level);
  game->Refill();
  // Offer takes its list by value, so the level's own list can go through it to be saved and
  // announced.
  Offer(game->level.usableShapeIds);
}

void GamePlay::Offer(std::vector<ShapeInfoData> pieces) {
  game->level.usableShapeIds = std::move(pieces);
  GameProgressManager::SaveGame(game->level);
  onShapesChanged.Run();
}

bool GamePlay::IsFree(PowerUpType type) const {
  return CubrixPlayer::Instance().IsFreePowerupAvailable(type) || KBXFTUXDemoWindow::Teaches(type);
}

bool GamePlay::CanUsePowerup(PowerUpType type) const {
  return IsFree(type) || CurrencyController::GetBalance() >= CubrixGameEcon::GetPowerupCost(type);
}

void GamePlay::Pay(PowerUpType type) {
  // The type's number picks the text, so the order here has to match the order of the types.
  constexpr const char* reasons[] = {"Trash Powerup", "Bomb Powerup", "Rainbow Powerup"};
  // Asked before the use is counted, as counting may change the answer.
  bool free = IsFree(type);
  CubrixPlayer::Instance().CountPowerup(type, free, KBXFTUXDemoWindow::Teaches(type));
  if (!free) {
    CurrencyController::DebitBalance(CubrixGameEcon::GetPowerupCost(type), reasons[static_cast<int>(type)]);
    NotificationCenter::PostNotification(this, "OnHintUsed");
  }
  onPowerupUsed.Run(type);
}

bool GamePlay::Finish(const Turn& turn, int blocks) {
  if (!turn.made) return false;
  if (mode == GameMode::Zen) {
    ScoreZen(turn, blocks);
    // Set before the choice below, so that a Zen board with no move left is cleared and not saved.
    over = !game->AnythingFits();
  }
  if (turn.won)
    Win();
  else if (over)
    GameProgressManager::ClearProgress(mode);  // a full board is nothing to come back to
  else
    GameProgressManager::SaveGame(game->level);

  // Listeners get the turn first, then the goals, and a win last.
  onTurn.Run(turn);
  onGoalProgressUpdated.Run();
  if (turn.won) onGameOver.Run(true);
  return true;
}

void GamePlay::ScoreZen(const Turn& turn, int blocks) {
  CubrixPlayer& player = CubrixPlayer::Instance();
  // A cell in which two lines cross counts twice.
  for (const Turn::Line& line : turn.lines) blocks += static_cast<int>(line.size());
  int points =
      blocks * CubrixGameEcon::zenBaseScorePerBlock + CubrixGameEcon::GetZenLineClearScoreBonus(turn.lines.size());
  player.zenModeScoreCurrent += points;
  player.zenModeScoreLifetime += points;
  // Has to follow the additions, or the best score would lag one move behind.
  player.zenModeScoreBest = std::max(player.zenModeScoreBest, player.zenModeScoreCurrent);
  player.zenModePiecesPlacedCurrent++;
}

// All that a won level brings is kept before anything shows it.
void GamePlay::Win() {
  over = true;
  currentLevelFailCount = 0;
  GameProgressManager::TrackLevelComplete(game->level);
  CubrixPlayer::Instance().consecutiveGameFails = 0;
  // CurrentChapter goes by the player's level, so this is asked before Complete, while that is
  // still the level just won.
  if (LevelManager::CurrentChapter().LastLevel().levelId == game->level.levelId) KBXLevelClearPopup::OweChapterReward();
  Complete();
  GameProgressManager::TrackLevelReached(App::Title().PlayerLevel());
  GameProgressManager::ClearProgress(mode);
}

void GamePlay::GameOver(bool won) {
  // Does nothing before a game exists or once it is over, so a win is not counted twice.
  if (over || !game) return;
  if (won) {
    Win();
  } else if (mode == GameMode::Zen) {
    over = true;
    GameProgressManager::ClearProgress(mode);
  } else {
    // Here over stays false, so the same board can take further moves, and the higher count may
    // make them easy ones.
    CubrixPlayer::Instance().consecutiveGameFails++;
    App::Player().SaveState();  // the board stays as it is, for whoever plays on
  }
  onGameOver.Run(won);
}

void GamePlay::HackQuickGoNextLevel() {
  if (mode == GameMode::Challenge) App::Title().SetPlayerLevel(App::Title().PlayerLevel() + 1);
  Restart();
}

void GamePlay::GoOn(bool) {
  AdsUIController::ShowInterstitial(InterstitialContext::OnLevelComplete);
  App::Title().LoadScene(SceneType::Game, false);
}

int GamePlay::HintsUsed() const {
  const CubrixPlayer& player = CubrixPlayer::Instance();
  int used = 0;
  for (auto& [name, type] : powerUpNames) used += player.GetPowerupAmountUsedThisLevel(type);
  return used;
}

void GamePlay::Describe(Members<GamePlay>& m) { m.field("mode", &GamePlay::mode); }
REGISTER(GamePlay, Component);
}  // namespace Cubrix
