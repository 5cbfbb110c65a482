#pragma once

#include "engine/motion/Particles.h"
#include "engine/physics/Physics.h"

// A cone that sways below the point that the player moves, and what was caught: the newest scoop hangs from that point,
// each older one from the next newer, and the cone from the oldest.
class IceCreamController : public Component {
 public:
  // The sky is ten units high, with 0 in its middle.
  static constexpr float height = 10, catchHeight = -0.6f;

  void Init();             // an empty cone in the middle
  void Move(float share);  // of the sky's width
  void AddTail(const std::string& word, const std::string& picture);
  void Refuse(const std::string& word, const std::string& picture);  // it bounces off
  void DeleteWordScoops();                                           // one after the other, within a second
  void Halt(bool on);

  float Unit() const { return sky->transform.Size().y / height; }  // in design units
  float X() const { return x; }
  size_t Scoops() const { return myTails.size(); }
  Collider& CatchArea() const { return *catchArea; }

  static void Describe(Members<IceCreamController>& m);

 private:
  static constexpr float distance = 0.5f;  // from scoop to scoop

  void Update() override;
  void Hang(Hinge& below, const Body& from, float under);
  SceneObject* NewTail(const std::string& word, const std::string& picture);
  void LetGo();
  void Throw(Hinge& tail, float side);
  void EndTumble();

  Ref<SceneObject> sky, tailparent, tailPrefab, fallen;
  Ref<Body> catchPoint;
  Ref<Hinge> cone;
  Ref<Collider> catchArea;
  Ref<Particles> sprinkles;
  std::vector<Ref<Hinge>> myTails;  // newest first
  float x = 0;                      // of the catch point, in design units
  bool tumbling = false, halted = false;
  float pace = 0, untilNext = 0;  // of the tumble, in seconds
};
