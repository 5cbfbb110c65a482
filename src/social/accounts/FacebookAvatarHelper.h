#pragma once

#include <map>
#include <memory>
#include <string>

#include "net/Downloads.h"

// The pictures that people show in the social network. What has come stays for the run.
class FacebookAvatarHelper {
 public:
  static std::string FileName(const std::string& socialId) { return "fbavatar_" + socialId; }
  static void RequestProfilePic(const std::string& socialId, const ImageRequest::Complete& onSuccess,
                                const Callback<>& onFailure = {});

 private:
  static inline std::map<std::string, std::shared_ptr<const ImageRequest>> imageRequestsByFbid;
};
