#include <gtest/gtest.h>

#include "core/app/App.h"
#include "engine/app/Frame.h"
#include "engine/app/Options.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "tests/engine/storage/TestFolder.h"
#include "titles/askerlane/friends/ChallengeFriendPacket.h"
#include "titles/askerlane/progress/QZAPlayerPersistenceManager.h"
#include "titles/askerlane/progress/QZAPrize.h"
#include "titles/askerlane/progress/QZAQuizProgress.h"

namespace {
// The rules of the quiz, with the title's own questions and no scene.
class QuizRulesTest : public testing::Test {
 protected:
  QuizRulesTest() {
    Options::current.title = "Askerlane";
    Store::Open(folder.path);
    SceneObject::Create("Loader")->Add(*ClassInfo::Find("AppLoader"));
    Frame::Run(0);
  }
  ~QuizRulesTest() override {
    Frame::End();
    Store::Close();
    DeviceClock::Reset();
    Options::current.title.clear();
    Resources::SetOwnFolder("");
    Templates::Forget();
    App::SetGame(WordGames::Quillora);
  }

  static QZAPlayerPersistenceManager& Progress() { return QZADataParser::Instance()->PlayerPersistance(); }
  // A quiz with such answers: points, or 0 for a wrong one, which -1 makes good with an extra life.
  static QZAQuizProgress Played(std::vector<int> answers) {
    QZAQuizProgress quiz(*QZADataParser::Instance()->LoadSubCategoryData("Animals"));
    for (int points : answers) {
      quiz.AdvanceQuiz();
      quiz.currentGameplayState.pointsEarned = std::max(0, points);
      auto& answered = quiz.previousQuestions.emplace_back(quiz.currentGameplayState, quiz.currentQuestionData);
      answered.extraLivesUsed = points < 0;
    }
    return quiz;
  }

