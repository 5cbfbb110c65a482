/*
 * Shortens the answers of a level by moving some of them to its extra words. Plurals go first if
 * asked for, then all three-lettered words when there are few enough, and random draws that favour
 * short words make up the rest. These steps spare the main word. Last, rare words are taken out of
 * the answers without becoming extra words.
 */
#include "core/RandomSet.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "levels/GameLevel.h"

namespace {
using Words = std::vector<std::string>;

// The answers of a level while some of them become extra words.
struct Removal {
  const std::string mainWord;
  Words answers, extra;

  // Later answers move up by one, so indices found before are stale. Loops that call this run from
  // the end or search anew.
  void Move(size_t index) {
    extra.push_back(std::move(answers[index]));
    answers.erase(answers.begin() + static_cast<ptrdiff_t>(index));
  }

  std::vector<size_t> OfLength(size_t length) const {
    std::vector<size_t> found;
    for (size_t i = 0; i < answers.size(); i++)
      if (answers[i].size() == length) found.push_back(i);
    return found;
  }

  // BOXES is cut to BOX and CATS to CAT, and another answer that starts with the stem is enough:
  // CATTLE makes CATS a plural. A plural whose singular is not among the answers stays.
  bool IsPlural(size_t index) const {
    std::string_view stem = answers[index];
    if (stem == mainWord || !stem.ends_with('S')) return false;
    stem.remove_suffix(1);
    if (stem.ends_with('E')) stem.remove_suffix(1);
    for (size_t i = 0; i < answers.size(); i++)
      if (i != index && answers[i].starts_with(stem)) return true;
    return false;
  }

  void MovePlurals() {
    for (size_t i = answers.size(); i-- > 0;)
      if (IsPlural(i)) Move(i);
  }

  void MoveThreeLettered(int& count) {
    for (size_t i = answers.size(); i-- > 0;)
      if (answers[i].size() == 3 && answers[i] != mainWord) Move(i), count--;
  }

  // The shorter a word, the sooner it goes, but the last one of its length stays as long as there are others.
  void MoveDrawn(int count, bool withThreeLettered) {
    std::map<int, int> tally;
    for (const std::string& word : answers) tally[static_cast<int>(word.size())]++;
    if (!withThreeLettered) tally.erase(3);
    RandomSet lengths;
    lengths.replacement = true;
    // The weights run from 64 for two letters down to 2 for seven, halving each time. Longer words
    // are never drawn.
    for (int length = 2, weight = 64; length <= 7; length++, weight /= 2)
      if (tally.contains(length)) lengths.Add(length, weight);
    if (!lengths.Count()) return;

    // Both loops are bounded because a draw can fail: it may hit the main word, or a length that
    // has run out.
    for (int tries = 100; tries > 0 && count > 0; tries--) {
      int length = lengths.Roll();
      // Rolls again while the length has one word left. After 100 rolls it is taken all the same,
      // as there may be no other length.
      for (int draws = 100; draws > 0 && tally[length] == 1; draws--) length = lengths.Roll();
      auto candidates = OfLength(static_cast<size_t>(length));
      if (candidates.empty()) continue;
      size_t index = candidates[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(candidates.size())))];
      if (answers[index] == mainWord) continue;
      Move(index);
      tally[length]--;
      count--;
    }
  }
};
}  // namespace

void GameLevel::WordRemoval(int maxCount, int removePercent, bool removePlurals, const Words& rareWords) {
  Removal words{MainWord(), Strings::Split(answers, "|", false), Strings::Split(extraWords, "|", false)};
  if (removePlurals) words.MovePlurals();

  int size = static_cast<int>(words.answers.size());
  // The larger of the share and the excess counts. With 14 answers, 20 percent and a maximum of 10
  // it is max(2, 4) = 4. Plurals already moved are not part of the 14.
  int count = std::max(size * removePercent / 100, size - maxCount);
  int threeLettered = static_cast<int>(words.OfLength(3).size());
  // Three three-lettered words against a count of 4 all go and leave one to draw. Four of them
  // would not be purged, but take part in the draw.
  bool purge = threeLettered > 0 && threeLettered < count;
  if (purge) words.MoveThreeLettered(count);
  words.MoveDrawn(count, !purge);

  std::erase_if(words.answers, [&](const std::string& word) { return std::ranges::count(rareWords, word) > 0; });
  answers = Strings::Join(words.answers, "|");
  extraWords = Strings::Join(words.extra, "|");
}
