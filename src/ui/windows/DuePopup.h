#pragma once

#include <functional>
#include <string_view>
#include <utility>

// When a feature's turn comes in the row of popups that greet the player. They show in this order.
enum class PopupTurn {
  Consent,
  PushPrompt,
  StoryMode,
  DailyBonus,
  Subscription,
  AlphabetBox,
  Review,
  InviteRewards,
  RestoreProgress,
  LiveEvents,
  StarterPack,
  WaterfallSale,
  AdvancedPlayer,
  GameOfTheDay,
  EmailCollect,
  HintButtonDemo,
  MegaHintDemo,
  PickerHintDemo,
  EventDemo,
  Recommend,
  MysteryGift,
  FreeHint,
  AdsControl,
  Bundles,
  GoalChallenge,
  Pets
};

constexpr std::pair<std::string_view, PopupTurn> popupTurnNames[] = {{"Consent", PopupTurn::Consent},
                                                                     {"PushPrompt", PopupTurn::PushPrompt},
                                                                     {"StoryMode", PopupTurn::StoryMode},
                                                                     {"DailyBonus", PopupTurn::DailyBonus},
                                                                     {"Subscription", PopupTurn::Subscription},
                                                                     {"AlphabetBox", PopupTurn::AlphabetBox},
                                                                     {"Review", PopupTurn::Review},
                                                                     {"InviteRewards", PopupTurn::InviteRewards},
                                                                     {"RestoreProgress", PopupTurn::RestoreProgress},
                                                                     {"LiveEvents", PopupTurn::LiveEvents},
                                                                     {"StarterPack", PopupTurn::StarterPack},
                                                                     {"WaterfallSale", PopupTurn::WaterfallSale},
                                                                     {"AdvancedPlayer", PopupTurn::AdvancedPlayer},
                                                                     {"GameOfTheDay", PopupTurn::GameOfTheDay},
                                                                     {"EmailCollect", PopupTurn::EmailCollect},
                                                                     {"HintButtonDemo", PopupTurn::HintButtonDemo},
                                                                     {"MegaHintDemo", PopupTurn::MegaHintDemo},
                                                                     {"PickerHintDemo", PopupTurn::PickerHintDemo},
                                                                     {"EventDemo", PopupTurn::EventDemo},
                                                                     {"Recommend", PopupTurn::Recommend},
                                                                     {"MysteryGift", PopupTurn::MysteryGift},
                                                                     {"FreeHint", PopupTurn::FreeHint},
                                                                     {"AdsControl", PopupTurn::AdsControl},
                                                                     {"Bundles", PopupTurn::Bundles},
                                                                     {"GoalChallenge", PopupTurn::GoalChallenge},
                                                                     {"Pets", PopupTurn::Pets}};
constexpr auto& Names(PopupTurn) { return popupTurnNames; }

// One walk along that row: after the start, in a new scene, and when the player comes back to the game.
struct PopupRound {
  bool inLevel = false;
  bool teaches = false;  // the turns of the demos count only then; each demo that shows ends the round
  bool offered = false;  // a sale or the ads control: there will be no bundles on top
  bool ended = false;    // nothing else may come behind this one
};

// A feature's popup, as an entry in the feature's own file. It says when its window is due:
//   static const DuePopup review(PopupTurn::Review, "WGReviewPopup", [] { return WGReviewManager::CheckAvailable(); });
// or does more than that, and then has to live with a window that is missing:
//   static const DuePopup gift(PopupTurn::MysteryGift, [](PopupRound& round) { … });
struct DuePopup {
  DuePopup(PopupTurn turn, std::string_view window, bool (*isDue)());
  DuePopup(PopupTurn turn, std::function<void(PopupRound& round)> show);
  static void ShowAll(PopupRound& round);
  static bool IsWanted(PopupTurn turn);  // scripts can do without, or with one alone
  // Meanwhile windows open in the family of the lobby and the levels, even when the player has come back to a place
  // above them, such as the store.
  static inline bool isShowing = false;
};
