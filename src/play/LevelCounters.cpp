/*
 * Stores the counters of a level as a list of texts and reads them back, so that a level left
 * halfway goes on with them. Save turns each field into text by Write, and Load returns it by
 * Read. Both walk the fields through Each, and position alone tells the texts apart, so its order
 * is part of the stored format.
 */
#include "play/LevelCounters.h"

#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/PlayingLevel.h"

namespace {
// A level left halfway goes on later, and others are played meanwhile.
std::string CountersKey() {
  return PlayingLevel::InCategoryPack() ? "level_tracking_" + std::to_string(CategoryPacksManager::CurrentPackId())
                                        : "level_tracking";
}

std::string Write(int value) { return std::to_string(value); }
std::string Write(bool value) { return value ? "True" : "False"; }
std::string Write(const std::string& value) { return value; }

// Text that is not a number reads as 0.
void Read(const std::string& text, int& value) {
  if (!Strings::Parse(text, value)) value = 0;
}
void Read(const std::string& text, bool& value) { value = text == "True"; }
void Read(const std::string& text, std::string& value) { value = text; }

// In the order in which they are stored.
template <class Counters, class Visit>
void Each(Counters& counters, Visit visit) {
  // The binding has to name as many fields as the struct has, in its order. A new field belongs at
  // the end, as one in the middle would shift what is already stored.
  auto& [hints, extra, words, shuffles, freeHint, picker, mega, trial, struggle, struggleProvided] = counters;
  auto all = [&](auto&... value) { (visit(value), ...); };
  all(hints, extra, words, shuffles, freeHint, picker, mega, trial, struggle, struggleProvided);
}
}  // namespace

void LevelCounters::Save() const {
  std::vector<std::string> texts;
  Each(*this, [&](auto& value) { texts.push_back(Write(value)); });
  Store::SetTexts(CountersKey(), texts);
}

void LevelCounters::Load() {
  const std::string key = CountersKey();
  auto texts = Store::GetTexts(key);
  if (texts.empty() && EncryptedStore::Has(key)) {
    // Earlier versions kept them there.
    texts = EncryptedStore::GetTexts(key);
    EncryptedStore::Delete(key);
  }
  // Fewer than four texts change nothing. A list of five fills hints to freeHint and leaves the
  // later fields as they were.
  if (texts.size() < 4) return;
  size_t at = 0;
  Each(*this, [&](auto& value) {
    if (at < texts.size()) Read(texts[at++], value);
  });
}

void LevelCounters::Clear() {
  Store::Delete(CountersKey());
  EncryptedStore::Delete(CountersKey());
}
