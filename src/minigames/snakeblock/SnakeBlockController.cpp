/*
 * Moves the snake's head one physics step at a time and hangs a chain of roped bodies behind it.
 * Finger input piles up in xInputThisFrame until Move spends it: sideways first, as far as the
 * alley and its blocks allow, then forward, unless a cast from the new sideways place meets
 * something. The block met goes back to the caller, while apples are taken through the mouth's
 * trigger.
 */
#include "minigames/snakeblock/SnakeBlockController.h"

#include <cmath>
#include <numbers>

#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/time/Time.h"

namespace {
// With a radius of 0.3 this comes to 2 * 0.75 * 0.3 = 0.45 units from one segment to the next.
constexpr float segmentLength = 2 * 0.75f * SnakeBlockController::snakeRadius;

SnakeBlockBlock* BlockOf(const Collider& collider) { return collider.object->Get<SnakeBlockBlock>(); }
}  // namespace

void SnakeBlockController::Start() { mouth->touched.Add(this, &SnakeBlockController::OnTrigger); }

void SnakeBlockController::OnTrigger(Collider& other) {
  SnakeBlockBlock* block = BlockOf(other);
  if (!block || block->myType != SnakeGridSpaceType::foodSpace) return;
  block->Leave();
  ate.Run();
}

void SnakeBlockController::Init(Vec2 place, int segments) {
  LetGo();
  body->transform().SetPosition(Vec3(place));
  face->transform.SetLocalRotation(0);
  tailparent->DestroyChildren();
  // The list has to be emptied together with the objects, or AddTail would measure from a
  // destroyed body.
  myTails.clear();
  for (int i = 0; i < segments; i++) AddTail(false);
}

void SnakeBlockController::AddTail(bool withJoy) {
  const Ref<Body>& before = myTails.empty() ? body : myTails.back();
  Vec3 end = before->transform().Position();
  SceneObject* tail = tailPrefabs[myTails.size() % tailPrefabs.size()]->Instantiate(tailparent.get(), true);
  tail->SetSiblingIndex(0);  // behind those before it
  tail->transform.SetPosition(end - Vec3{0, segmentLength});
  // The second rope keeps the snake together when the head turns back.
  tail->Add<Rope>()->Tie(body.get(), segmentLength * static_cast<float>(myTails.size() + 1));
  // The first segment follows the head itself, to which it is already tied. The third gets 0.45 to
  // the second and 3 * 0.45 = 1.35 to the head.
  if (!myTails.empty()) tail->Add<Rope>()->Tie(before.get(), segmentLength);
  // The reference called before may point into myTails, so it must not be used after this push,
  // which can move the elements.
  myTails.push_back(tail->Get<Body>());
  if (!withJoy) return;
  tail->transform.SetLocalScale(0.3f);
  ScaleTo(tail, 1, 0.3f).Ease(Ease::BackOut);
  face->transform.SetLocalScale(1.2f);
  ScaleTo(face, 1, 0.25f);
}

void SnakeBlockController::RemoveTail() {
  if (myTails.empty()) return;
  SceneObject* tail = myTails.back()->object;
  myTails.pop_back();
  tailDeathParticles->transform().SetPosition(tail->transform.Position());
  tailDeathParticles->Play();
  tail->Destroy();
}

void SnakeBlockController::Blink() {
  float delay = 0;
  for (const Ref<Body>& tail : myTails) {
    FadeTo(tail->object->GetBelow<Graphic>(), 0.1f, 0.45f).Loops(6, Loop::YoYo).Delay(delay);
    delay += 0.1f;
  }
}

SnakeBlockBlock* SnakeBlockController::Move(float forward) {
  Vec2 place = body->Place() + Vec2{SidewaysMovement(), 0};
  // It stops a little before what it meets, or it would count as being inside.
  constexpr float distance = 0.01f;
  SnakeBlockBlock* ahead = nullptr;
  for (const Touch& touch : CircleCast(place, snakeRadius, {0, forward + distance})) {
    SnakeBlockBlock* block = BlockOf(*touch.collider);
    if (!block || !block->StopsHead()) continue;
    ahead = block;
    break;
  }
  // Blocked ahead, the head keeps its height but still takes its sideways step, so it can slide
  // along a row to a gap.
  if (!ahead) place.y += forward;
  Turn(place - body->Place());
  body->MoveTo(place);
  return ahead;
}

float SnakeBlockController::SidewaysMovement() {
  // More in one step would be cut off; the rest follows with the next.
  constexpr float farthest = 1.5f;
  // Narrower than ahead, so that what the head leans against doesn't hold it; and it keeps off what it passes.
  constexpr float narrow = snakeRadius - 0.005f, distance = 0.015f;
  if (xInputThisFrame == 0) return 0;
  const float side = xInputThisFrame < 0 ? -1 : 1, wanted = std::min(std::abs(xInputThisFrame), farthest);
  // Room up to the alley's edge on the side it heads for: 6.1875 / 2 - 0.3 is about 2.79, so at x
  // = 1 there are 1.79 units to the right and 3.79 to the left.
  float room = worldWidth / 2 - snakeRadius - side * body->Place().x;
  for (const Touch& touch : CircleCast(body->Place(), narrow, {side * (wanted + distance), 0})) {
    SnakeBlockBlock* block = BlockOf(*touch.collider);
    if (block && block->StopsSideways()) room = std::min(room, touch.way - distance);
  }
  // Room turns negative when the head is already closer to a block than the gap asks; the clamp
  // then gives no step instead of one backwards.
  const float way = std::clamp(room, 0.f, wanted);
  // Whatever an edge or a block cuts off is dropped, so pushing against it stores nothing up.
  // Otherwise just the part used is taken away: an input of 4 moves 1.5 now and leaves 2.5.
  xInputThisFrame = way < wanted ? 0 : xInputThisFrame - side * way;
  return side * way;
}

void SnakeBlockController::Turn(Vec2 movement) {
  Vec2 direction{0, 1};
  // The movement weighs four times as much as straight up. A purely sideways step to the right
  // gives (4, 1) and so a goal of about -76 degrees; no movement aims straight up.
  if (float length = movement.Length(); length > 0) direction = direction + movement * (4 / length);
  float goal = std::atan2(direction.y, direction.x) * 180 / std::numbers::pi_v<float> - 90;
  Transform& head = face->transform;
  // The cap keeps a long step from turning the head past its goal.
  head.SetLocalRotation(Lerp(head.LocalRotation(), goal, std::min(7 * Time::delta, 1.f)));
}

void SnakeBlockController::Describe(Members<SnakeBlockController>& m) {
  using S = SnakeBlockController;
  m.field("body", &S::body)
      .field("mouth", &S::mouth)
      .field("face", &S::face)
      .field("tailparent", &S::tailparent)
      .field("tailPrefabs", &S::tailPrefabs)
      .field("tailDeathParticles", &S::tailDeathParticles);
}
REGISTER(SnakeBlockController, Component);
