#pragma once

#include "minigames/snakeblock/SnakeBlockBlock.h"

// The snake: a head that goes where the finger goes, and segments in tow.
class SnakeBlockController : public Component {
 public:
  static constexpr float snakeRadius = 0.3f;
  static constexpr float worldWidth = 6.1875f;  // what every screen shows, in world units

  CallbackList<> ate;

  void Init(Vec2 place, int segments);
  void Steer(float screenWidths) { xInputThisFrame += screenWidths * worldWidth; }
  void LetGo() { xInputThisFrame = 0; }
  // One step of physics, upwards by so much. What it leans against, or none while the way is free.
  SnakeBlockBlock* Move(float forward);
  void AddTail(bool withJoy);
  void RemoveTail();
  void Blink();

  Vec2 Place() const { return body->Place(); }

  static void Describe(Members<SnakeBlockController>& m);

 private:
  void Start() override;
  void OnTrigger(Collider& other);
  float SidewaysMovement();
  void Turn(Vec2 movement);

  Ref<Body> body;
  Ref<Collider> mouth;
  Ref<SceneObject> face, tailparent;
  std::vector<Ref<SceneObject>> tailPrefabs;  // by turns
  Ref<Particles> tailDeathParticles;

  std::vector<Ref<Body>> myTails;  // the nearest first
  float xInputThisFrame = 0;       // in world units, not yet moved
};
