#include "engine/motion/Moves.h"
#include "engine/values/Random.h"
#include "minigames/imagequiz/ImageQuizDataManager.h"
#include "minigames/shell/MinigameManager.h"
#include "minigames/shell/MinigamesUIController.h"
#include "minigames/spelling/SpellingScreen.h"
#include "ui/Localization.h"

// Picture quiz: a curtain opens on a picture, and the player spells what can be seen. The game counts for itself, from
// the last chest in this rank on, so that trays grow again in each rank.
class ImageQuizMinigameManager : public SpellingScreen {
 public:
  static void Describe(Members<ImageQuizMinigameManager>& m) {
    using I = ImageQuizMinigameManager;
    m.field("data", &I::data)
        .field("clueImage", &I::clueImage)
        .field("leftCurtain", &I::leftCurtain)
        .field("rightCurtain", &I::rightCurtain)
        .field("loadingIndicator", &I::loadingIndicator)
        .field("spelling", &I::spelling);
  }

 private:
  void Begin(int) override {
    continuesUsed = 0;
    currentPlayerLevel = MinigameManager::Instance()->currentPlayerData.checkpointLevel;
    data->ClearAllQuizLevels();
    Open(2);
  }
  void Next(int) override { Open(1); }

  // The failed picture is given up as soon as there is another one. Without any it is played again, as the player has
  // paid to go on.
  void Resume() override { Open(1, true); }

  // The curtain stays closed until a picture is there.
  Routine Open(size_t wanted, bool another = false) {
    MoveCurtain(0, 0);
    spelling->alpha = 0;
    size_t needed = another ? 2 : 1;
    if (data->QuizLevels().size() < needed) {
      loadingIndicator->SetActive(true);
      data->LoadQuizLevels(currentPlayerLevel, wanted);
      co_await Until{[=, this] { return data->QuizLevels().size() >= std::max(wanted, needed) || !data->IsLoading(); }};
      loadingIndicator->SetActive(false);
    }
    if (data->QuizLevels().empty()) {
      MinigamesUIController::ShowLoadError(Localization::Localize(
          "minigames_no_pictures", "New pictures come over the internet. Please check your connection."));
      co_return;
    }
    if (another && data->QuizLevels().size() >= needed) Consume();
    SetUp(currentPlayerLevel);
    spelling->alpha = 1;
    MoveCurtain(-370, 0.35f);
  }

  void MoveCurtain(float aside, float seconds) {
    for (auto [half, side] : {std::pair{leftCurtain.get(), 1.f}, {rightCurtain.get(), -1.f}})
      AnchoredMoveTo(half, {aside * side, 0}, seconds);
  }

  std::unique_ptr<SpelledWord> NewPuzzle(int) override {
    const ImageQuizLevelInfo& level = data->QuizLevels().front();
    clueImage->Show(level.imageTexture);
    return std::make_unique<SpelledWord>(level.word, level.numberOfLetterButtons, FrequentLetter);
  }

  // As often as English books have them, so that the others look like parts of a word too.
  static char FrequentLetter() {
    constexpr int counts[] = {220, 40,  75, 114, 343, 60,  54,  164, 188, 4,  20, 108, 65,
                              182, 202, 52, 2,   161, 171, 244, 74,  26,  63, 4,  53,  2};
    int drawn = Random::Shared().Range(0, 2691);
    char letter = 'A';
    for (int count : counts) {
      if (drawn < count) break;
      drawn -= count;
      letter++;
    }
    return letter;
  }

  // Counted at once, so that nobody who leaves now sees this picture again.
  void Cheer() override {
    currentPlayerLevel++;
    Consume();
  }
  void Consume() {
    data->ConsumeCurrentLevel();
    data->LoadQuizLevels(currentPlayerLevel);
  }

  TrackerPurchasePoints HintPoint() const override { return TrackerPurchasePoints::MG_Imagequiz_Hint_OOC; }
  float VerdictSeconds() const override { return 2; }
  bool Teaches() const override { return currentPlayerLevel < 1; }
  float FirstHandSeconds() const override { return 0.1f; }

  Ref<ImageQuizDataManager> data;
  Ref<RawImage> clueImage;
  Ref<SceneObject> leftCurtain, rightCurtain, loadingIndicator;
  Ref<CanvasGroup> spelling;
  int currentPlayerLevel = 0;
};
REGISTER(ImageQuizMinigameManager, SpellingScreen);
