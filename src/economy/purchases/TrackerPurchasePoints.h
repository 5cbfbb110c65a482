/*
 * Turns one list of names into an enum and a matching table of texts, so that the two cannot drift
 * apart. PURCHASE_POINTS hands each name to the macro it is given: VALUE makes enumerators, PAIR
 * makes rows that join a text to its enumerator. The place in the list gives the number, counted
 * from 0, so removing or moving a name shifts those behind it. The macros are undefined after use
 * and do not reach the files that include this.
 */
#pragma once

#include <string_view>
#include <utility>

// Where in the game a purchase begins: the place, then what led there. OOC is out of coins, OOF out of food for pets,
// OOP out of potions. Purchases are stored with these numbers, so a new one goes to the end.
// clang-format off
#define PURCHASE_POINTS(P) \
  P(Unknown) P(Lobby_Store) P(Game_Store) P(Settings_No_Ads) P(Lobby_Sale) P(Game_Sale) P(Game_Hint_OOC) \
  P(Game_No_Ads) P(Game_HPK_OOC) P(Game_HMG_OOC) P(Popup_No_Ads) P(Game_DailyChallengeGuessAgain_OOC) \
  P(Settings_Store) P(Pause_Store) P(Game_Check_OOC) P(Settings_Ads_Control_No_Ads) P(Pause_Ads_Control_No_Ads) \
  P(Auto_Ads_Control_No_Ads) P(Game_Ads_Control_No_Ads) P(Alphabet_One_More_OOC) P(Club_Contribute_OOC) \
  P(Club_Create_OOC) P(Minigames_Game_Over) P(MG_Wordquiz_Hint_OOC) P(MG_Imagequiz_Hint_OOC) \
  P(MG_Duro2dezive_Hint_OOC) P(Game_DailyChallengeRetry_OOC) P(Menu_DailyChallengeRetry_OOC) \
  P(MG_WordChain_Hint_OOC) P(MG_WordJumble_Hint_OOC) P(MG_WordBalloons_Hint_OOC) P(GT_Promo_Popup_Club) \
  P(GT_Promo_Popup_Daily_Bonus) P(GT_Auto_Ads_Control_No_Ads) P(GT_Promo_Popup_Store) P(GT_Store) \
  P(GT_Settings_Ads_Control_No_Ads) P(GT_Pause_Ads_Control_No_Ads) P(GT_Game_Ads_Control_No_Ads) \
  P(MG_Imagequiz_Continue_OOC) P(MG_VovodUDazez_Continue_OOC) P(MG_WordArrows_Continue_OOC) \
  P(MG_Wordquiz_Continue_OOC) P(MG_WordSnake_Continue_OOC) P(MG_Duro2dezive_Continue_OOC) P(GT_League_members_list) \
  P(StarterPackLevelComplete) P(StarterPackOOCFlow) P(StarterPackGameplay) P(Post_Level_Rewarded_Offer) \
  P(Alphabet_Redraw_OOC) P(PiggyBank_Lobby) P(PiggyBank_LevelComplete) P(PiggyBank_GameScene_Event_Button) \
  P(Lobby_VIP_Party_Button) P(Game_VIP_Party_Button) P(Chapter_Complete_VIP_Party_UI) P(ST_Promo_Popup_Daily_Bonus) \
  P(ST_Promo_Popup_Store) P(ST_Store) P(GT_Golden_Garland_event_popup) P(GT_Trial_Golden_Garland_Info) \
  P(GT_Trial_Expired) P(GT_Trial_Club) P(GT_Trial_Lobby_Button) P(GT_Golden_Garland_chapter_complete) \
  P(GT_Trial_GG_Info) P(GT_Golden_Garland_event_popup_post_dc) P(GT_Golden_Garland_event_popup_post_video_ad) \
  P(Category_Unlock_OOC) P(Leagues_Multiplier_Option_1_OOC) P(Leagues_Multiplier_Option_2_OOC) \
  P(Leagues_Multiplier_Option_3_OOC) P(Leagues_Multiplier_Option_4_OOC) P(Leagues_Multiplier_Store_Button) \
  P(Limited_Time_Bundle_Interstitial_Popup) P(OOG_library_book_pack) P(Feature_Menu_Ads_Control) \
  P(On_The_Trail_Wagon_Fix_ooc) P(PetsScreen_Food_OOF) P(PetsScreen_Food_Purchase_Popup) \
  P(PetDetailsScreen_Food_OOF) P(PetDetailsScreen_Potions_OOP) P(New_Columns_OOC) P(Shuffle_OOC) P(Pet_Return_OOC) \
  P(Category_Select_store) P(Post_Question_Store) P(Extra_Life_OOC) P(GT_button_lobby)
// clang-format on

#define VALUE(name) name,
// Unknown is 0, Lobby_Store 1 and Game_Store 2. A name put between the last two would make
// Game_Store 3, and purchases stored as 2 would then mean something else.
enum class TrackerPurchasePoints { PURCHASE_POINTS(VALUE) };
#undef VALUE

// The text is the word as it is spelled in the list, so renaming a point changes its text as well.
#define PAIR(name) {#name, TrackerPurchasePoints::name},
// Rows stand in the order of the enum, so the index of a row equals the number of its point.
inline constexpr std::pair<std::string_view, TrackerPurchasePoints> purchasePointNames[] = {PURCHASE_POINTS(PAIR)};
// The argument has no name because only its type counts: it picks this overload among those for
// other enums. The table comes back as a reference to the array, so the caller still knows its
// length.
constexpr auto& Names(TrackerPurchasePoints) { return purchasePointNames; }
#undef PAIR
#undef PURCHASE_POINTS
