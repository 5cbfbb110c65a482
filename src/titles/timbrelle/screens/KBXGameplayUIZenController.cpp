#include "titles/timbrelle/screens/KBXGameplayUIZenController.h"

#include "core/titles/GameBehavior.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/storage/Stored.h"
#include "engine/values/Format.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/play/BlockShapeSpawner.h"
#include "titles/timbrelle/play/GameBoardGenerator.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "tracking/TrackerManager.h"
#include "ui/Localization.h"

namespace Cubrix {
namespace {
// In each game once, and not in the very first, where every point is a new best.
constexpr Stored<bool> isHighScoreMessageShown{"kbx_zenhighshown"};
constexpr float pointsPerSecond = 9.25f;

std::string ScoreWords() { return Localization::Localize("score_number_upper", "SCORE: {0}"); }
std::string BestWords() { return Localization::Localize("best_number_upper", "BEST: {0}"); }

std::string Praise(size_t lines) {
  switch (lines) {
    case 4:
      return Localization::Localize("praise_amazing", "Amazing!");
    case 5:
      return Localization::Localize("praise_wow", "Wow!");
    case 6:
      return Localization::Localize("praise_incredible", "Incredible!");
    default:
      return Localization::Localize("praise_good", "Good!");
  }
}
}  // namespace

void KBXGameplayUIZenController::Start() {
  GamePlay& play = *GamePlay::Instance();
  play.onLevelDataInitialized.Add(this, &KBXGameplayUIZenController::OnLevelInitialized);
  play.onTurn.Add(this, &KBXGameplayUIZenController::OnTurn);
  play.onGameOver.Add(this, &KBXGameplayUIZenController::OnGameOver);
  BlockShapeSpawner::Instance()->onShapesChecked.Add(this, &KBXGameplayUIZenController::OnShapesChecked);
}

void KBXGameplayUIZenController::OnLevelInitialized() {
  const CubrixPlayer& player = CubrixPlayer::Instance();
  shownScore = player.zenModeScoreCurrent, shownBest = player.zenModeScoreBest;
  scoreCurrentLabel->text = FormatText(ScoreWords(), shownScore);
  scoreBestLabel->text = FormatText(BestWords(), shownBest);
  if (shownBest < 1) isHighScoreMessageShown = true;
  isGameOverShown = false;
  // Two corners, and the middles of two sides.
  constexpr int origins[] = {9, 40, 49, 90};
  GameBoardGenerator::Instance()->PlayLevelIntroAnimation(origins[Random().Range(0, std::size(origins))]);
  App::Tracker().Track("Zen Mode Start", Json::Object({{"Resumed", shownScore > 0}, {"Starting Score", shownScore}}));
}

void KBXGameplayUIZenController::OnTurn(const Turn& turn) {
  const CubrixPlayer& player = CubrixPlayer::Instance();
  if (turn.lines.size() >= 3) Celebrate(*multiLineCelebrationText, Praise(turn.lines.size()));
  if (player.zenModeScoreBest > shownBest && !isHighScoreMessageShown) {
    isHighScoreMessageShown = true;
    Celebrate(*highScoreCelebrationText, Localization::Localize("new_best_score", "New best!"));
  }
  Count(*scoreCurrentLabel, tweenerScoreCurrent, ScoreWords(), shownScore, player.zenModeScoreCurrent);
  Count(*scoreBestLabel, tweenerScoreBest, BestWords(), shownBest, player.zenModeScoreBest);
  shownScore = player.zenModeScoreCurrent, shownBest = player.zenModeScoreBest;
}

void KBXGameplayUIZenController::Count(Text& label, Tween& running, const std::string& words, int from, int to) {
  if (from == to) return;
  running.Kill();
  running = Tween::To(
                &label, static_cast<float>(from),
                [&label, words](float points) { label.text = FormatText(words, static_cast<int>(points)); },
                static_cast<float>(to), static_cast<float>(to - from) / pointsPerSecond)
                .Ease(Ease::Linear);
}

// Only one at a time.
void KBXGameplayUIZenController::Celebrate(Text& banner, const std::string& words) {
  constexpr float above = 1500;
  celebrationSeq.Complete();
  banner.text = words;
  SceneObject* group = banner.object->Parent();
  group->SetActive(true);
  group->transform.SetAnchoredPosition({0, above});
  celebrationSeq = Sequence(this)
                       .Append(AnchoredMoveTo(group, {}, 0.5f).Ease(Ease::BackOut))
                       .Interval(1)
                       .Append(AnchoredMoveTo(group, {0, above}, 0.5f).Ease(Ease::BackIn))
                       .Call([group] { group->SetActive(false); });
}

void KBXGameplayUIZenController::OnShapesChecked(bool canFit) {
  if (canFit) return;
  GamePlay::Instance()->GameOver(false);  // a stored game whose new pieces don't fit would come back for ever
  OnGameOver();
}

void KBXGameplayUIZenController::OnGameOver() {
  if (std::exchange(isGameOverShown, true)) return;
  TrackModeComplete(true);
  isHighScoreMessageShown = false;
  App::Title().ShowPaneMonolith("KBXGameOverZenScreen", false);
}

void KBXGameplayUIZenController::TrackModeComplete(bool outOfMoves) {
  const CubrixPlayer& player = CubrixPlayer::Instance();
  App::Tracker().Track("Zen Mode Complete", Json::Object({{"Score", player.zenModeScoreCurrent},
                                                          {"# Pieces Placed", player.zenModePiecesPlacedCurrent},
                                                          {"Out Of Moves", outOfMoves}}));
}

void KBXGameplayUIZenController::Destroyed() {
  if (!isGameOverShown) TrackModeComplete(false);
}

void KBXGameplayUIZenController::Describe(Members<KBXGameplayUIZenController>& m) {
  using C = KBXGameplayUIZenController;
  m.field("scoreBestLabel", &C::scoreBestLabel)
      .field("scoreCurrentLabel", &C::scoreCurrentLabel)
      .field("multiLineCelebrationText", &C::multiLineCelebrationText)
      .field("highScoreCelebrationText", &C::highScoreCelebrationText);
}
REGISTER(KBXGameplayUIZenController, Component);
}  // namespace Cubrix
