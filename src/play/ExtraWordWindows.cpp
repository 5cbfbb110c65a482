/*
 * Shows the extra words of the present level in one popup and leads from there to another that
 * explains them. The list is read from ExtraWord once, when its popup starts, so later finds
 * appear only when it is opened anew.
 */
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/Text.h"
#include "engine/values/Strings.h"
#include "play/ExtraWord.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

// What extra words are.
class WGExtraWordsInfoPopup : public WGWindow {};

// The extra words found in this level.
class WGExtraWordsFoundPopup : public WGWindow {
 public:
  static void Describe(Members<WGExtraWordsFoundPopup>& m) {
    m.field("wordListingLabel", &WGExtraWordsFoundPopup::wordListingLabel)
        .handler("OnInfoClicked", &WGExtraWordsFoundPopup::OnInfoClicked);
  }

 private:
  static MetaGameBehavior& Title() { return *App::GetBehavior().metaGameBehavior; }

  void Start() override {
    ExtraWord* extraWords = ExtraWord::Instance();
    if (!extraWords) return;
    // A copy, so sorting it by alphabet leaves ExtraWord's own list in the order of finding.
    std::vector<std::string> words = extraWords->ExtraWordsFound();
    std::ranges::sort(words);
    wordListingLabel->text =
        words.empty() ? Localization::Localize("no_extra_words", "None in this level yet") : Strings::Join(words, ", ");
    extraWords->MarkListViewed();
  }

  // The list comes back afterwards.
  void OnInfoClicked() {
    // The callback holds nothing of this window and calls a static method, so it still works after
    // the window has closed below.
    if (auto* info = Title().ShowPaneMonolith<WGExtraWordsInfoPopup>(false))
      info->Action_OnClose = [] { Title().ShowPaneMonolith("WGExtraWordsFoundPopup", false); };
    CloseWindow();
  }

  Ref<Text> wordListingLabel;
};

REGISTER(WGExtraWordsInfoPopup, WGWindow);
REGISTER(WGExtraWordsFoundPopup, WGWindow);
