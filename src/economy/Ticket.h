/*
 * Defines the two kinds of subscription ticket and the text name of each.
 */
#pragma once

#include <array>
#include <string_view>
#include <utility>

// The subscriptions that there are.
enum class Ticket { Golden, Silver };

inline auto Names(Ticket) {
  return std::to_array<std::pair<std::string_view, Ticket>>({{"golden", Ticket::Golden}, {"silver", Ticket::Silver}});
}
