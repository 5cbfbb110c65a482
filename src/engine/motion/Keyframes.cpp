#include "engine/motion/Keyframes.h"

#include <algorithm>

#include "engine/log/Log.h"
#include "engine/motion/EaseNames.h"
#include "engine/values/EnumNames.h"

namespace {
Ease Named(const std::string& name) {
  if (auto found = EnumNames::Find<Ease>(name)) return *found;
  Log::Warning("No easing is called " + name);
  return Ease::Linear;
}
}  // namespace

Keyframes::Keyframes(const Json& list) {
  for (const Json& item : list.Items()) {
    Key key{item[size_t{0}].AsFloat(), {}, Ease::QuadInOut};
    for (size_t i = 1; i < item.Count(); i++) {
      if (item[i].IsText())
        key.ease = Named(item[i].AsText());
      else if (i <= key.value.size())
        key.value[i - 1] = item[i].IsNumber() ? item[i].AsFloat() : item[i].AsBool();
    }
    keys.push_back(key);
  }
  std::ranges::stable_sort(keys, {}, &Key::time);
}

size_t Keyframes::After(float seconds) const {
  return size_t(std::ranges::upper_bound(keys, seconds, {}, &Key::time) - keys.begin());
}

Keyframes::Value Keyframes::At(float seconds) const {
  size_t next = After(seconds);
  if (next == 0 || next == keys.size()) return Reached(seconds);
  const Key &from = keys[next - 1], &to = keys[next];
  float part = Eased(to.ease, (seconds - from.time) / (to.time - from.time));
  Value value;
  for (size_t i = 0; i < value.size(); i++) value[i] = from.value[i] + (to.value[i] - from.value[i]) * part;
  return value;
}

Keyframes::Value Keyframes::Reached(float seconds) const {
  if (keys.empty()) return {};
  return keys[std::max<size_t>(After(seconds), 1) - 1].value;
}

KeyedClip::KeyedClip(const Json& json) : seconds(json["seconds"].AsFloat()), loop(json["loop"].AsBool()) {
  for (auto& [target, properties] : json["keys"].Members())
    for (auto& [property, list] : properties.Members()) tracks.push_back({target, property, Keyframes(list)});
}