  TestFolder folder;
};

TEST_F(QuizRulesTest, AFileOfQuestionsIsReadAsItWasMeant) {
  const std::string line = "a1\tAnimals\t2\tWho barks?\tCat\tCow\tHen\tDog";
  for (auto& [text, difficulty, fact] : std::initializer_list<std::tuple<std::string, int, std::optional<std::string>>>{
           {line + "\r\n\r\nx\r\n", 2, std::nullopt},
           {line + "\t\n", 2, ""},
           {"a1\tAnimals\t9\tWho barks?\tCat\tCow\tHen\tDog\tIt does.\tmore", 3, "It does."},
           {"\xF0\n"
            "a1\tAnimals\teasy\tWho barks?\tCat\tCow\tHen\tDog",
            0, std::nullopt}}) {
    auto subject = QZASubCategoryData::Read("Animals", text);
    ASSERT_EQ(subject.questionData.size(), 1) << text;
    const QuestionData& question = subject.questionData.at(difficulty).at(0);
    EXPECT_EQ(question.answer, "Dog");
    EXPECT_EQ(question.incorrectAnswers.size(), 3);
    EXPECT_EQ(question.factoid, fact);
  }
}

TEST_F(QuizRulesTest, QuestionsComeInTheirOrderAndAgainOnlyOnceAllWereAsked) {
  QZASubCategoryData subject{"Animals"};
  for (int difficulty : {0, 0, 1, 3})
    subject.questionData[difficulty].push_back(
        {.questionID = std::to_string(subject.questionData[difficulty].size()) + "/" + std::to_string(difficulty)});
  std::string asked;
  for (int wished : {0, 0, 0, 2, 2, 3, 0}) asked += Progress().GetQuestion(subject, wished).questionID + " ";
  // Harder ones first, then easier ones; after the last one the easiest come again.
  EXPECT_EQ(asked, "0/0 1/0 0/1 0/3 0/0 0/3 1/0 ");
}

TEST_F(QuizRulesTest, EverySubjectHasAPictureAndALevelAtWhichItOpens) {
  App::Player().level = 200;
  size_t open = 0;
  for (auto& [category, names] : QZADataParser::Instance()->GetAvailableSubCategories()) open += names.size();
  EXPECT_EQ(open, QZAEcon::CategoryUnlockLevels.size());
  for (auto& [name, level] : QZAEcon::CategoryUnlockLevels)
    EXPECT_TRUE(QZADataParser::Instance()->LoadSubCategoryData(name)) << name;
  App::Player().level = 1;
  EXPECT_EQ(QZADataParser::Instance()->GetAvailableSubCategories().size(), 3);
}

TEST_F(QuizRulesTest, QuizzesGrowWithThePlayer) {
  for (auto [level, length] : {std::pair(1, 3), {20, 3}, {21, 4}, {200, 5}, {500, 6}, {501, 7}}) {
    App::Player().level = level;
    EXPECT_EQ(QZADataParser::GetQuizLength(), length) << level;
  }
  for (auto [level, chest] : {std::pair(1, ChestType::Wooden), {2, ChestType::Silver}, {3, ChestType::Golden}}) {
    App::Player().level = level;
    EXPECT_EQ(QZADataParser::GetChestType(), chest) << level;
  }
}

TEST_F(QuizRulesTest, AWrongAnswerLosesTheQuizUnlessALifeWasSpent) {
  struct Case {
    std::vector<int> answers;
    bool won, lost;
    int points;
  };
  for (auto& [answers, won, lost, points] : {Case{{}, false, false, 0},
                                             {{10, 0}, false, true, 10},
                                             {{10, -1}, false, false, 10},
                                             {{10, -1, 15, 5}, true, false, 30}}) {
    QZAQuizProgress quiz = Played(answers);
    EXPECT_EQ(quiz.SuccessfullyCompletedQuiz(), won) << answers.size();
    EXPECT_EQ(quiz.IsLost(), lost) << answers.size();
    EXPECT_EQ(quiz.TotalPointsGained(), points);
  }
}

TEST_F(QuizRulesTest, TheDialSaysWhatARightAnswerEarns) {
  DeviceClock::StopAt(DateTime(2026, 5, 1, 12, 0, 0, DateTime::Kind::Utc));
  QZAGameplayState state;
  state.Start();
  auto pass = [](double seconds) { DeviceClock::Shift(TimeSpan::FromSeconds(seconds)); };
  pass(12.3);
  EXPECT_EQ(state.PointsLeft(), 18);
  state.Stop();  // the store
  pass(600);
  EXPECT_EQ(state.PointsLeft(), 18);
  state.Continue();
  pass(17.69);
  EXPECT_EQ(state.PointsLeft(), 1);
  EXPECT_GT(state.SecondsLeft(), 0);
  pass(0.02);
  EXPECT_LE(state.SecondsLeft(), 0);
  EXPECT_EQ(state.PointsLeft(), 1);  // a tap in the last instant is still right
  pass(-3600);
  EXPECT_EQ(state.PointsLeft(), 30);  // a clock that is set back earns no more
}

TEST_F(QuizRulesTest, AChestOutlivesTheGameAndPaysOnce) {
  QZAPrize::Keep(Played({20, 20, 20}));
  Store::Flush();
  Store::Close();
  Store::Open(folder.path);
  ASSERT_TRUE(QZAPrize::IsWaiting());
  QZAPrize prize = *QZAPrize::Last();
  const Decimal before = App::Player().Credits();
  prize.Open(3);
  prize.Open(3);
  QZAPrize{prize}.Open(3);
  EXPECT_EQ(App::Player().Credits(), before + 450);
  EXPECT_EQ(App::Player().Stars(), 180);
  EXPECT_FALSE(QZAPrize::IsWaiting());
}

TEST_F(QuizRulesTest, AnEntryIsToOneQuizUntilThatIsOver) {
  QZAQuizProgress quiz = Played({20, -1});
  quiz.AdvanceQuiz();
  quiz.myChest = ChestType::Golden;
  QZAGameplayState& state = quiz.currentGameplayState;
  state.activeButtons.erase(state.activeButtons.begin(), state.activeButtons.begin() + 2);
  state.hintsUsed = 1;
  state.quizDuration = 12;
  ASSERT_TRUE(QuizEntry::Pay());
  QuizEntry::Keep(quiz);
  for (int times : {1, 2}) {  // who leaves, and leaves again
    auto kept = QuizEntry::KeptQuiz();
    ASSERT_TRUE(kept) << times;
    EXPECT_EQ(kept->currentQuestionData.questionID, quiz.currentQuestionData.questionID);
    EXPECT_EQ(kept->myChest, ChestType::Golden);
    EXPECT_EQ(kept->CountedAnswers(), 1);
    EXPECT_EQ(kept->ExtraLivesUsedThisQuiz(), 1);
    EXPECT_EQ(kept->quizProgressIndex, quiz.quizProgressIndex);
    EXPECT_EQ(kept->currentGameplayState.activeButtons, state.activeButtons);
    EXPECT_EQ(kept->currentGameplayState.SecondsLeft(), 12);
  }
  QuizEntry::Use();
  EXPECT_FALSE(QuizEntry::KeptQuiz());
  ASSERT_TRUE(QuizEntry::Pay());
  EXPECT_FALSE(QuizEntry::KeptQuiz());
}

TEST_F(QuizRulesTest, AFreeLifeComesBackAlsoAfterTheClockWasMoved) {
  const DateTime now = ServerHandler::ServerTime();
  auto usedBefore = [&](double seconds) { Progress().SetFreeLifeUsedAt(now.AddSeconds(-seconds)); };
  EXPECT_TRUE(Progress().FreeLifeAvailable());
  usedBefore(14 * 60 + 59);
  EXPECT_FALSE(Progress().FreeLifeAvailable());
  usedBefore(15 * 60 + 1);
  EXPECT_TRUE(Progress().FreeLifeAvailable());
  usedBefore(-300 * 86400);
  QZADataParser::Instance()->object->DestroyNow();
  EXPECT_LE(Progress().FreeLifeAvailableAt(), ServerHandler::ServerTime() + TimeSpan::FromMinutes(15));
}

TEST_F(QuizRulesTest, BrokenRecordsKeepWhatCanBeRead) {
  struct Case {
    const char* text;
    bool whole;
    int seen, incorrect, won, crowns;
  };
  for (auto& [text, whole, seen, incorrect, won, crowns] :
       {Case{R"({"incorrect":2,"progress":{"0":12,"1":3},"completedQuiz":4,"crowns":1})", true, 15, 2, 4, 1},
        {R"({"incorrect":"x","progress":{"1":2},"completedQuiz":3})", false, 2, 0, 0, 0},
        {R"({"incorrect":5})", false, 0, 0, 0, 0},
        {"nonsense", false, 0, 0, 0, 0}}) {
    QZASubCategoryProgress progress;
    EXPECT_EQ(progress.Decode(text), whole) << text;
    EXPECT_EQ(progress.TotalQuestionsSeen(), seen);
    EXPECT_EQ(progress.incorrectQuestions, incorrect);
    EXPECT_EQ(progress.quizzesComplete, won);
    EXPECT_EQ(progress.crownsCollected, crowns);
  }
}

TEST_F(QuizRulesTest, AFriendsQuizAsksOnlyWhatWeHave) {
  ChallengeFriendPacket sent{.category = "Animals",
                             .subcategory = "Animals",
                             .timespan = TimeSpan::FromSeconds(41.25),
                             .questionIDs = {"animal1", "animal2", "animal3"},
                             .challengerSupportId = "00-00-07"};
  const QZASubCategoryData& subject = *QZADataParser::Instance()->LoadSubCategoryData("Animals");
  for (size_t i = 0; i < sent.questionIDs.size(); i++) sent.questionIDs[i] = subject.questionData.at(0)[i].questionID;
  auto read = ChallengeFriendPacket::Read(sent.Serialize());
  ASSERT_TRUE(read);
  EXPECT_EQ(read->questionIDs, sent.questionIDs);
  EXPECT_EQ(read->timespan, sent.timespan);
  EXPECT_NE(sent.Serialize().find("\"00:00:41.2500000\""), std::string::npos);

  auto spoilt = [&](auto change) {
    ChallengeFriendPacket packet = sent;
    change(packet);
    return ChallengeFriendPacket::Read(packet.Serialize());
  };
  EXPECT_FALSE(spoilt([](auto& packet) { packet.subcategory = "../../etc"; }));
  EXPECT_FALSE(spoilt([](auto& packet) { packet.questionIDs.push_back("made up"); }));
  EXPECT_FALSE(spoilt([](auto& packet) { packet.questionIDs.clear(); }));
  EXPECT_FALSE(spoilt([](auto& packet) { packet.questionIDs.resize(8, packet.questionIDs[0]); }));
  EXPECT_FALSE(spoilt([](auto& packet) { packet.timespan = {}; }));
  EXPECT_FALSE(ChallengeFriendPacket::Read("[1"));
}
}  // namespace
