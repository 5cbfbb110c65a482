#include "titles/pastellio/ZMRLevelProgress.h"

#include "core/app/App.h"
#include "engine/values/Json.h"
#include "player/Player.h"

namespace {
constexpr const char* key = "zmr_level_status";

Json Texts(const std::vector<std::string>& texts) { return Json::Array({texts.begin(), texts.end()}); }

void Append(const Json& list, std::vector<std::string>& texts) {
  for (const Json& item : list.Items()) texts.push_back(item.ToText());
}
}  // namespace

std::string ZMRTrackingLevelComplete::ToString() const {
  return Json::Object(
             {{"hints_used", hintsUsed}, {"extra_words_found", extraWordsFound}, {"trial_hints_used", trialHintsUsed}})
      .Write();
}

void ZMRTrackingLevelComplete::Load(const Json& saved) {
  hintsUsed = saved["hints_used"].AsInt(hintsUsed);
  extraWordsFound = saved["extra_words_found"].AsInt(extraWordsFound);
  trialHintsUsed = saved["trial_hints_used"].AsInt(trialHintsUsed);
}

void ZMRLevelProgress::Load() {
  if (!Store::Has(key)) return;
  Json saved;
  Json::Parse(Store::GetText(key), saved);
  if (saved["player_level"].AsInt() != App::Player().level || saved["level_code"].AsText() != levelCode)
    return Delete();
  Append(saved["grid_tiles"], gridTiles);
  Append(saved["word_region_letters"], wordRegionLetters);
  Json tracking;
  Json::Parse(saved["tracking_level_complete"].AsText(), tracking);
  trackingLevelComplete.Load(tracking);
}

void ZMRLevelProgress::Save() {
  Store::SetText(key, Json::Object({{"grid_tiles", Texts(gridTiles)},
                                    {"word_region_letters", Texts(wordRegionLetters)},
                                    {"player_level", App::Player().level},
                                    {"level_code", levelCode},
                                    {"tracking_level_complete", trackingLevelComplete.ToString()}})
                          .Write());
}

void ZMRLevelProgress::Delete() { DeleteKey(key); }
