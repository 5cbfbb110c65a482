#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "titles/timbrelle/play/PieceHolder.h"

namespace Cubrix {
// A helper, to be dragged out of its button. A tap tells what it does.
class KBXPowerupShapeButton : public PieceHolder {
 public:
  void RefreshPriceLabel();
  PowerUpType Type() const { return powerupType; }

  void OnPointerClick(const PointerEvent&) override;

  static void Describe(Members<KBXPowerupShapeButton>& m);

 protected:
  void Start() override;
  virtual bool IsUnlocked() const;
  virtual std::vector<SceneObject*> LitObjects() const;  // above the darkness while the helper is in the hand
  std::vector<int> CellsAt(int cell) const override;
  bool PutDown(int cell) override;

  PowerUpType powerupType = PowerUpType::Bomb;

 private:
  bool MayLift() override;
  void Released(bool put) override;
  void OnLevelInitialized();
  void OnPowerupMode(bool entered);

  Ref<CanvasGroup> group;
  Ref<Text> priceLabel;
  Ref<SceneObject> priceIcon, lockOverlay, icon;
  bool isModeOn = false;
};
}  // namespace Cubrix
