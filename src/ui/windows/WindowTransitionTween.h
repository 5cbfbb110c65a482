#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/motion/Tween.h"

class MRFWindow;

// Slides or fades a window in and out. The next window appears while this one is still leaving.
class WindowTransitionTween : public Component {
 public:
  enum class Direction { Left = 0, Right = 1, Up = 2, Down = 3, Fade = 4, None = 99 };

  void TweenOffScreenAndDisable();

  static void Describe(Members<WindowTransitionTween>& m);

 private:
  void Created() override;
  void Enabled() override;
  Routine Enter();
  void SetInitialPosition();
  Routine SetInteractable();
  void TweenOffScreenComplete();
  Vec2 GetPosition(Direction direction) const;
  void Fade(float alpha, float scale, Action onComplete);
  void Slide(Vec2 to, Action onComplete);

  Direction enterDirection = Direction::Fade;
  bool postWindowCloseNotification = true;
  float tweenDuration = 0.3f;
  Ease easeType = Ease::QuadOut;
  float fadeScale = 0.95f;  // how small a window is that fades in or out

  Ref<CanvasGroup> group;
  Ref<MRFWindow> wgWindow;
  Tween movement, fading;
};

inline auto Names(WindowTransitionTween::Direction) {
  using Direction = WindowTransitionTween::Direction;
  return std::to_array<std::pair<std::string_view, Direction>>({{"Left", Direction::Left},
                                                                {"Right", Direction::Right},
                                                                {"Up", Direction::Up},
                                                                {"Down", Direction::Down},
                                                                {"Fade", Direction::Fade},
                                                                {"None", Direction::None}});
}
