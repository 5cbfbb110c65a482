/*
 * Shows the current score on a lobby element that opens the list of found words when tapped, while
 * a second button explains the score. The base class decides when to ask for the text, the
 * visibility and the tap.
 */
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"
#include "iq/WordIQManagerUI.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/widgets/WGUnlockableUIElement.h"

// The score in the lobby. It leads to the words behind it.
class UnlockableUIWordIQ : public WGUnlockableUIElement {
 public:
  static void Describe(Members<UnlockableUIWordIQ>& m) {
    m.field("wordIQText", &UnlockableUIWordIQ::wordIQText).field("infoButton", &UnlockableUIWordIQ::infoButton);
  }

 private:
  void Start() override {
    WGUnlockableUIElement::Start();
    infoButton->clicked.Add({this, [] { App::Title().ShowPaneMonolith("WordIQInfoPopup", false); }});
  }
  // Two conditions must hold for the element to be seen: the title has the feature, and the player
  // has reached the display level, which itself already counts.
  bool FeatureHidden() const override {
    return !App::Title().SupportsWordIQ() || App::Player().level < App::GetGameEcon().iqButtonDisplayLevel;
  }
  // The score and the language change while the lobby stands.
  void UpdateButton() override {
    wordIQText->text = FormatText(Localization::Localize("word_iq_score", "WORD IQ: {0}"),
                                  WordIQManagerUI::FormatPoints(WordIQManager::PlayerIQ()));
  }
  void OnClickUnlocked() override { App::Title().ShowPaneMonolith("WordIQFoundWordsMenu", false); }

  Ref<Text> wordIQText;
  Ref<Button> infoButton;
};
REGISTER(UnlockableUIWordIQ, WGUnlockableUIElement);
