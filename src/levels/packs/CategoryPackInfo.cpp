/*
 * Holds the catalogue of packs in one table, built on the first call of All and shared by
 * everyone. Find hands out pointers into that table, so a window set through SetTimeLimited is
 * seen by all later callers and lasts as long as the program runs. IsAvailable checks the window
 * against the current time; a pack without a limit is available at any time.
 */
#include "levels/packs/CategoryPackInfo.h"

#include <algorithm>

#include "core/time/DateTimeCheat.h"

namespace {
// Splits a code of the form 0xRRGGBB into parts from 0 to 1. 0xD9783F gives 217, 120 and 63 out of
// 255, or about 0.85, 0.47 and 0.25. The shift binds tighter than the mask.
constexpr Color Rgb(int code) {
  auto part = [code](int shift) { return static_cast<float>(code >> shift & 255) / 255; };
  return {part(16), part(8), part(0)};
}
}  // namespace

std::vector<CategoryPackInfo>& CategoryPackInfo::All() {
  // Themes with several packs share one phrase, so their titles differ only by the suffix.
  constexpr Phrase animals = Phrase{"pack_animals", "ANIMALS"}, adjectives = Phrase{"pack_adjectives", "ADJECTIVES"},
                   food = Phrase{"pack_food", "FOOD"}, adverbs = Phrase{"pack_adverbs", "ADVERBS"};
  // Fills timeLimited in the rows below. Their start and duration keep the defaults, which makes a
  // window that ended where it began, so these packs are unavailable until SetTimeLimited is
  // called.
  constexpr bool seasonal = true;
  // An id is more than a place in the table: the player's progress and the stored level orders are
  // kept under it, and it picks a bit of an int in CategoryPacksManager. Ids must therefore stay
  // unique, keep their pack, and stay below 31.
  static std::vector<CategoryPackInfo> packs = {
      {0, animals, "I", 0, Rgb(0xD9783F), "icons/paw"},
      {1, animals, "II", 700, Rgb(0xD9783F), "icons/paw"},
      {2, Phrase{"pack_plants", "PLANTS"}, "I", 400, Rgb(0x4F9A5A), "packs/tree"},
      {3, Phrase{"pack_computers", "COMPUTERS"}, "I", 500, Rgb(0x5F8CB4), "packs/computer"},
      {4, Phrase{"pack_sports", "SPORTS"}, "I", 100, Rgb(0xC9A227), "icons/trophy"},
      {5, adjectives, "I", 200, Rgb(0x8F5FD0), "packs/palette"},
      {6, adjectives, "II", 300, Rgb(0x8F5FD0), "packs/palette"},
      {7, adjectives, "III", 500, Rgb(0x8F5FD0), "packs/palette"},
      {8, adjectives, "IV", 700, Rgb(0x8F5FD0), "packs/palette"},
      {9, adjectives, "V", 900, Rgb(0x8F5FD0), "packs/palette"},
      {10, adjectives, "VI", 1200, Rgb(0x8F5FD0), "packs/palette"},
      {11, adjectives, "VII", 1500, Rgb(0x8F5FD0), "packs/palette"},
      {12, food, "I", 200, Rgb(0xD4526E), "icons/pear"},
      {13, food, "II", 1200, Rgb(0xD4526E), "icons/pear"},
      {14, Phrase{"pack_transport", "TRANSPORT"}, "I", 300, Rgb(0x3FA7A0), "packs/wheel"},
      {15, adverbs, "I", 400, Rgb(0xB0609A), "packs/feather"},
      {16, adverbs, "II", 1500, Rgb(0xB0609A), "packs/feather"},
      {17, Phrase{"pack_ships", "SHIPS"}, "I", 900, Rgb(0x4A78D8), "packs/ship"},
      {18, Phrase{"pack_spring", "SPRING"}, "I", 900, Rgb(0x7DB84A), "packs/flower", seasonal},
      {19, Phrase{"pack_summer", "SUMMER"}, "I", 900, Rgb(0xE0A030), "packs/sun", seasonal},
      {20, Phrase{"pack_fall", "FALL"}, "I", 900, Rgb(0xC8643A), "icons/leaf", seasonal},
      {21, Phrase{"pack_winter", "WINTER"}, "I", 900, Rgb(0x45A9C4), "packs/snowflake", seasonal},
      {22, Phrase{"pack_halloween", "HALLOWEEN"}, "I", 900, Rgb(0xE07A28), "packs/pumpkin", seasonal},
      {23, Phrase{"pack_christmas", "CHRISTMAS"}, "I", 900, Rgb(0xC04048), "packs/fir", seasonal},
      {24, Phrase{"pack_thanksgiving", "THANKSGIVING"}, "I", 900, Rgb(0xA8783C), "packs/wheat", seasonal},
      {25, Phrase{"pack_independence_day", "INDEPENDENCE DAY"}, "I", 900, Rgb(0x5470C0), "packs/firework", seasonal},
      {26, Phrase{"pack_valentines_day", "VALENTINE'S DAY"}, "I", 900, Rgb(0xE0628E), "icons/heart", seasonal},
      {27, Phrase{"pack_back_to_school", "BACK TO SCHOOL"}, "I", 900, Rgb(0x6A9A3C), "packs/pencil", seasonal},
  };
  return packs;
}

// Searches by id, so the order of the rows does not matter. The pointer holds as long as no row is
// added to or removed from the table.
CategoryPackInfo* CategoryPackInfo::Find(int packId) {
  auto found = std::ranges::find(All(), packId, &CategoryPackInfo::packId);
  return found == All().end() ? nullptr : &*found;
}

bool CategoryPackInfo::IsAvailable() const {
  DateTime now = DateTimeCheat::UtcNow();
  // Both ends belong to the window: with a duration of 7, the pack is still available exactly 7
  // days after its start.
  return !timeLimited || (availableDate <= now && now <= ExpiryDate());
}

// Also turns a pack without a limit into a limited one. A second call replaces the window.
void CategoryPackInfo::SetTimeLimited(const DateTime& start, float days) {
  timeLimited = true;
  availableDate = start;
  availableDuration = days;
}
