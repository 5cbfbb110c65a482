#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "events/WGEventHandler.h"
#include "ui/buttons/PaneNetworkedButton.h"

// A level's button for the live event that matters most there: the one with a prize to collect, or else the one that
// the player has last done something for. It stands above what it hides.
class WGEventButton_Game : public Component {
 public:
  SceneObject* ButtonObject() const { return event_button->object; }

  static void Describe(Members<WGEventButton_Game>& m);

 private:
  void Created() override;
  void Enabled() override { UpdateDisplay(); }
  void UpdateDisplay();
  void OnClick(bool connected);
  void OnShowRankupFlyout() { mustShowRankupFlyout = true; }
  void DoneQueuingAvailablePopups();
  void ShowLeaderboardFlyout(bool shown) { lbdRankupFlyout->SetActive(shown); }

  Ref<PaneNetworkedButton> event_button;
  Ref<Text> event_text;
  Ref<Image> event_icon, ground, ring;
  Ref<SceneObject> badge, glow, news;  // the latter two while a prize waits
  Ref<SceneObject> lbdRankupFlyout;  // the player has overtaken others; it comes after the windows that greet
  bool mustShowRankupFlyout = false;
  Ref<WGEventHandler> handler;
};
