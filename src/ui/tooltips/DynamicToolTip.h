#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"

// A bubble that says something about another object and then goes by itself, or at a touch:
//   PaneDynamicPlacementManager::Instance()->PlaceGameObject<DynamicToolTip>()->ShowToolTip(button, text, {});
class DynamicToolTip : public Component {
 public:
  struct Look {
    bool above = false;                 // the object that it speaks of
    float displayDuration = 2;          // seconds
    Vec2 size;                          // 0: as in the template
    float pickPosY = 0;                 // of the pointer of a bubble below
    std::optional<Rect> viewport = {};  // the part of the view in which the bubble's middle stays, in fractions
    std::function<bool()> isTrue = {};  // once it is not, nobody needs the bubble any more
  };
  void ShowToolTip(SceneObject* target, const std::string& text, const Look& look);
  Action onDestroyAction;

  static void Describe(Members<DynamicToolTip>& m);

 private:
  struct Side {
    Ref<SceneObject> parent, box, pick;
    Ref<Text> text;
    static void Describe(Members<Side>& m);
  };
  void PlaceToolTip(SceneObject* target, const Side& side, const Look& look);
  Routine Speak(float seconds, std::function<bool()> isTrue);
  void FadeOut();
  void DestroyMe();

  Side top, bottom;
  Ref<CanvasGroup> group;
};
