#include "services/adverts/AdSegmentation.h"

#include "core/app/App.h"
#include "device/AdjustPlugin.h"
#include "player/Player.h"

const std::string& AdSegmentation::Segment() {
  std::string& segment = App::Player().Properties().adsSegment;
  if (segment.empty()) segment = "mediumval";
  return segment;
}

Json AdSegmentation::GetSegementedConfig(const std::string& key, const Json& knobs) {
  const Json& own = knobs[key + "_segment"][Segment().substr(0, 1)];
  return own.IsNull() ? knobs[key] : own;
}

void AdSegmentation::ConsumeAdjustData() {
  const std::string& campaign = AdjustPlugin::attribution.campaign;
  if (campaign.empty()) return;
  std::string segment;
  int named = 0;
  for (const char* each : {"highval", "lowval", "mediumval"}) {
    if (campaign.find(each) == campaign.npos) continue;
    segment = each;
    named++;
  }
  if (named > 1) Log::Error("[AdSegementation] Tag conflicts on campaign name: " + campaign);
  PlayerProperties& properties = App::Player().Properties();
  properties.adsSegment = named == 1 ? segment : "mediumval";
  properties.Save();
}
