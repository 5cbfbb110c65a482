#include "minigames/words/CategoryHistory.h"

#include <algorithm>

#include "engine/storage/Store.h"
#include "engine/values/AnyOf.h"

CategoryHistory::CategoryHistory(std::string storeKey) : storeKey(std::move(storeKey)) {
  if (!this->storeKey.empty()) used = Store::GetTexts(this->storeKey);
}

std::string CategoryHistory::Draw(const std::vector<std::string>& fitting) {
  if (fitting.empty()) return "";
  std::vector<std::string> fresh;
  for (const std::string& each : fitting)
    if (std::ranges::count(used, each) == 0) fresh.push_back(each);
  std::string drawn;
  if (!fresh.empty())
    drawn = AnyOf(fresh);
  else
    drawn = *std::ranges::find_if(used, [&](const std::string& each) { return std::ranges::count(fitting, each) > 0; });
  std::erase(used, drawn);
  used.push_back(drawn);
  if (used.size() > most) used.erase(used.begin(), used.end() - most);
  if (!storeKey.empty()) Store::SetTexts(storeKey, used);
  return drawn;
}
