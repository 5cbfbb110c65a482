/*
 * Turns the server's JSON values into typed ones and hands them to the knobs. Each knob enters
 * itself in a shared list when constructed; ReadAll walks that list, looks up each path in the
 * section and lets the knob parse what it finds.
 */
#include "economy/Knob.h"

#include <vector>

#include "engine/log/Log.h"
#include "engine/values/Strings.h"

bool KnobValue::Parse(const Json& value, int& number) { return Strings::Parse(value.ToText(), number); }
bool KnobValue::Parse(const Json& value, Decimal& number) { return Decimal::Parse(value.ToText(), number); }
bool KnobValue::Parse(const Json& value, float& number) {
  // Commas are dropped as thousands separators: "1,250.5" is read as 1250.5.
  return Strings::Parse(Strings::Replace(value.ToText(), ",", ""), number);
}
bool KnobValue::Parse(const Json& value, bool& yes) {
  std::string text = Strings::Lower(Strings::Trim(value.ToText()));
  // Case and outer blanks do not matter, but "1" or "yes" is refused and leaves `yes` as it was.
  if (text == "true" || text == "false") return yes = text == "true", true;
  return false;
}
bool KnobValue::Parse(const Json& value, std::string& text) { return text = value.ToText(), true; }

const Json& KnobValue::Find(const Json& section, std::string_view path) {
  size_t end = path.find('/');
  const Json& value = section[path.substr(0, end)];
  return end == path.npos ? value : Find(value, path.substr(end + 1));
}

namespace {
std::vector<std::pair<const char*, AnyKnob*>>& All() {
  static std::vector<std::pair<const char*, AnyKnob*>> all;  // filled while static objects are made
  return all;
}
}  // namespace

// Both pointers are kept as they are, so the path's text and the knob must outlive every ReadAll.
AnyKnob::AnyKnob(const char* path) { All().emplace_back(path, this); }

void AnyKnob::ReadAll(const Json& section) {
  for (auto& [path, knob] : All()) {
    const Json& told = KnobValue::Find(section, path);
    // A path that the section leaves out is no error: the knob keeps its value without a warning.
    if (!told.IsNull() && !knob->Take(told)) Log::Warning("refused the tuning value " + std::string(path));
  }
}
