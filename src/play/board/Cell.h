#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/motion/Animator.h"

// One letter box of an answer. Its letter is paper as long as the word is hidden, and gold once it is found.
class Cell : public Component {
 public:
  std::string letter;
  bool isShown = false;  // true from the moment on in which the letter was revealed, though it may still be flying
  bool isStarred = false;
  Ref<CanvasGroup> cellCanvasGroup;
  Action cellClickedAction;  // what a tap on the hidden cell does besides; features set their own

  SceneObject* GetLetter() const { return letterGroup.get(); }  // active while the letter can be seen
  void SetScale(float scale);                                   // of the letter, when nothing moves it

  void SetAndShowText();
  void ShowHint();
  // The letter flies here from another object's place; on its way it lies below `holder`.
  void Animate(SceneObject& from, SceneObject* holder);
  void AnimateHint(SceneObject& from, SceneObject* holder);  // the same, slower, for a letter that was not spelled
  void ShowFound();                                          // its whole word is found
  void ShowExists();                                         // as is known already
  void Cheer(float delay);                                   // the level is won
  void ShowStarred();
  void HideStarred();
  void SetNewBackgroundAndColor(Color color);  // which stays when the word is found
  void SetPickerHintSpriteSwap(bool interactable);

  void TryDisplayWord();
  void TryCellClickedAction() { cellClickedAction(); }

  static void Describe(Members<Cell>& m);

 private:
  void Created() override;
  void ShowLetter();
  void Fly(SceneObject& from, SceneObject* holder, float flight);
  void Land();
  void LiftCoin();

  Ref<Text> letterText;
  Ref<SceneObject> letterGroup, starredCoinGroup;
  std::string foundPicture, uncoloredBackground;
  Color foundColor;
  bool colored = false;
  Ref<Animator> animator;
  float finalLetterScale = 1;
};
