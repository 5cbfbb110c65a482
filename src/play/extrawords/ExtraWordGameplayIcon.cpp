/*
 * Shows on the button either a description or the number of extra words. Start shows the words
 * already found and listens for new ones, so the ExtraWord component must exist by then. The first
 * word turns the description over into the number, and later ones just change the text.
 */
#include "engine/interface/Text.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "play/extrawords/ExtraWord.h"

// The button of the extra words: how many there are, or what they are as long as there is none.
class ExtraWordGameplayIcon : public Component {
 public:
  static void Describe(Members<ExtraWordGameplayIcon>& m) {
    m.field("wordCountLabel", &ExtraWordGameplayIcon::wordCountLabel)
        .field("descriptionLabel", &ExtraWordGameplayIcon::descriptionLabel);
  }

 private:
  void Start() override {
    ExtraWord::Instance()->onExtraWordAdded.Add(this, &ExtraWordGameplayIcon::Show);
    // Restored words raise no event, so their number has to be fetched once.
    Show(static_cast<int>(ExtraWord::Instance()->ExtraWordsFound().size()));
  }

  void Show(int count) {
    wordCountLabel->text = count == 0 ? "" : std::to_string(count);
    // Compares with the state before this call: 0 to 1 turns the label over, 1 to 2 does not.
    if (count > 0 && !isWordCountDisplayed) TurnOver();
    isWordCountDisplayed = count > 0;
    if (isWordCountDisplayed) return;
    // Sets the pose from which TurnOver starts: number transparent and small, description visible.
    wordCountLabel->color = wordCountLabel->color->WithAlpha(0);
    wordCountLabel->transform().SetLocalScale({0.1f, 0.1f, 1});
    descriptionLabel->color = descriptionLabel->color->WithAlpha(1);
  }

  void TurnOver() {
    // The description is gone at 0.18 seconds. The number begins to appear at 0.27 and to grow at
    // 0.36, and both end at 0.54.
    Sequence(this)
        .Append(FadeTo(Ref<Graphic>(descriptionLabel), 0, 0.18f).Ease(Ease::Linear))
        .Insert(0.27f, FadeTo(Ref<Graphic>(wordCountLabel), 1, 0.27f).Ease(Ease::Linear))
        .Insert(0.36f, ScaleTo(wordCountLabel, 1, 0.18f).Ease(Ease::Linear));
  }

  Ref<Text> wordCountLabel, descriptionLabel;
  bool isWordCountDisplayed = false;
};
REGISTER(ExtraWordGameplayIcon, Component);
