#pragma once

#include "engine/input/Pointer.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/shapes/Lines.h"
#include "play/wheel/TextPreview.h"
#include "titles/pastellio/ZMRLetterTile.h"

// The field of tiles. A word is swiped over neighbours, or tapped together and confirmed.
class ZMRUIGrid : public Component, public PressHandler, public DragHandler {
 public:
  static ZMRUIGrid* Instance();

  void LoadLevel(ZMRLevel& level);
  void EnableGrid();  // from now on it hears of fingers
  void Refresh();     // after a word: tiles that nobody needs go, one after the other
  void EndWord(bool checkAnswer);

  const std::vector<Ref<ZMRLetterTile>>& Tiles() const { return tiles; }
  std::vector<int> Find(const ZMRLevel::Path& way) const;
  int IsInRectofAnyTile(Vec2 screenPoint) const;  // -1 for none; removed ones take no touches

  // The word that is being spelled has changed.
  CallbackList<> onPathChanged;

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  static void Describe(Members<ZMRUIGrid>& m);

 protected:
  void Created() override;
  void SizeChanged() override;

 private:
  void Place();
  Routine RemoveTiles();
  bool MayFollow(int tile) const;
  void Append(int tile);
  void CutBack(size_t length);
  void ShowWord(bool useButtons);
  void DrawLine();

  Ref<SceneObject> tileType, centerPoint, submitButton, denyButton;
  Ref<CanvasGroup> canvasGroup;
  Ref<TextPreview> textPreview;
  Ref<Lines> lineRenderer;
  float largestCell = 210;

  ZMRLevel* level = nullptr;
  std::vector<Ref<ZMRLetterTile>> tiles;  // row by row
  std::vector<int> path;                  // of tiles, in the order in which they were chosen
  bool isDragging = false, beganPath = false;
};
