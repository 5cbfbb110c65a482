#pragma once

#include <string_view>

// How a region writes numbers and dates. What is stored or sent uses the invariant one, whatever the device.
struct Culture {
  std::string_view locale;
  std::string_view point, group;  // between the digits
  std::string_view currency;      // '*' stands for the amount
  std::string_view shortDate, shortTime;

  static const Culture& Invariant();
  static const Culture& Device();
  // By locale, such as "es-MX": the region's own form, else that of its language, else English.
  static void SetDevice(std::string_view locale);

  // Of the shown texts: the device's own where it speaks their language.
  static const Culture& Texts();
  static void SetTexts(std::string_view language);
};
