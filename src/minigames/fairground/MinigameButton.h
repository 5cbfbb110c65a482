#pragma once

#include "core/config/MiniGame.h"
#include "engine/interface/Text.h"
#include "minigames/shell/LampString.h"
#include "minigames/shell/MinigamePlayerData.h"
#include "ui/buttons/PaneNetworkedButton.h"

// A minigame's stall, with the player's rank there. A tap leads in; one that doesn't come with the game is downloaded
// first.
class MinigameButton : public Component {
 public:
  void Setup(const MiniGame& minigame);
  void ToggleInteractable(bool interactable) { minigameButton->interactable = interactable; }
  bool IsLoading() const { return isLoading; }
  CallbackList<bool> loadingChanged;

  static void Describe(Members<MinigameButton>& m);

 private:
  void Update() override;
  void UpdateSliderToRank(const MinigamePlayerData& data);
  bool IsLoaded() const;
  void OnMyButtonClick();
  void OnNetworkedButtonResult(bool connected);
  void PlayGame();
  void SetLoading(bool loading, bool downloads = false);

  Ref<Text> minigameName, rankText;
  Ref<PaneNetworkedButton> minigameButton;
  Ref<Image> minigameIcon;
  std::vector<Ref<Image>> tinted;  // in the stall's colour
  Ref<SceneObject> DLCButtonImage, spinningAnimation;
  Ref<LampString> rankSlider;
  MiniGame game;
  bool isLoading = false, isDownloading = false;
};
