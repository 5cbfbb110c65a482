#pragma once

#include "engine/objects/Component.h"

// Replaces the picture or font beside it with one from a downloaded bundle, then removes itself.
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
