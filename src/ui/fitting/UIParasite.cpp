/*
 * Start fetches one asset by bundle and name and puts it into the Text or RawImage on the same
 * object. Setup has to come before Start, because the component is gone afterwards.
 */
#include "ui/fitting/UIParasite.h"

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "net/ResourceLoader.h"

void UIParasite::Setup(UIType uiToOverride, std::string bundle, std::string asset) {
  toOverride = uiToOverride;
  bundleName = std::move(bundle);
  assetName = std::move(asset);
}

void UIParasite::Start() {
  RawImage* image = object->Get<RawImage>();
  Text* text = object->Get<Text>();
  if (toOverride == UIType::Font) {
    if (text) text->font = ResourceLoader::GetFontFromBundle(bundleName, assetName);
  } else if (image) {
    // Sprite and Texture take the same path; only Font is told apart.
    image->Show(ResourceLoader::GetSpriteFromBundle(bundleName, assetName));
  }
  SceneObject::Destroy(this);
}

void UIParasite::Describe(Members<UIParasite>& m) {
  m.field("toOverride", &UIParasite::toOverride)
      .field("bundleName", &UIParasite::bundleName)
      .field("assetName", &UIParasite::assetName);
}
REGISTER(UIParasite, Component);
