#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "play/tutorial/WGFTUXManager.h"
#include "titles/pastellio/ZMRFtuxController.h"
#include "titles/pastellio/ZMRWordRegion.h"

// A line that teaches, and in the first level a hand that swipes. Whoever goes on playing closes it.
class ZMRFtuxDemoWindow : public FTUXDemoWindow {
 public:
  void Setup(FTUX_TYPE type);
  void CloseWindow();

  static void Describe(Members<ZMRFtuxDemoWindow>& m);

 protected:
  void Update() override;

 private:
  void AnimateCursor();

  Ref<Graphic> handCursor;
  Ref<Text> tutorialMessage;
  std::vector<Vec3> way;
  bool checkTouch = false;
  float shown = 0;
};

// Explains at the first extra word that it brings a letter, too, and shows where that went.
class ZMRExtraWordFtuxWindow : public FTUXDemoWindow {
 public:
  static void Describe(Members<ZMRExtraWordFtuxWindow>& m);

 protected:
  void Update() override;

 private:
  void Continue();
  Routine ShowLetter(ZMRGame::Letter letter);

  Ref<SceneObject> intro, outro, continueButton, arrow;
  bool flying = false;
};
