#pragma once

#include "economy/store/StoreEntry.h"
#include "engine/interface/Text.h"

// A block of the store: what it is called, and below that what it holds.
class GameStoreCategory : public Component {
 public:
  void Setup(StoreBlock block);
  SceneObject* PackageContents() const { return contents.get(); }
  void HideIfEmpty();

  static void Describe(Members<GameStoreCategory>& m);

 private:
  Ref<Text> title;
  Ref<SceneObject> contents;
};
