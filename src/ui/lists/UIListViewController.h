#pragma once

#include "engine/objects/SceneObject.h"

// A list that creates and fills one row per frame, so that a long one never stalls the game. Derived classes provide
// the row's template and contents.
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
