#include "engine/values/Culture.h"

namespace {
// A language stands before its regions that differ.
constexpr Culture cultures[] = {
    {"en", ".", ",", "$*", "M/d/yyyy", "h:mm tt"},    {"en-GB", ".", ",", "£*", "dd/MM/yyyy", "HH:mm"},
    {"es", ",", ".", "* €", "d/M/yyyy", "H:mm"},      {"es-MX", ".", ",", "$*", "dd/MM/yyyy", "HH:mm"},
    {"es-US", ".", ",", "$*", "d/M/yyyy", "h:mm tt"},
};
const Culture* device = &cultures[0];
}  // namespace

const Culture& Culture::Invariant() {
  static constexpr Culture culture = {"", ".", ",", "$*", "MM/dd/yyyy", "HH:mm"};
  return culture;
}

const Culture& Culture::Device() { return *device; }

void Culture::SetDevice(std::string_view locale) {
  device = &cultures[0];
  for (auto& culture : cultures) {
    if (locale.starts_with(culture.locale)) device = &culture;
  }
}
