/*
 * Ties buttons to windows through a shared type, so that neither has to know the other. A feature
 * registers an opening function under a WGConnectionlessType by making a static PopupAction. A
 * button holds one such type as a described field and looks up the function when it is clicked.
 */
#pragma once

#include <functional>

#include "ui/buttons/MyButton.h"

// A new value also needs its pair in Names, where the list is written by hand.
enum class WGConnectionlessType {
  NONE,
  STORE,
  SETTINGS,
  EXTRA,
  FREE_HINT,
  HOW_TO_PLAY,
  ADS_CONTROL,
  HOW_TO_PLAY_2,
  MENU,
  MINIGAMES,
  STARS,
  LEAGUES,
  EVENTS,
  WORD_IQ_MAIN,
  WORD_IQ_INFO,
  SETTINGS_MINI,
  PETS_FOOD_STORE,
  PETS_POTIONS_STORE
};

// The parameter only selects the overload by its type; its value is not used.
inline auto Names(WGConnectionlessType) {
  using T = WGConnectionlessType;
  // The array's size is deduced, so a further pair needs no count to be changed.
  return std::to_array<std::pair<std::string_view, T>>({{"NONE", T::NONE},
                                                        {"STORE", T::STORE},
                                                        {"SETTINGS", T::SETTINGS},
                                                        {"EXTRA", T::EXTRA},
                                                        {"FREE_HINT", T::FREE_HINT},
                                                        {"HOW_TO_PLAY", T::HOW_TO_PLAY},
                                                        {"ADS_CONTROL", T::ADS_CONTROL},
                                                        {"HOW_TO_PLAY_2", T::HOW_TO_PLAY_2},
                                                        {"MENU", T::MENU},
                                                        {"MINIGAMES", T::MINIGAMES},
                                                        {"STARS", T::STARS},
                                                        {"LEAGUES", T::LEAGUES},
                                                        {"EVENTS", T::EVENTS},
                                                        {"WORD_IQ_MAIN", T::WORD_IQ_MAIN},
                                                        {"WORD_IQ_INFO", T::WORD_IQ_INFO},
                                                        {"SETTINGS_MINI", T::SETTINGS_MINI},
                                                        {"PETS_FOOD_STORE", T::PETS_FOOD_STORE},
                                                        {"PETS_POTIONS_STORE", T::PETS_POTIONS_STORE}});
}

// What such a button opens, as an entry in the feature's own file:
//   static const PopupAction store(WGConnectionlessType::STORE, [] { … });
struct PopupAction {
  // The constructor does all the work: it puts the function into the table. The object itself
  // holds nothing, and destroying it does not take the entry out again.
  PopupAction(WGConnectionlessType type, std::function<void()> open);
};

// A button that only opens a window. It names the window by its type, and so works in any scene.
class WGConnectionlessPopupButton : public MyButton {
 public:
  // Does nothing at all, not even the sound, while a scene is loading.
  void OnButtonClick() override;
  static void Describe(Members<WGConnectionlessPopupButton>& m);

 private:
  // A type without a registered action opens nothing and only logs a warning.
  WGConnectionlessType ConnectionlessType = WGConnectionlessType::NONE;
};
