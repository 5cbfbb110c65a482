#include "minigames/emojimatch/EmojiMatchLevel.h"

#include <cmath>

#include "engine/values/AnyOf.h"
#include "engine/values/Strings.h"

EmojiMatchSets::EmojiMatchSets(const Json& pairData) {
  for (const Json& row : pairData.Items()) {
    std::vector<EmojiPair>& pairs = levelData.emplace_back();
    for (int i = 1; i <= row["Pairs"].AsInt(); i++) {
      std::string number = std::to_string(i);
      pairs.push_back({row["Phrase" + number].ToText(), Strings::Split(row["Emoji" + number].ToText(), ",")});
    }
  }
}

std::vector<EmojiPair> EmojiMatchSets::GetLevel() {
  usedData.push_back(TakeAnyOf(levelData));
  std::vector<EmojiPair> level = usedData.back();
  if (usedData.size() >= 100 || levelData.empty()) {
    levelData.push_back(std::move(usedData.front()));
    usedData.pop_front();
  }
  return level;
}

float EmojiMatchSets::GetLevelDuration(int level) { return 5 * std::pow(0.9981618f, static_cast<float>(level - 2)); }

void EmojiMatchSelection::Press(Place at) {
  began = under = at;
  dragging = false;
  if (at.index != none) selected[at.side] = at.index;
}

// Where the drag began stays selected. What lies on the other side is so while the finger is over it.
void EmojiMatchSelection::Drag(Place at) {
  dragging = true;
  if (at == under) return;
  if (under.index != none && under.side != began.side && selected[under.side] == under.index)
    selected[under.side] = none;
  under = at;
  if (at.index != none && began.index != none && at.side != began.side) selected[at.side] = at.index;
}

bool EmojiMatchSelection::Release() {
  if (!std::exchange(dragging, false)) return false;
  if (selected[Card] != none && selected[Phrase] != none) return true;
  Clear();
  return false;
}
