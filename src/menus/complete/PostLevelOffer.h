#pragma once

#include "engine/interface/Text.h"
#include "ui/buttons/PaneNetworkedButton.h"

// Sometimes offers coins, a letter tile or levels without adverts for watching a video.
class PostLevelOffer : public Component {
 public:
  static void Describe(Members<PostLevelOffer>& m);

 private:
  struct Kind;
  static const Kind kinds[];

  void Start() override;
  const Kind* Draw() const;
  bool AllowsVideo(int finishedLevel) const;
  bool AllowsTile(int finishedLevel) const;
  bool AllowsAdsControl(int finishedLevel) const;
  void OnVideoClick(bool connected);
  void OnTileClick(bool connected);
  void OnTileVideoWatched();
  void OnAdsControlClick(bool connected);
  void OnAdsControlVideoWatched();

  Ref<PaneNetworkedButton> postLevelRewardedButton, postLevelAlphabetButton, postLevelAdControlButton;
  Ref<Text> postLevelAdControlButtonText;
};
