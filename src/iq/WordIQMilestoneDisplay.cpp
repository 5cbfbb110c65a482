/*
 * Colours the cap by milestone, from a fixed list that runs from the lowest to the highest.
 */
#include "iq/WordIQMilestoneDisplay.h"

#include "core/MetricSystem.h"

namespace {
constexpr const char* milestoneHexColors[] = {"6A6A6A", "FDF022", "3CFF00", "02EAAB", "028FF2",
                                              "FF0000", "FF7800", "9600FF", "FFFFFF", "FFD700"};
}

void WordIQMilestoneDisplay::UpdateMilestoneDisplay(int milestone) {
  // The server may set more milestones than there are colours.
  int last = static_cast<int>(std::size(milestoneHexColors)) - 1;
  // A milestone of 12 takes the last colour, at index 9, and one below 0 the first.
  mortarBoard->color = MetricSystem::HexToColor(milestoneHexColors[std::clamp(milestone, 0, last)]);
}

REGISTER(WordIQMilestoneDisplay, Component);
