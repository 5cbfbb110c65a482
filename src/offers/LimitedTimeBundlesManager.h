#pragma once

#include "engine/values/Json.h"

// Bundles that are sold for a few days.
class LimitedTimeBundlesManager {
 public:
  static bool HaveBundlesToShow() { return false; }
  static bool ShouldShowBundlesPopup() { return false; }
  static void DigestBundleKnobs(const Json& /*bundles*/) {}
};
