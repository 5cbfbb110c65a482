/*
 * Fills two texts of the information window with the present values from TheLibraryLogic each time
 * it is enabled, so a changed value shows at the next opening.
 */
#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryUI.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

// What the books are good for, and how they come in.
class TheLibraryInfoPopup : public LibraryWindow {
 public:
  static void Describe(Members<TheLibraryInfoPopup>& m) {
    m.field("refresh", &TheLibraryInfoPopup::refresh).field("packRarities", &TheLibraryInfoPopup::packRarities);
  }

 private:
  void Enabled() override {
    LibraryWindow::Enabled();
    refresh->text = FormatText(
        Localization::Localize("library_info_popup_3", "Books available for purchase refresh every {0} hours."),
        TheLibraryLogic::purchasableBookRefreshTimeHours);
    // A rarity that is absent from the table makes at() throw, so bookEcon must keep an entry for
    // all four.
    auto chance = [](BookRarity rarity) {
      return std::to_string(TheLibraryLogic::bookEcon.at(rarity).freeBookChance) + "%";
    };
    // The order of the arguments must match the places in the text: by default {0} becomes 56% and
    // {3} becomes 5%.
    packRarities->text = FormatText(
        Localization::Localize("library_info_popup_6",
                               "Book rarity in book packs: Common {0}, Uncommon {1}, Rare {2}, Super Rare {3}"),
        chance(BookRarity::Common), chance(BookRarity::Uncommon), chance(BookRarity::Rare),
        chance(BookRarity::SuperRare));
  }

  Ref<Text> refresh, packRarities;
};
REGISTER(TheLibraryInfoPopup, LibraryWindow);
