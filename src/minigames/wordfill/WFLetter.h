#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// A letter of the window. Once its word is found it is a pane of coloured glass.
class WFLetter : public Component {
 public:
  void Show(char letter);
  void SetAvailable() { SetFace(available, 1); }
  void SetSelected() { SetFace(selected, 1.06f); }
  void SetUsed(const std::string& glass);

  static void Describe(Members<WFLetter>& m);

 private:
  void SetFace(const Ref<SceneObject>& face, float scale);

  Ref<Text> letter;
  Ref<SceneObject> available, selected, used;
  Ref<Image> pane;
};
