#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"

// The word that is being spelled, above the wheel. Its colour tells what the board thinks of it.
class TextPreview : public Component {
 public:
  static TextPreview* Instance();

  std::vector<std::string> tileStrings;  // the wheel's letters, slot by slot
  Ref<Text> text;

  void SetIndexes(const std::vector<int>& slots);
  void SetActive(bool isActive);
  std::string GetText() const { return text->text; }
  void SetText(const std::string& value);
  void ClearText() { SetText(""); }

  void SetAnswerColor() { Show(answer); }
  void SetValidColor() { Show(valid); }
  void SetWrongColor();
  void SetExistColor();
  void SetDefaultColor() { Show(normal); }

  void FadeIn();
  void FadeOut();
  float Alpha() const { return canvasGroup->alpha; }
  bool IsInvisibleOrFading() const { return isFading || canvasGroup->alpha == 0.f; }

  static void Describe(Members<TextPreview>& m);

 protected:
  void Created() override;
  void Start() override;

 private:
  // What the pill looks like after a verdict.
  struct Look {
    Color color;
    std::string sprite;
    Color letters;
    std::string mark;  // beside the word, for whom green and red are the same
    static void Describe(Members<Look>& m) {
      m.field("color", &Look::color)
          .field("sprite", &Look::sprite)
          .field("letters", &Look::letters)
          .field("mark", &Look::mark);
    }
  };
  void Show(const Look& look);
  void Shake(Vec2 strength);
  void OnFadedOut();
  void OnLevelComplete();

  Ref<SceneObject> content;
  Ref<CanvasGroup> canvasGroup;
  Ref<Image> background, mark;
  float extraBackgroundWidth = 50;
  bool useColors = false, useSprites = true;
  Look answer, valid, wrong, exist, normal;
  bool isFading = false;
};
