#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/values/Json.h"

struct EmojiPair {
  std::string phrase;
  std::vector<std::string> emojis;  // by the words that name them
};

// The sets of pictures and sayings, in no order. One comes back after 99 others at the earliest.
class EmojiMatchSets {
 public:
  explicit EmojiMatchSets(const Json& pairData);
  std::vector<EmojiPair> GetLevel();

  // Seconds for a board: five at first, half as many at level 380.
  static float GetLevelDuration(int level);

 private:
  std::vector<std::vector<EmojiPair>> levelData;
  std::deque<std::vector<EmojiPair>> usedData;  // the last one last
};

// What a finger selects: by a press, and on its way to the other side. Only a drag ties the two together.
class EmojiMatchSelection {
 public:
  static constexpr int none = -1;
  enum Side { Card, Phrase };
  struct Place {
    Side side = Card;
    int index = none;
    bool operator==(const Place&) const = default;
  };

  void Press(Place at);
  void Drag(Place at);
  bool Release();  // whether an answer is given; otherwise a drag lets go of everything
  void Clear() { selected[Card] = selected[Phrase] = none; }

  int Selected(Side side) const { return selected[side]; }

 private:
  int selected[2] = {none, none};
  Place began, under;
  bool dragging = false;
};
