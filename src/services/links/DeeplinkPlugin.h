#pragma once

// The device's side of deep links.
class DeeplinkPlugin {
 public:
  static void SendDeferredLinkToAdjust() {}
};
