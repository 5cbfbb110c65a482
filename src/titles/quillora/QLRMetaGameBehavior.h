/*
 * Holds the main title's answers about which features exist around the board, and serves as the
 * base from which other titles change single answers. Most questions are settled right here by a
 * constant; those that need the scene, the theme or the player's progress are worked out in the
 * source file.
 */
#pragma once

#include "core/titles/MetaGameBehavior.h"

// Quillora, and every title that does not say otherwise.
class QLRMetaGameBehavior : public MetaGameBehavior {
 public:
  bool DailyChallengeSupported() const override { return true; }
  bool StoryModeSupported() const override { return true; }
  bool IsWordGame() const override { return true; }
  bool SupportsEvents() const override { return true; }
  bool SupportsFriendInviter() const override { return true; }
  bool SupportsExtraWordsList() const override { return true; }
  bool SupportsChallengeFlyOut() const override { return true; }
  // Titles without packs override this.
  bool SupportsCategoryLevelPacks() const override { return true; }
  bool SupportsFeatureMenu() const override { return true; }
  bool SupportsNotificationLifecycle() const override { return true; }
  bool SupportsPets() const override { return true; }
  bool SupportsDifficultySetting() const override { return true; }
  bool SupportsSpanish() const override { return true; }
  bool SupportsAlphabet() const override { return true; }
  bool SupportsRestoreProgression() const override { return true; }
  // Depends on the active scene at the moment of asking, so the answer changes on the way between
  // lobby and game.
  bool AdsAllowedByScene() const override { return GetActiveSceneType() == SceneType::Game; }

  SceneType GetActiveSceneType() const override;
  void WildWeekendOnContinue() override { LoadScene(SceneType::Game, false); }
  void OnClickHome() override;
  SceneObject* OpenPauseMenu() override;
  void SaveLevelsFromChaptersCurrentGame(const Json& chapters, const std::string& language) override;
  void SaveAllLevelsForCurrentGame(const Json& response) override;

  std::string GetTitleFormat() const override;
  std::string GetGoldenPearNameForGame() const override;
  std::string GetGoldenPearNameForGameUpper() const override;
  // The {0} is left open here for the host, so this must go through formatting before it is a
  // usable address.
  std::string GetUrlSharePrefix() const override { return "https://{0}/word/invite?"; }
  bool ShareLinkTellsLevel() const override { return true; }
  std::string GetLevelNameForTracking() const override;
  std::string GetLevelForTracking() const override;
};
