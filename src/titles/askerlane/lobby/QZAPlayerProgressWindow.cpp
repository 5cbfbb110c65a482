/*
 * Shows the player's crowns and quizzes won, with a tile for each subject that is open. When the
 * window is created it gathers the open subjects from the parser, takes their progress from the
 * persistence manager, counts their questions and hands both to the tiles.
 */
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "titles/askerlane/progress/QZAPlayerPersistenceManager.h"
#include "titles/askerlane/subjects/QZAUtils.h"
#include "ui/lists/Repeated.h"
#include "ui/windows/WGWindow.h"

// A subject that is open: its crowns, and how much of it was asked.
class QZACategoryDisplay : public Component {
 public:
  void DisplayCategory(const std::string& name, const QZASubCategoryProgress& progress, int questions) {
    categoryNameText->text = QZAUtils::GetCategoryName(name);
    categoryImage->picture = QZAUtils::GetCategoryIcon(name);
    crownText->text = std::to_string(progress.crownsCollected);
    // Multiplied before the whole-number division, which would otherwise give 0 until everything
    // was seen: 7 of 30 makes 700 / 30 = 23%. It divides by questions, so an open subject needs at
    // least one.
    completedText->text = FormatText("{0}%", std::min(100, progress.TotalQuestionsSeen() * 100 / questions));
  }

  static void Describe(Members<QZACategoryDisplay>& m) {
    m.field("categoryNameText", &QZACategoryDisplay::categoryNameText)
        .field("categoryImage", &QZACategoryDisplay::categoryImage)
        .field("crownText", &QZACategoryDisplay::crownText)
        .field("completedText", &QZACategoryDisplay::completedText);
  }

 private:
  Ref<Text> categoryNameText, crownText, completedText;
  Ref<Image> categoryImage;
};
REGISTER(QZACategoryDisplay, Component);

// What the player knows.
class QZAPlayerProgressWindow : public WGWindow {
 public:
  static void Describe(Members<QZAPlayerProgressWindow>& m) {
    m.field("numCrownsText", &QZAPlayerProgressWindow::numCrownsText)
        .field("quizzesWonText", &QZAPlayerProgressWindow::quizzesWonText)
        .field("tiles", &QZAPlayerProgressWindow::tiles);
  }

 private:
  void Created() override {
    WGWindow::Created();
    QZADataParser& parser = *QZADataParser::Instance();
    QZAPlayerPersistenceManager& progress = parser.PlayerPersistance();
    std::vector<std::string> open;
    for (auto& [category, names] : parser.GetAvailableSubCategories())
      open.insert(open.end(), names.begin(), names.end());
    // The tiles have to be there before the loop fills them by the same index as the subjects.
    tiles.Show(open.size());
    int won = 0;
    for (size_t i = 0; i < open.size(); i++) {
      // GetSubCatProgress gives null for an unknown subject, so each open name must be among those
      // the manager was built with.
      const QZASubCategoryProgress& subject = *progress.GetSubCatProgress(open[i]);
      int questions = 0;
      for (auto& [difficulty, list] : parser.LoadSubCategoryData(open[i])->questionData)
        questions += static_cast<int>(list.size());
      tiles[i].DisplayCategory(open[i], subject, questions);
      won += subject.quizzesComplete;
    }
    // The crowns are summed over all subjects of the manager, the wins above over the open ones.
    numCrownsText->text = std::to_string(progress.GetCrownsCollected());
    quizzesWonText->text = std::to_string(won);
  }

  Ref<Text> numCrownsText, quizzesWonText;
  Repeated<QZACategoryDisplay> tiles;
};
REGISTER(QZAPlayerProgressWindow, WGWindow);
