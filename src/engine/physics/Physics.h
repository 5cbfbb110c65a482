#pragma once

#include <optional>

#include "engine/objects/Component.h"

class b2Body;
class b2Fixture;
class b2Joint;
class b2World;

// What falls, swings and meets. World units and degrees; it steps with the components' FixedUpdate, right after it, and
// what is drawn lies between the last two steps, so that nothing stutters.
//
//   "Body": {"gravity": 0}, "Collider": {}
//
// Whoever moves the object moves the body. One that is switched off stands still and keeps its speed.
class Body : public Component {
 public:
  bool led = false;   // moved by MoveTo: nothing that hangs from it pulls it off its way
  float gravity = 1;  // a share of the earth's
  float drag = 0, angularDrag = 0;
  float mass = 1, inertia = 2;
  Vec2 velocity;  // a second

  void MoveTo(Vec2 goal) { way = goal; }  // there by the end of the next step
  Vec2 Place() const;                     // at the last step

  static void Describe(Members<Body>& m);

 private:
  friend class Physics;
  friend class Collider;
  friend class Joint;
  void Enabled() override;
  void Disabled() override;
  void Destroyed() override;
  void BeforeStep();
  void AfterStep();
  void Show(float part);
  bool WasMoved() const;

  struct Stand {
    Vec2 place;
    float degrees = 0;
  };
  Stand StandOfObject() const;

  b2Body* body = nullptr;
  Stand before, now;  // at the last two steps
  Stand shown;        // by the last picture: an object that is elsewhere has been put there
  std::optional<Vec2> way;
};

// Tells what its object meets, without holding it up: as large as the object's rectangle, or the circle within. It
// moves with the nearest body above it; without one it is wherever its object is. Two of them meet where at least one
// has a body.
class Collider : public Component {
 public:
  bool round = false;
  CallbackList<Collider&> touched;  // after the step, so that everything may be made or removed then

  static void Describe(Members<Collider>& m);

 private:
  friend class Physics;
  friend class Body;
  void Enabled() override;
  void Disabled() override;
  void BeforeStep();
  void Release();

  b2Fixture* fixture = nullptr;
  b2Body* own = nullptr;  // where there is no other
  float scale = 0;        // when the shape was made
};

// Ties its object's body to another one, for as long as it is switched on.
class Joint : public Component {
 protected:
  void Tie(Body* other);
  virtual b2Joint* Make(b2World& world, b2Body* to, b2Body* own) const = 0;

 private:
  friend class Physics;
  friend class Body;
  void Enabled() override;
  void Disabled() override;
  void BeforeStep();
  void Release();

  Ref<Body> to;
  b2Joint* joint = nullptr;
};

// Hangs its object's body from another one, at a point given from the middle of that one. Both swing freely around it.
class Hinge : public Joint {
 public:
  void Hang(Body* from, Vec2 at);

 private:
  b2Joint* Make(b2World& world, b2Body* to, b2Body* own) const override;
  Vec2 anchor;
};

// Lets its object's body go no farther than so from another one, and does nothing else. An object may have several.
class Rope : public Joint {
 public:
  void Tie(Body* other, float longest);

 private:
  b2Joint* Make(b2World& world, b2Body* to, b2Body* own) const override;
  float longest = 1;
};

// What a circle meets on its way from one place to another, nearest first.
struct Touch {
  Collider* collider;
  float way;  // how far the circle gets until then
};
// What it touches from the beginning is met only when it lies ahead, and not beside.
std::vector<Touch> CircleCast(Vec2 from, float radius, Vec2 way);
