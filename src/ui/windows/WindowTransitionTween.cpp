#include "ui/windows/WindowTransitionTween.h"

#include "engine/input/Pointer.h"
#include "engine/interface/Canvas.h"
#include "engine/motion/EaseNames.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "ui/windows/WGWindowManager.h"

namespace {
using Direction = WindowTransitionTween::Direction;

Direction Opposite(Direction direction) {
  switch (direction) {
    case Direction::Left:
      return Direction::Right;
    case Direction::Right:
      return Direction::Left;
    case Direction::Up:
      return Direction::Down;
    case Direction::Down:
      return Direction::Up;
    default:
      return direction;
  }
}
}  // namespace

void WindowTransitionTween::Created() {
  group = object->GetOrAdd<CanvasGroup>();
  group->asOne = true;
  if (!postWindowCloseNotification) return;
  wgWindow = object->Get<MRFWindow>();
  if (wgWindow)
    wgWindow->postOnCloseNotification = false;  // this one says it earlier
  else
    Log::Warning("WindowTransitionTween '" + object->name + "' doesn't have an MRFWindow component");
}

void WindowTransitionTween::Enabled() {
  group->interactable = false;
  SetInitialPosition();
  Enter();
}

// Creating a window takes long, and the first frame would skip a part of the movement.
Routine WindowTransitionTween::Enter() {
  co_await NextFrame{};
  SetInitialPosition();
  Action arrived(this, [this] { SetInteractable(); });
  switch (enterDirection) {
    case Direction::None:
      co_await Seconds{0.25f};
      SetInteractable();
      break;
    case Direction::Fade:
      transform().SetLocalScale(fadeScale);
      Fade(1, 1, arrived);
      break;
    default:
      Slide({}, arrived);
  }
}

void WindowTransitionTween::SetInitialPosition() {
  if (enterDirection == Direction::None) return;
  transform().SetAnchoredPosition(GetPosition(enterDirection));
  if (enterDirection != Direction::Fade) return;
  transform().SetLocalScale(1);
  group->alpha = 0;
}

// A tap that comes too early to be an answer was meant for what stood there before.
Routine WindowTransitionTween::SetInteractable() {
  MRFWindow* window = object->Get<MRFWindow>();
  if (window && window->unasked) {
    co_await Seconds{0.6f};
    co_await Until{[] { return !Pointer::IsHeld(); }};
  }
  group->interactable = true;
}

void WindowTransitionTween::TweenOffScreenAndDisable() {
  StopRoutines();
  group->interactable = false;
  if (wgWindow) wgWindow->DoOnCloseAction();  // what it opens takes over at once
  WGWindowManager* manager = WGWindowManager::Instance();
  bool others = manager && manager->GetActiveAndQueuedWindowCount() > 1;
  Vec2 exit = GetPosition(others ? Opposite(enterDirection) : enterDirection);
  if (wgWindow) wgWindow->PostClosed();
  Action gone(this, &WindowTransitionTween::TweenOffScreenComplete);
  switch (enterDirection) {
    case Direction::None:
      return TweenOffScreenComplete();
    case Direction::Fade:
      return Fade(0, fadeScale * transform().LocalScale().x, gone);
    default:
      return Slide(exit, gone);
  }
}

void WindowTransitionTween::TweenOffScreenComplete() { object->SetActive(false); }

// Far enough out for windows that reach beyond the screen.
Vec2 WindowTransitionTween::GetPosition(Direction direction) const {
  Canvas* canvas = Canvas::Above(object);
  Vec2 far = (canvas ? canvas->Root()->transform().Size() : Vec2{1080, 1920}) * 2;
  Vec2 present = transform().AnchoredPosition();
  switch (direction) {
    case Direction::Left:
      return {-far.x, present.y};
    case Direction::Right:
      return {far.x, present.y};
    case Direction::Up:
      return {present.x, far.y};
    case Direction::Down:
      return {present.x, -far.y};
    default:
      return {};
  }
}

void WindowTransitionTween::Fade(float alpha, float scale, Action onComplete) {
  movement.Kill();
  fading.Kill();
  // Only the size may overshoot.
  fading = FadeTo(group, alpha, tweenDuration);
  movement = ScaleTo(this, scale, tweenDuration).Ease(easeType).OnComplete(std::move(onComplete));
}

void WindowTransitionTween::Slide(Vec2 to, Action onComplete) {
  movement.Kill();
  movement = AnchoredMoveTo(this, to, tweenDuration).Ease(easeType).OnComplete(std::move(onComplete));
}

void WindowTransitionTween::Describe(Members<WindowTransitionTween>& m) {
  m.field("enterDirection", &WindowTransitionTween::enterDirection)
      .field("postWindowCloseNotification", &WindowTransitionTween::postWindowCloseNotification)
      .field("tweenDuration", &WindowTransitionTween::tweenDuration)
      .field("easeType", &WindowTransitionTween::easeType)
      .field("fadeScale", &WindowTransitionTween::fadeScale);
}
REGISTER(WindowTransitionTween, Component);
