#pragma once

#include "daily/challenge/ZooTilePool.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/widgets/ExtraProgress.h"

// An animal: in colours once it is won, and then it has something to tell.
class WGDailyChallengeZooTile : public Component {
 public:
  void Setup(const ZooTile* tile, bool unlocked);
  Callback<const ZooTile&> onClicked;

  static void Describe(Members<WGDailyChallengeZooTile>& m);

 private:
  void Created() override;

  const ZooTile* tile = nullptr;
  Ref<Text> animalName;
  Ref<Image> animal;
};

// How far it is to the next animals, and those that the player has.
class DailyChallengeZooTileAreaUI : public Component {
 public:
  void SetupZooTiles();

  static void Describe(Members<DailyChallengeZooTileAreaUI>& m);

 private:
  struct Goal {
    Ref<SceneObject> group;
    Ref<WGDailyChallengeZooTile> tile;
    Ref<Text> stars;
    Ref<ExtraProgress> bar;
    void Show(const ZooTile* next, int won, int required) const;
    static void Describe(Members<Goal>& m);
  };
  Routine ShowFunFact(const ZooTile& tile);
  void OnTileClicked(const ZooTile& tile);
  void HideFunFact();

  Goal month, lifetime;
  Ref<SceneObject> tilesGallery, zooTile, funFact;
  Ref<Image> animalIcon;
  Ref<Text> funFactText;
};
