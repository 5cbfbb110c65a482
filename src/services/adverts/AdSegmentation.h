#pragma once

#include "core/app/App.h"
#include "engine/values/Json.h"
#include "player/Player.h"

// Players are of high, medium or low value to those who advertise; tuning values may differ for each.
class AdSegmentation {
 public:
  static const std::string& Segment() { return App::Player().Properties().adsSegment; }

  // {"fh_l": 22, "fh_l_segment": {"h": 30}} gives players of the segment "highval" 30 and all others 22.
  static Json GetSegementedConfig(const std::string& key, const Json& knobs) {
    const Json& own = knobs[key + "_segment"][Segment().substr(0, 1)];
    return own.IsNull() ? knobs[key] : own;
  }
};
