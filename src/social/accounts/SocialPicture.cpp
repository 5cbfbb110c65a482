#include "social/accounts/SocialPicture.h"

#include <cmath>

#include "engine/objects/Templates.h"
#include "social/accounts/FacebookAvatarHelper.h"

namespace {
constexpr int least = 256;  // dots; a smaller one would look blurred

// Where the avatars' drawings have their round window, in parts of their width.
constexpr float middleX = 0.5f, middleY = 0.49f, radius = 0.445f;

// Cuts a photo to that window.
Picture Framed(const Picture& photo) {
  const int side = std::min(photo.width, photo.height);
  const float whole = static_cast<float>(side) / (2 * radius);
  Bitmap framed(static_cast<int>(whole), static_cast<int>(whole), 0);
  const float left = whole * (middleX - radius), top = whole * (middleY - radius), half = static_cast<float>(side) / 2;
  for (int y = 0; y < side; y++)
    for (int x = 0; x < side; x++) {
      const float away = std::hypot(static_cast<float>(x) + 0.5f - half, static_cast<float>(y) + 0.5f - half);
      const auto covered = static_cast<uint32_t>(256 * std::clamp(half - away + 0.5f, 0.f, 1.f));
      if (covered == 0) continue;
      const uint32_t dot = photo.bitmap->At(photo.x + x, photo.y + y);
      const uint32_t outer = (dot >> 8 & 0xff00ff) * covered & 0xff00ff00, inner = (dot & 0xff00ff) * covered >> 8;
      framed.Row(static_cast<int>(top) + y)[static_cast<int>(left) + x] = outer | (inner & 0xff00ff);
    }
  return Picture(std::move(framed));
}
}  // namespace

void SocialPicture::LayOver(Image& avatar, const std::string& socialId) {
  auto* picture = avatar.object->Get<SocialPicture>();
  if (!picture && socialId.empty()) return;
  (picture ? picture : avatar.object->Add<SocialPicture>())->Load(socialId);
}

void SocialPicture::Load(const std::string& socialId) {
  if (shown == socialId) return;
  shown = socialId;
  if (photo) photo->object->SetActive(false);
  if (shown.empty()) return;
  auto askAgain = [this, socialId] {  // at the next look
    if (shown == socialId) shown.clear();
  };
  FacebookAvatarHelper::RequestProfilePic(shown, {this, &SocialPicture::OnPicture}, {this, askAgain});
}

// The place may be somebody else's by now.
void SocialPicture::OnPicture(const std::string& fileName, const Picture& picture) {
  if (shown.empty() || fileName != FacebookAvatarHelper::FileName(shown)) return;
  if (picture.width < least || picture.height < least) return;
  if (!photo) photo = Templates::Load("ui/social/Photo")->Instantiate(object)->Get<RawImage>();
  photo->Show(Framed(picture));
  photo->object->SetActive(true);
}

REGISTER(SocialPicture, Component);
