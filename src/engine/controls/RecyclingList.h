#pragma once

#include "engine/controls/ScrollView.h"

// A long list that makes no more cells than can be seen at once. It stands beside a vertical ScrollView and fills its
// content. Whenever a cell comes to show another entry, its operation "ScrollCellIndex" is told the entry's index.
class RecyclingList : public Component {
 public:
  Ref<SceneObject> cell;  // what the cells are copies of: an inactive object, or a template
  int count = 0;          // of entries; Refill takes it up
  int columns = 1;
  Vec2 spacing;
  float before = 0, after = 0;  // room at the top and at the bottom

  // Hands every cell its index anew and brings the row of entry `first` to the top, as far as the list reaches.
  void Refill(int first = 0);
  // The same where the list stands.
  void Refresh();

  SceneObject* CellOf(int index) const;  // none while that entry is out of sight

  static void Describe(Members<RecyclingList>& m);

 protected:
  void LateUpdate() override;

 private:
  ScrollView* View() const { return object->Get<ScrollView>(); }
  float RowHeight() const { return cell->transform.SizeDelta().y + spacing.y; }
  void Resize();
  void Arrange();
  void Bind(SceneObject* used, int index);
  SceneObject* TakeCell();

  std::map<int, Ref<SceneObject>> cells;  // by index
  std::vector<Ref<SceneObject>> spare;
  unsigned seenChanges = 0;
};
