#pragma once

#include <string_view>
#include <utility>

// Where a link came from, as analytics call it.
enum class DeeplinkSource { RPNs, LPNs, EmailBlast, PlainDeeplink, Facebook, Adjust };

inline constexpr std::pair<std::string_view, DeeplinkSource> deeplinkSourceNames[] = {
    {"RPNs", DeeplinkSource::RPNs},  // notifications: sent by the studio
    {"LPNs", DeeplinkSource::LPNs},  // and set by the game itself
    {"EmailBlast", DeeplinkSource::EmailBlast},
    {"PlainDeeplink", DeeplinkSource::PlainDeeplink},
    {"Facebook", DeeplinkSource::Facebook},
    {"Adjust", DeeplinkSource::Adjust}};
constexpr auto& Names(DeeplinkSource) { return deeplinkSourceNames; }
