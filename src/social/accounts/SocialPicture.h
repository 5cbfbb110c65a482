#pragma once

#include "engine/interface/Image.h"

// Somebody's photo, which takes the place of their avatar as soon as it is there.
class SocialPicture : public Component {
 public:
  static void LayOver(Image& avatar, const std::string& socialId);  // empty: the avatar alone

 private:
  void Load(const std::string& socialId);
  void OnPicture(const std::string& fileName, const Picture& picture);

  std::string shown;
  Ref<RawImage> photo;
};
