#pragma once

#include <string>

class Json;

// Players are of high, medium or low value to those who advertise; tuning values may differ for each.
class AdSegmentation {
 public:
  static const std::string& Segment();

  // {"fh_l": 22, "fh_l_segment": {"h": 30}} gives players of the segment "highval" 30 and all others 22.
  static Json GetSegementedConfig(const std::string& key, const Json& knobs);

  static void ConsumeAdjustData();  // the campaign that has brought the player may name the segment
};
