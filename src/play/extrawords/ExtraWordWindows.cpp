/*
 * Holds the two windows about extra words: one adds nothing to the common window, the other lists
 * the words found in the level.
 */
#include "engine/interface/Text.h"
#include "engine/values/Strings.h"
#include "play/extrawords/ExtraWord.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

// What extra words are.
class WGExtraWordsInfoPopup : public WGWindow {};

// The extra words found in this level.
class WGExtraWordsFoundPopup : public WGWindow {
 public:
  static void Describe(Members<WGExtraWordsFoundPopup>& m) {
    m.field("wordListingLabel", &WGExtraWordsFoundPopup::wordListingLabel);
  }

 private:
  void Start() override {
    ExtraWord* extraWords = ExtraWord::Instance();
    if (!extraWords) return;
    // A copy is sorted, so the component keeps its words in the order in which they were found.
    std::vector<std::string> words = extraWords->ExtraWordsFound();
    std::ranges::sort(words);
    wordListingLabel->text = words.empty() ? Localization::Localize("no_extra_words", "None found in this level yet")
                                           : Strings::Join(words, ", ");
    // Noted even when the list is empty, since the player has opened it.
    extraWords->MarkListViewed();
  }

  Ref<Text> wordListingLabel;
};

REGISTER(WGExtraWordsInfoPopup, WGWindow);
REGISTER(WGExtraWordsFoundPopup, WGWindow);
