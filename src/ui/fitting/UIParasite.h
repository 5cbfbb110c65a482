#pragma once

#include "engine/objects/Component.h"

// Shows something from a downloaded bundle in place of what the picture or text beside it came with, and is gone then.
class UIParasite : public Component {
 public:
  enum class UIType { Sprite, Texture, Font };

  void Setup(UIType uiToOverride, std::string bundle, std::string asset);
  static void Describe(Members<UIParasite>& m);

 private:
  void Start() override;

  UIType toOverride = UIType::Sprite;
  std::string bundleName, assetName;
};

inline auto Names(UIParasite::UIType) {
  using Type = UIParasite::UIType;
  return std::to_array<std::pair<std::string_view, Type>>(
      {{"Sprite", Type::Sprite}, {"Texture", Type::Texture}, {"Font", Type::Font}});
}
