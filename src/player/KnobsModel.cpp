#include "player/KnobsModel.h"

#include "engine/storage/Store.h"

Json KnobsModel::GetDynamicKnob(std::string_view section) {
  Json value;
  std::string own = served + std::string(section);
  Json::Parse(Store::GetText(Store::Has(own) ? own : std::string(section)), value);
  return value;
}

Json KnobsModel::GetSection(std::string_view name) const {
  Json stored = GetDynamicKnob(name);
  return stored.IsNull() ? defaults[name] : stored;
}

Json KnobsModel::GetObject(std::string_view name) const {
  Json section = GetSection(name);
  return section.IsObject() ? section : nullptr;
}

bool KnobsModel::IsFeatureEnabled(std::string_view section) const {
  return JsonDictionary(defaults[section]).GetBool("enabled");
}
