/*
 * Fills the page of found words, the page that explains the score, and the ways into both from the
 * feature menu and from popup buttons. Enabling the main page reads score, milestone and word
 * counts from the manager, then fills one button per word length with its count and latest word. A
 * tap on such a button passes its length to the screen that lists the words. The same page serves
 * as window and as flyout; only the flyout moves itself within the canvas once shown.
 */
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/Canvas.h"
#include "engine/objects/Templates.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "iq/WordIQFoundWordsScreen.h"
#include "iq/WordIQManagerUI.h"
#include "iq/WordIQMilestoneDisplay.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"
#include "ui/featuremenu/WGFeatureMenu.h"
#include "ui/widgets/ExtraProgress.h"
#include "ui/windows/WGFlyoutManager.h"

// The player's Word IQ and all the words behind it, by length. It opens as a window and, over the end of a level, as a
// flyout.
class WordIQFoundWordsMenu : public Component {
 public:
  static void Describe(Members<WordIQFoundWordsMenu>& m) {
    using W = WordIQFoundWordsMenu;
    m.field("iqStat", &W::iqStat)
        .field("milestoneDisplay", &W::milestoneDisplay)
        .field("wordsFound", &W::wordsFound)
        .field("wordsFoundProgressBar", &W::wordsFoundProgressBar)
        .field("buttons", &W::buttons)
        .field("buttonTexts", &W::buttonTexts)
        .field("latestWords", &W::latestWords)
        .field("tile", &W::tile)
        .field("foundWordsScreen", &W::foundWordsScreen)
        .handler("OnButtonClicked", &W::OnButtonClicked)
        .handler("ShowInfo", &W::ShowInfo)
        .handler("Close", &W::Close);
  }

 private:
  // The position of a button stands for a word length: button 0 is for seven letters, button 5 for
  // two. The lists of buttons, texts and latest words must follow this order and have no more than
  // six entries.
  static constexpr int buttonIndexToLetterCounts[] = {7, 6, 5, 4, 3, 2};

  void Enabled() override {
    // The flyout component is there only when the page was opened as one; as a window it stays
    // where it is.
    if (auto* flyout = object->Get<WGFlyoutWindow>()) flyout->onShown = {this, &WordIQFoundWordsMenu::MakeRoom};

    auto* manager = WordIQManager::Instance();
    iqStat->text = WordIQManagerUI::FormatPoints(WordIQManager::PlayerIQ());
    milestoneDisplay->UpdateMilestoneDisplay(WordIQManager::PlayerMilestone());
    int found = manager->GetTotalFoundWordsCount();
    // Integer division cuts the total down to full thousands, so 12345 is shown as 12000. The bar
    // gets the same rounded number as its target and so agrees with the text.
    int possible = WordIQManager::GetTotalPossibleFoundWordsCount() / 1000 * 1000;
    wordsFound->text = FormatText("{0} / {1}", found, possible);
    wordsFoundProgressBar->target = static_cast<float>(possible);
    wordsFoundProgressBar->SetCurrent(static_cast<float>(found));
    for (size_t i = 0; i < buttonTexts.size(); i++) ShowLength(i, buttonIndexToLetterCounts[i]);
  }

  // Only now, so that the back key closes what lies above first.
  void Start() override {
    // The flag is stored, so the explanation opens by itself on the first visit and later only
    // through its button.
    if (WordIQManager::isFtuxSeen) return;
    WordIQManager::isFtuxSeen = true;
    ShowInfo();
  }

  // Flyouts keep clear of the screen's edges and wait for one another. But this one is a whole page, and meanings and
  // the explanation are flyouts that lie above it.
  void MakeRoom() {
    object->SetParent(object->GetAbove<Canvas>()->object, SceneObject::Keep::Local);
    // As the first child of the canvas, the page lies below its siblings, among them flyouts that
    // open later.
    object->SetSiblingIndex(0);
    object->Get<WGFlyoutWindow>()->PostClosed();
  }

