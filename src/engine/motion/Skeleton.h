#pragma once

#include <deque>
#include <map>

#include "engine/interface/Graphic.h"
#include "engine/motion/Keyframes.h"

// A figure of several pictures that moves as one. Its `data` is a resource:
//
//   {
//     "parts": {                                     // from back to front
//       "body": {"picture": "pear", "at": [0, 20]},
//       "leaf": {"picture": "leaf", "at": [0, 60], "pivot": [0.5, 0], "on": "body"}   // carried by an earlier one
//     },
//     "clips": {"wave": {"seconds": 2, "keys": {"leaf": {"rotation": [[0, 0], [1, 20], [2, 0]]}}}}
//   }
//
// Keyframes give a part's position (beside its place), rotation, scale, stretch and alpha. A stretched part grows in
// height and loses as much in width. The build makes the parts of each drawing in resources/art/figures; `data` takes
// them over, and movements that several figures share: {"like": ["figures/amber", "ui/figures/Pet"], "clips": …}.
class Skeleton : public Graphic {
 public:
  std::string data;
  std::string idle;  // a clip that is repeated whenever the figure is switched on

  void Show(const std::string& newData);                  // another figure, at rest
  void Pose(const std::string& clip, float seconds = 0);  // as it is then, without moving on

  void Play(const std::string& clip, bool loop = false);  // at once, in place of everything else
  // After what plays now. A clip may begin later than its start, and then repeats from there.
  void Queue(const std::string& clip, bool loop = false, float from = 0, float speed = 1);
  void Clear();  // stops where it is

  float Seconds(const std::string& clip) const;  // how long it takes; 0 for one it lacks
  const std::string& Playing() const { return playing; }  // the clip's name, or nothing
  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override;

  static void Describe(Members<Skeleton>& m);

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override { Clear(); }

 private:
  struct Part {
    Picture picture;
    Vec2 at, pivot, size;
    int on = -1;          // the part that carries this one
    bool hidden = false;  // until a clip shows it
    bool shines = false;  // whatever colour the figure has

    struct State {  // as the clip has it now
      Vec2 position;
      float rotation = 0, scale = 1, stretch = 1, alpha = 1;
    } now;

    Rect Rectangle() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }
  };
  struct Turn {
    std::string clip;
    bool loop;
    float from, speed;
  };
  void Read(const std::string& path);
  void Begin(Turn turn);
  void Next();
  void Reset();
  void Move(const KeyedClip& clip, float seconds);
  std::vector<Matrix> Places() const;  // of the parts as they are now, against the figure
  bool IsFar(const Rect& rect, const Matrix& from, const Matrix& to) const;

  std::vector<std::string> names;
  std::vector<Part> parts;     // in the same order
  std::vector<Matrix> places;  // theirs in the picture, which follows once they have visibly moved
  float pixels = 1e6f;         // that a unit was long when it was drawn last; until then any movement counts
  std::map<std::string, KeyedClip> clips;
  std::string playing;
  float reached = 0;  // in its seconds
  std::deque<Turn> queue;
  Tween clock;
};
