#pragma once

#include "daily/goals/ChallengeTask.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/ExtraProgress.h"

class WGChallengeWindow;

// A goal's line in their window: how far it is, or what can be collected, and for some a way to do something for it.
class WGChallengeProgressDisplay : public Component {
 public:
  void Init(const ChallengeTask& task, const WGChallengeDefinition& goal, WGChallengeWindow& window);
  void OnCollected() { collectButton->interactable = false; }

  static void Describe(Members<WGChallengeProgressDisplay>& m);

 private:
  void ShowAction(ChallengeType kind);
  void PlayDailyChallenge();
  void Post();
  void Invite();

  Ref<Button> collectButton;
  Ref<Text> prizeText, buttonCoinValueText, progressText, challengeNameText;
  Ref<Image> challengeImage;
  Ref<SceneObject> fillBarParentObject, reached, prize, petIcon;
  Ref<ExtraProgress> progressBar;
  Ref<PaneNetworkedButton> challengeButton;
  Ref<Text> challengeButtonText;
  Ref<WGChallengeWindow> parentPopup;
};
