/*
 * Turns a ring of symbols to a chosen one. Its state is shown, a position counted in symbols; Run
 * moves it in three stages, and Show places the children by it. Positions beyond the last symbol
 * simply go round again.
 */
#include "events/games/SlotMachineReel.h"

#include "engine/motion/Tween.h"
#include "engine/objects/SceneObject.h"

void SlotMachineReel::Show(float symbol) {
  shown = symbol;
  float count = static_cast<float>(Count());
  for (int i = 0; i < Count(); i++) {
    // The shorter way round: of 11 symbols with 0 in the middle, number 10 is 1 away and not -10.
    float away = std::remainder(symbol - static_cast<float>(i), count);
    object->Children()[i]->transform.SetAnchoredPosition({0, away * objectHeight});
    object->Children()[i]->SetActive(std::abs(away) < 1.5f);
  }
}

void SlotMachineReel::SpinToIndex(int targetIndex, int extraRounds, Action callBack) {
  StopRoutines();
  Run(static_cast<float>(targetIndex), extraRounds, std::move(callBack));
}

// The symbols run downwards, so the earlier ones come after the later ones. They take a swing, and run a little too
// far.
Routine SlotMachineReel::Run(float target, int extraRounds, Action callBack) {
  auto set = [this](float symbol) { Show(symbol); };
  auto time = [this](float symbols) { return symbols * objectHeight / spinSpeed; };
  float count = static_cast<float>(Count());
  // From 2 to 5 on 11 symbols with one extra round it is 8 + 11 = 19. The long run then starts at
  // 24.5, the same place on the ring as the 2.5 where the swing ended, so nothing jumps.
  float way = std::fmod(shown - target + count, count) + count * static_cast<float>(extraRounds);
  co_await Tween::To(this, shown, set, shown + 0.5f, 0.4f).Ease(Ease::QuartIn);
  co_await Tween::To(this, target + way + 0.5f, set, target + 0.5f, time(way)).Ease(Ease::Linear);
  co_await Tween::To(this, target + 0.5f, set, target, time(3)).Ease(Ease::BackOut);
  callBack();
}

void SlotMachineReel::Describe(Members<SlotMachineReel>& m) {
  m.field("objectHeight", &SlotMachineReel::objectHeight).field("spinSpeed", &SlotMachineReel::spinSpeed);
}
REGISTER(SlotMachineReel, Component);
