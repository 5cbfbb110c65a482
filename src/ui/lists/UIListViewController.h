#pragma once

#include "engine/objects/SceneObject.h"

// A list whose rows are made and filled one a frame, so that a long one never holds up the game. A list of a kind says
// what its rows look like and what stands in them.
class UIListViewController : public Component {
 public:
  Callback<bool> onToggleLoadingUI;  // rows are under way
  Action onFinishedUIUpdate;         // rows were added
  Action onFinishedUISetup;          // those that were there have been filled anew

  static void Describe(Members<UIListViewController>& m);

 protected:
  virtual SceneObject* GetMemberItemPrefab() = 0;
  virtual void SetupGridItem(int index) = 0;  // also of rows beyond the total, which it hides

  void UpdateMembersGrid();
  void StopCoroutines();
  void Disabled() override;

  int currTotal = 0;  // how many rows there shall be
  Ref<SceneObject> gridRoot;
  std::vector<Ref<SceneObject>> memberGridItems;

 private:
  Routine Create();
  Routine Populate();

  std::optional<Routine> creating, populating;
};
