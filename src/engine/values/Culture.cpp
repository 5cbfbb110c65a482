/*
 * Picks number and date forms from a constant table by the start of the locale. Two pointers into
 * it hold the choices for the device and for shown texts; setting the device resets both, so a
 * different text language has to be set after it.
 */
#include "engine/values/Culture.h"

namespace {
// A language stands before its regions that differ.
constexpr Culture cultures[] = {
    {"en", ".", ",", "$*", "M/d/yyyy", "h:mm tt"},    {"en-GB", ".", ",", "£*", "dd/MM/yyyy", "HH:mm"},
    {"es", ",", ".", "* €", "d/M/yyyy", "H:mm"},      {"es-MX", ".", ",", "$*", "dd/MM/yyyy", "HH:mm"},
    {"es-US", ".", ",", "$*", "d/M/yyyy", "h:mm tt"},
};
const Culture *device = &cultures[0], *texts = device;

const Culture* Find(std::string_view locale) {
  const Culture* found = &cultures[0];
  for (auto& culture : cultures) {
    // The last match wins: "es-MX" first finds "es", then its own row. "fr" finds none and stays
    // English.
    if (locale.starts_with(culture.locale)) found = &culture;
  }
  return found;
}
}  // namespace

const Culture& Culture::Invariant() {
  static constexpr Culture culture = {"", ".", ",", "$*", "MM/dd/yyyy", "HH:mm"};
  return culture;
}

const Culture& Culture::Device() { return *device; }

void Culture::SetDevice(std::string_view locale) { device = texts = Find(locale); }

const Culture& Culture::Texts() { return *texts; }

void Culture::SetTexts(std::string_view language) {
  texts = device->locale.starts_with(language) ? device : Find(language);
}
