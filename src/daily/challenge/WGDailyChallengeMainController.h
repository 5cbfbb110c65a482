#pragma once

#include "daily/challenge/DailyChallengeStarGroup.h"
#include "play/MainController.h"

// Leads through a level of the daily challenge. A bar in the place of the chapter's name fills with each sun or moon
// that is found, past up to three stars.
class WGDailyChallengeMainController : public MainController {
 public:
  static WGDailyChallengeMainController* SpecificInstance();  // none in other levels

  bool IsForDailyChallenge() const override { return true; }
  void Count(int LevelCounters::*counter, int more = 1) override;
  std::vector<int> GetExtraWordLevels() override { return {}; }
  void OnWordRegionLoaded() override;
  void OnComplete() override;
  void OnLevelClearClosed() override;

  void UpdateProgressBar(float delay);
  SceneObject* NextStar() const;  // where sparks fly; none in a bar without stars

  static void Describe(Members<WGDailyChallengeMainController>& m);

 private:
  void Created() override {}  // the other controller of the scene listens for both
  void Start() override;
  void PlaceStars();
  static void FailedLoadingLevelData();

  Ref<SceneObject> progressBarGroup, progressBar, starMarker;
  Ref<DailyChallengeStarGroup> starGroup;
};
