#pragma once

#include <vector>

#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"
#include "engine/values/Geometry.h"
#include "ui/Localization.h"

// A pack of the catalogue: levels around one subject.
struct CategoryPackInfo {
  int packId;
  Phrase title;        // of its theme
  const char* suffix;  // its number in the theme
  Decimal cost;        // in coins
  Color color;
  const char* emblem;  // a picture

  // A seasonal pack can only be bought within its window. The server says when that is; until then it has none.
  bool timeLimited = false;
  DateTime availableDate = {};
  float availableDuration = 0;  // in days

  std::string FullTitle() const { return title.Localized() + " " + suffix; }
  DateTime ExpiryDate() const { return availableDate.AddDays(availableDuration); }
  bool IsAvailable() const;
  void SetTimeLimited(const DateTime& start, float days);

  static std::vector<CategoryPackInfo>& All();
  static CategoryPackInfo* Find(int packId);  // none when there is no such pack
};