  void ShowLength(size_t button, int numLetters) {
    auto words = WordIQManager::Instance()->GetFoundWords(numLetters);
    // A length without words loses its button. The return below is needed too, because the latest
    // word is taken with back(), which an empty list does not allow.
    buttons[button]->object->SetActive(!words.empty());
    if (words.empty()) return;
    std::string name = FormatText(Localization::Localize("x_letter_words", "{0} Letter Words"), numLetters);
    // The possible count is rounded down to tens by the manager: 12 found of 238 five-letter words
    // reads "5 Letter Words 12/230".
    buttonTexts[button]->text =
        FormatText("{0} {1}/{2}", name, words.size(), WordIQManager::GetPossibleWordsCount(numLetters));
    // This runs whenever the page is enabled, so the tiles of the last time must go first or the
    // letters would pile up.
    latestWords[button]->DestroyChildren();
    // The history keeps the order of finding, so its last word is the latest. It is split into
    // characters, and each gets a tile of its own.
    for (const std::string& letter : Strings::Characters(words.back()))
      Templates::Load(tile)->Instantiate(latestWords[button].get())->GetBelow<Text>()->text = letter;
  }

  void OnButtonClicked(int button) { foundWordsScreen->ShowFoundWordsList(buttonIndexToLetterCounts[button]); }
  void ShowInfo() { App::Title().ShowPaneFlyOut("WordIQInfoPopup"); }
  void Close() { MRFWindow::Close(*object); }

  Ref<Text> iqStat, wordsFound;
  Ref<WordIQMilestoneDisplay> milestoneDisplay;
  Ref<ExtraProgress> wordsFoundProgressBar;
  // One for each length.
  std::vector<Ref<Button>> buttons;
  std::vector<Ref<Text>> buttonTexts;
  std::vector<Ref<SceneObject>> latestWords;
  std::string tile;  // the template of a letter
  Ref<WordIQFoundWordsScreen> foundWordsScreen;
};
REGISTER(WordIQFoundWordsMenu, Component);

// What the Word IQ is.
class WordIQInfoPopup : public Component {
 public:
  static void Describe(Members<WordIQInfoPopup>& m) {
    m.field("info", &WordIQInfoPopup::info).handler("Close", &WordIQInfoPopup::Close);
  }

 private:
  void Enabled() override {
    // Three texts, each localized separately, are joined with blank lines between them. They are
    // read on enabling, so the next opening follows a change of language.
    info->text =
        Localization::Localize("word_iq_info_popup_text_1", "Your Word IQ grows with every level") + "\n\n" +
        Localization::Localize("word_iq_info_popup_text_2",
                               "Learn New Words, complete your collection and advance your intellectual prowess") +
        "\n\n" + Localization::Localize("word_iq_info_popup_text_3", "Gain more Word IQ by clearing levels accurately");
  }
  void Close() { MRFWindow::Close(*object); }

  Ref<Text> info;
};
REGISTER(WordIQInfoPopup, Component);

// An empty result stands for no menu entry, which is the case where the title does not have the
// feature.
static const FeatureMenuEntry wordIQ(MenuPlace::WordIQ, []() -> std::optional<FeatureMenuItemConfig> {
  if (!App::Title().SupportsWordIQ()) return {};
  return FeatureMenuItemConfig{.itemSprite = "icons/cap",
                               .featureNameText = Localization::Localize("word_iq_upper", "Word IQ"),
                               .enabled = true,
                               .onClickAction = [](WGFeatureMenu& menu) {
                                 App::Title().ShowPaneMonolith("WordIQFoundWordsMenu", false);
                                 menu.CloseWindow();
                               }};
});

static const PopupAction wordIQMain(WGConnectionlessType::WORD_IQ_MAIN, [] {
  // The access point is set before the page opens, so that it is already in place for whatever is
  // tracked during the opening.
  AmplitudePluginHelper::lastFeatureAccessPoint = "iq_lvlcomplete_iq_stat";
  App::Title().ShowPaneFlyOut("WordIQFoundWordsMenu");
});
static const PopupAction wordIQInfo(WGConnectionlessType::WORD_IQ_INFO,
                                    [] { App::Title().ShowPaneFlyOut("WordIQInfoPopup"); });
