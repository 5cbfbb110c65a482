#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/shapes/Lines.h"
#include "engine/objects/SceneObject.h"
#include "social/leagues/LeaguesDataController.h"

// The way up the hill, and on it each club's emblem on a pole: the last one at the foot, the leading one on top. With
// new points they wander.
class LeaguesUI_RaceTrack : public Component {
 public:
  void Show(const LeaguesDataController::Guilds& clubs, int own);  // the leading club first

  static void Describe(Members<LeaguesUI_RaceTrack>& m);

 private:
  struct Racer {
    int club = 0;
    Ref<SceneObject> object, emblem, pole;
    float way = 0, height = 0;  // where it is
    float toWay = 0, toHeight = 0;
  };
  void Update() override;
  static void Place(const Racer& racer);
  Racer& Of(int club, bool isOwn);

  void Mark(Lines& zone, float from, float to);

  Ref<SceneObject> clubRacer, myClubRacer;
  Ref<Lines> greenZone, redZone;  // who is there moves up or down
  std::vector<Racer> racers;
};
