#pragma once

#include "engine/interface/Image.h"
#include "ui/covers/SceneCover.h"

// A cover made of the image beside it, for scenes without a ScreenFaderV2.
class ScreenFader : public SceneCover {
 public:
  static ScreenFader* Instance();

 private:
  void Created() override;
  float Opacity() const override { return image ? image->color->a : 0; }
  void SetOpacity(float value) override;
  void SetBlocking(bool value) override;

  Ref<Image> image;
};
