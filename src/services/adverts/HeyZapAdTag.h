/*
 * Lists the places that a video can be asked from and pairs each with the text it is reported
 * under. Callers pass the enum value along, and the text is looked up only where something is
 * tracked or logged. A new value needs a row in the table as well, or there is no text to find for
 * it.
 */
#pragma once

#include <array>
#include <string_view>

// Where the player has asked for a video that pays; analytics know the place by this name.
enum class HeyZapAdTag {
  // The first value, so also what a zeroed tag holds; windows and the plugin start with it until
  // they are told better.
  unknown,
  rewarded_ads_control_auto,
  rewarded_ads_control_settings,
  rewarded_ads_control_button,
  // The one tag for which WGFreeHintPopup may raise its reward to the larger daily one; it then
  // reports rewarded_popup_db instead.
  rewarded_popup_auto,
  // Also stands for purchase points that have no tag of their own.
  rewarded_popup_ooc,
  rewarded_popup_button,
  static_post_level,
  static_quit,
  static_minimize,
  banner,
  rewarded_ads_speed_challenge_time,
  rewarded_level_complete,
  // The adverts window opened from the menu during a level; outside of one it is
  // rewarded_ads_control_settings.
  rewarded_ads_control_pause,
  rewarded_ads_club_contribute_ooc,
  rewarded_ads_create_club_ooc,
  rewarded_DC_game_retry_OOC,
  rewarded_DC_menu_retry_OOC,
  rewarded_popup_db,
  // Shared by the hint points of six minigames, so the tag alone doesn't tell which one it was.
  rewarded_mg_hint_OOC,
  rewarded_mg_continue,
  rewarded_mg_lives,
  rewarded_mg_continue_OOC,
  rewarded_ad_waterfall,
  rewarded_ads_control_level_complete,
  rewarded_alphabet_redraw_OOC,
  rewarded_ads_out_of_words,
  rewarded_ads_pet_escaped,
  rewarded_ads_out_of_lives,
  rewarded_chapter_complete
};

// The value passed in is ignored; its type alone picks this overload among those for other enums.
inline auto Names(HeyZapAdTag) {
  using T = HeyZapAdTag;
  // The length is taken from the rows, so adding one needs no other change. Each text must be
  // spelled just like its value, with the same mix of "ooc" and "OOC".
  return std::to_array<std::pair<std::string_view, T>>(
      {{"unknown", T::unknown},
       {"rewarded_ads_control_auto", T::rewarded_ads_control_auto},
       {"rewarded_ads_control_settings", T::rewarded_ads_control_settings},
       {"rewarded_ads_control_button", T::rewarded_ads_control_button},
       {"rewarded_popup_auto", T::rewarded_popup_auto},
       {"rewarded_popup_ooc", T::rewarded_popup_ooc},
       {"rewarded_popup_button", T::rewarded_popup_button},
       {"static_post_level", T::static_post_level},
       {"static_quit", T::static_quit},
       {"static_minimize", T::static_minimize},
       {"banner", T::banner},
       {"rewarded_ads_speed_challenge_time", T::rewarded_ads_speed_challenge_time},
       {"rewarded_level_complete", T::rewarded_level_complete},
       {"rewarded_ads_control_pause", T::rewarded_ads_control_pause},
       {"rewarded_ads_club_contribute_ooc", T::rewarded_ads_club_contribute_ooc},
       {"rewarded_ads_create_club_ooc", T::rewarded_ads_create_club_ooc},
       {"rewarded_DC_game_retry_OOC", T::rewarded_DC_game_retry_OOC},
       {"rewarded_DC_menu_retry_OOC", T::rewarded_DC_menu_retry_OOC},
       {"rewarded_popup_db", T::rewarded_popup_db},
       {"rewarded_mg_hint_OOC", T::rewarded_mg_hint_OOC},
       {"rewarded_mg_continue", T::rewarded_mg_continue},
       {"rewarded_mg_lives", T::rewarded_mg_lives},
       {"rewarded_mg_continue_OOC", T::rewarded_mg_continue_OOC},
       {"rewarded_ad_waterfall", T::rewarded_ad_waterfall},
       {"rewarded_ads_control_level_complete", T::rewarded_ads_control_level_complete},
       {"rewarded_alphabet_redraw_OOC", T::rewarded_alphabet_redraw_OOC},
       {"rewarded_ads_out_of_words", T::rewarded_ads_out_of_words},
       {"rewarded_ads_pet_escaped", T::rewarded_ads_pet_escaped},
       {"rewarded_ads_out_of_lives", T::rewarded_ads_out_of_lives},
       {"rewarded_chapter_complete", T::rewarded_chapter_complete}});
}
