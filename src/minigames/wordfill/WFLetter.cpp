/*
 * Switches a letter between its three faces. All changes go through SetFace, so exactly one face
 * is active and the letter's colour and outline match it.
 */
#include "minigames/wordfill/WFLetter.h"

#include "engine/drawing/Colors.h"
#include "engine/motion/Moves.h"

void WFLetter::Show(char sign) {
  letter->text = std::string(1, sign);
  SetAvailable();
}

void WFLetter::SetUsed(const std::string& glass) {
  pane->picture = glass;
  // The face is set before the punch, so that the pane is already visible when it jumps.
  SetFace(used, 1);
  PunchScale(object, 0.35f, {.strength = {0.12f, 0.12f}, .vibrato = 4});
}

void WFLetter::SetFace(const Ref<SceneObject>& face, float scale) {
  for (const Ref<SceneObject>& each : {available, selected, used}) each->SetActive(each == face);
  letter->color = *Colors::Find(face == available ? "ink" : "moon");
  letter->outline = face == used ? 7.f : 0;
  face->transform.SetLocalScale(scale);
}

void WFLetter::Describe(Members<WFLetter>& m) {
  m.field("letter", &WFLetter::letter)
      .field("available", &WFLetter::available)
      .field("selected", &WFLetter::selected)
      .field("used", &WFLetter::used)
      .field("pane", &WFLetter::pane);
}
REGISTER(WFLetter, Component);
