/*
 * Declares the button for one powerup, and the table that ties the powerups to their names in
 * text.
 */
#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "titles/critterly/CRVPlayer.h"

namespace Critterly {
// A helper: what it does, and what it costs.
class CRVPowerupButton : public Component {
 public:
  Powerup type = Powerup::Shuffle;
  Ref<Button> button;

  void Refresh(bool usable = true);

  static void Describe(Members<CRVPowerupButton>& m);

 private:
  Ref<Text> nameLabel, costLabel;
  Ref<SceneObject> coin;
};
// These names are separate from the labels that players read.
constexpr std::pair<std::string_view, Powerup> powerupNames[] = {
    {"Shuffle", Powerup::Shuffle}, {"NewColumn", Powerup::NewColumn}, {"Hint", Powerup::Hint}};
// The argument's value is ignored; its type alone picks this table among overloads.
constexpr auto& Names(Powerup) { return powerupNames; }
}  // namespace Critterly
