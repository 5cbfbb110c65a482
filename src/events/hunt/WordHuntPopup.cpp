#include "engine/interface/Text.h"
#include "events/WordGameEventsController.h"
#include "events/hunt/WordHuntEvent.h"
#include "play/board/WordRegionBase.h"
#include "ui/windows/WGWindow.h"

// What is hunted, as rows of a small board: found words can be read, the others are boxes.
class WordHuntBoard : public WordRegionBase {
 public:
  void Build(const WordHuntEvent& hunt) {
    ShowWords(hunt.GetCurrentWordList(), [&](LineWord& row) {
      if (hunt.HasCollected(row.answer)) row.SetProgress(std::string(row.answer.size(), '1'));
      hunt.ColorAllVisibleTiles(row);
    });
  }
};
REGISTER(WordHuntBoard, WordRegionBase);

// An event's window with the list on top.
class WordHuntPopup : public WGWindow {
 public:
  static void Describe(Members<WordHuntPopup>& m) {
    m.field("themeText", &WordHuntPopup::themeText).field("board", &WordHuntPopup::board);
  }

 private:
  void Start() override {
    auto* hunt = WordGameEventsController::Find<WordHuntEvent>();
    if (!hunt) return CloseWindow();
    themeText->text = hunt->EventTheme();
    board->Build(*hunt);
  }

  Ref<Text> themeText;
  Ref<WordHuntBoard> board;
};
REGISTER(WordHuntPopup, WGWindow);
