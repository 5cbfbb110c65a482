#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/motion/Particles.h"
#include "events/puzzle/PuzzleCollectionHandler.h"

// The piece of the picture on the board: a scrap of paper that lies on the first hidden cell of a row. Whoever spells
// that row's word has it; with every other word it hops on to the next hidden cell, and is lost behind the last one.
class PuzzleCollectionUIController : public MonoSingleton<PuzzleCollectionUIController> {
 public:
  void UpdatePuzzleCollectionUI(PuzzleCollectionHandler& event);  // the level's piece, as it was left, or a new one
  static int GetPuzzleWordIndex();                                // of its row; -1 for none
  static void ResetUIProgress();

  static void Describe(Members<PuzzleCollectionUIController>& m);

 private:
  void Update() override;
  static LineWord* Row();
  LineWord* ChooseRow() const;
  void ShowPuzzlePiece(LineWord& row);
  void ShowTooltip();
  void Settle(const LineWord& row);  // coins make room for it

  void OnValidWordSubmitted(std::string word, bool isExtra);
  void OnWordHinted(std::string word, bool) { OnValidWordSubmitted(word, false); }
  void OnWordFound(std::string word);
  bool IsOver();
  void MoveOn(LineWord& row);
  void Lose(const LineWord& row);
  void CatchUp(SceneObject* pet);
  void Fly();
  void Land();
  void Remove();

  Ref<SceneObject> piecePattern, markPattern;  // to copy
  Ref<Particles> glow;
  Ref<PuzzleCollectionHandler> event;
  Ref<SceneObject> piece, mark;  // the mark shows whose word brings the piece
};
