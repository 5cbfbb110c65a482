#pragma once

#include <functional>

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

// One walk along that row: after the start, in a new scene, and when the player comes back to the game.
struct PopupRound {
  bool fromMinimize = false;
  bool inLevel = false;
  bool offered = false;  // a sale or the ads control: there will be no bundles on top
  bool ended = false;    // nothing else may come behind this one
};

// A feature's popup, as an entry in the feature's own file. It looks whether it is due and queues its window, which may
// turn out to be missing:
//   static const DuePopup review(PopupTurn::Review, [](PopupRound&) { if (IsDue()) Show<WGReviewPopup>(); });
struct DuePopup {
  DuePopup(PopupTurn turn, std::function<void(PopupRound& round)> show);
  static void ShowAll(PopupRound& round);
};

// A scene that is not complete yet, such as a level without its words, keeps the popups waiting.
class PopupsHolder {
 public:
  virtual bool IsReadyForPopups() const = 0;
  virtual ~PopupsHolder() = default;
};
