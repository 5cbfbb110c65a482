#pragma once

#include "engine/interface/shapes/Lines.h"
#include "engine/motion/Particles.h"
#include "play/wheel/TextPreview.h"

// Sparks over the letters of a word that was found.
class LineDrawerParticles : public Component {
 public:
  void Play(const std::vector<Vec3>& positions) { PlayInSequence(positions); }
  Routine PlayInSequence(std::vector<Vec3> positions);  // a letter a frame
};

// Makes a word of the letters that the finger visits, and draws the line between them.
class LineDrawer : public Component {
 public:
  static LineDrawer* Instance();

  std::vector<bool> allowedPositions;  // the wheel's slots that may be used; empty: none
  std::vector<int> currentIndexes;     // the slots chosen so far, in their order

  Ref<TextPreview> textPreview;
  Ref<Lines> lineRenderer;

  // Points are those of the screen.
  void BeginDrag();
  void DoDrag(Vec2 mousePos);
  void DoPointerDown(Vec2 mousePos);
  void EndDrag(bool checkAnswer);

  bool IsDragging() const { return isDragging; }
  bool MayUse(int slot) const;
  void OnWordFound();
  void MakeParticles();

  static void Describe(Members<LineDrawer>& m);

 protected:
  void Created() override;
  void Start() override;

 private:
  int TouchedSlot();  // -1 for none that may be used
  void Append(int slot);
  void RemoveLast();
  void ShowWord();
  std::vector<Vec3> LetterPositions() const;
  void DrawLine(bool toFinger);
  void ClearLine();
  void OnEnableAllLetters();

  Ref<LineDrawerParticles> lineDrawerParticles;
  Vec2 mousePoint;
  bool isDragging = false;
};

// A smooth line through the points.
std::vector<Vec3> SmoothLine(const std::vector<Vec3>& through);
