#include "social/accounts/FacebookAvatarHelper.h"

#include "core/app/App.h"
#include "device/Accounts.h"
#include "net/JsonApiRequester.h"

// One that failed is asked for again.
void FacebookAvatarHelper::RequestProfilePic(const std::string& socialId, const ImageRequest::Complete& onSuccess,
                                             const Callback<>& onFailure) {
  std::shared_ptr<const ImageRequest>& known = imageRequestsByFbid[socialId];
  if (known && known->completed && known->picture) return onSuccess(FileName(socialId), known->picture);
  const std::string address = SocialNetwork::PictureAddress(socialId, App::ApiRequester().ServerURL());
  auto request = ImageRequest::Start(address, FileName(socialId), onSuccess, onFailure, {.save = false});
  if (!known || known->completed) known = request;
}
