/*
 * Moves a finger over the wheel and compares the word, the line and the tiles with what should
 * come of it. A slot is a place on the wheel and a tile is a letter that lies there; Indexes tells
 * which tile lies on which slot, so tests look a letter's slot up before they touch it. Frames
 * must run between touching and checking, because touches and animations advance with them. The
 * last two tests need no wheel and call WheelOrder directly.
 */
#include "core/app/App.h"
#include "play/wheel/LineDrawer.h"
#include "play/wheel/Pan.h"
#include "play/wheel/WGGameplayMessage.h"
#include "play/wheel/WheelOrder.h"
#include "tests/engine/input/HandsFixture.h"

namespace {
class WheelTest : public HandsFixture {
 protected:
  void SetUp() override {
    HandsFixture::SetUp();
    SceneObject::Create("Loader")->Add(*ClassInfo::Find("AppLoader"));  // the title's folder and themes
    Frames();
    canvas = SceneObject::Create("Canvas");
    canvas->Add<Canvas>();
  }

  // Ready to be played, with the letters in this order from the top, counter-clockwise.
  void Open(const std::string& letters, Vec2 size = {811, 811}) {
    SceneObject* wheel = Templates::Load("ui/level/Wheel")->Instantiate(canvas);
    wheel->transform.SetSize(size);
    Frames();
    GameLevel level;
    level.word = letters;
    Pan::Instance()->Load(level);
    Pan::Instance()->EnablePan();
    Frames(2);
  }

  static Vec2 At(int slot) { return Camera::Main()->WorldToScreen(Pan::Instance()->SlotPosition(slot)).xy(); }
  // The letter must be on the wheel, alone on its tile, since the search ends nowhere else.
  static int SlotOf(char letter) {
    int slot = 0;
    while (Pan::Instance()->GetLetter(slot) != std::string(1, letter)) slot++;
    return slot;
  }
  // The finger goes from letter to letter; '-' and '_' stand for places between them.
  static void Swipe(const std::string& way) {
    // The two signs lie on the middle line at different heights, so "-_" is a real movement that
    // meets no letter.
    std::vector<Vec2> points;
    for (char letter : way)
      points.push_back(std::isalpha(letter) ? At(SlotOf(letter))
                                            : Hands::FromDesign({540, letter == '-' ? 630.f : 430.f}));
    if (points.size() == 1)
      Hands::Tap(points[0]);
    else
      Hands::Drag(points, 8);
    Play();
  }
  static std::string Word() { return TextPreview::Instance()->GetText(); }

  SceneObject* canvas = nullptr;
};

TEST_F(WheelTest, AWordIsMadeOfTheLettersThatTheFingerVisits) {
  Open("A|B|C|D|E");
  const std::pair<const char*, const char*> cases[] = {
      {"ABC", "ABC"},     {"A", "A"}, {"ABCB", "AB"},  // back to the letter before takes the last one off
      {"ABCBCD", "ABCD"}, {"-_", ""}, {"AB", "AB"},    // after a swipe over nothing the next one counts
      {"CE-", "CE"},      {"", ""},
  };
  for (auto& [way, word] : cases) {
    if (*way) Swipe(way);
    // In "ABCB" the return to B removes C and leaves AB. In "ABCBCD" C is removed, taken again and
    // followed by D, which makes ABCD.
    EXPECT_EQ(Word(), word) << way;
    // The line and its letters are gone as soon as the finger is up; the word stays a little
    // longer and is cleared within forty frames.
    EXPECT_TRUE(LineDrawer::Instance()->currentIndexes.empty());
    EXPECT_TRUE(LineDrawer::Instance()->lineRenderer->points->empty());
    Frames(40);
    EXPECT_EQ(Word(), "") << "the word stays";
  }
}

TEST_F(WheelTest, ALetterAnswersInTheFrameInWhichItIsTouched) {
  Open("A|B|C");
  int slot = SlotOf('B');
  Hands::Press(At(slot));
  Frames(1);
  EXPECT_EQ(Word(), "B");
  // Letter texts are counted by tile and not by slot: B is the second tile of the word wherever it
  // lies.
  EXPECT_TRUE(Pan::Instance()->LetterTexts()[1]->IsHighlighted());
  EXPECT_GT(Pan::Instance()->LetterTexts()[1]->highlight->Tint().a, 0.5f);
  Hands::Release(At(slot));
}

TEST_F(WheelTest, AMessageMakesWayForTheWord) {
  Open("A|B|C");
  auto* message = canvas->GetBelow<WGGameplayMessage>();
  message->ShowMessage("Swipe the Letters");
  Frames(30);
  Hands::Press(At(0));
  Frames(2);
  EXPECT_EQ(message->object->Get<CanvasGroup>()->alpha, 0);
  Hands::Release(At(0));
  Frames(60);
  EXPECT_EQ(message->object->Get<CanvasGroup>()->alpha, 1);
  // The message was merely invisible under the finger and has counted as showing all along.
  EXPECT_TRUE(message->IsMessageShowing());
}

TEST_F(WheelTest, NoLetterCountsBeforeItsTimeAndTheTutorialMayHoldSomeBack) {
  Open("A|B|C");
  LineDrawer& line = *LineDrawer::Instance();
  // An empty list allows no slot, which is the state before the level may be played.
  line.allowedPositions.clear();
  Swipe("ABC");
  EXPECT_EQ(Word(), "");
  line.allowedPositions.assign(3, true);
  // The list goes by slot, so the place of B has to be looked up. The finger still crosses B, and
  // the line goes from A to C.
  line.allowedPositions[static_cast<size_t>(SlotOf('B'))] = false;
  Swipe("ABC");
  EXPECT_EQ(Word(), "AC");
}

TEST_F(WheelTest, AStraightSwipePassesTheLetterBetween) {
  std::string letters;
  for (char letter : std::string("ABCDEFGH")) {
    letters += letter;
    // The wheels tried have five to eight letters.
    if (letters.size() < 5) continue;
    Open(letters);
    Pan& wheel = *Pan::Instance();
    for (int slot = 0; slot < wheel.NumberOfLetters(); slot++) {
      // A thumb strays a little to the outside.
      Vec2 middle = Camera::Main()->WorldToScreen(wheel.transform().Position()).xy();
      // Both ends lie 6 percent farther from the middle than the tiles do, which brings the way
      // closer to the letter in between.
      Vec2 from = Lerp(middle, At(slot), 1.06f), to = Lerp(middle, At((slot + 2) % wheel.NumberOfLetters()), 1.06f);
      // Tries the way in steps of 2 percent. Meeting an end tile or nothing is fine, but not the
      // letter that is passed over.
      for (float part = 0; part <= 1; part += 0.02f) {
        int met = wheel.IsInRectofAnyTile(Lerp(from, to, part));
        EXPECT_NE(met, (slot + 1) % wheel.NumberOfLetters()) << letters << " from " << slot;
      }
    }
  }
}

TEST_F(WheelTest, TheLineMeetsTheTilesOnAWheelOfAnySize) {
  for (float size : {811.f, 500.f}) {
    Open("A|B|C|D", {size, size});
    Hands::Press(At(0));
    Hands::Move(At(1));
    // The finger is still down on the second slot, so the last point of the line belongs to that
    // tile.
    Play();
    Vec3 end = LineDrawer::Instance()->lineRenderer->points->back();
    Vec3 tile =
        Pan::Instance()->LetterTexts()[static_cast<size_t>(Pan::Instance()->Indexes()[1])]->transform().Position();
    // Depth is left out, as the line and the tile may lie at different distances.
    EXPECT_LT((end.xy() - tile.xy()).Length(), 0.01f) << size;
    Hands::Release(At(1));
    Play();
  }
}

TEST_F(WheelTest, AShuffleEndsWithEveryTileOnAnotherOrderOfSlots) {
  Open("A|B|C|D|E|F");
  Pan& wheel = *Pan::Instance();
  // The order is left to chance, so one round could come out right by luck.
  for (int round = 0; round < 10; round++) {
    std::vector<int> before = wheel.Indexes();
    wheel.Shuffle();
    EXPECT_TRUE(wheel.IsShuffling());
    Frames(60);
    EXPECT_FALSE(wheel.IsShuffling());
    EXPECT_NE(wheel.Indexes(), before);
    // Each place answers with its own slot again, so the tiles have come to rest.
    for (int slot = 0; slot < 6; slot++) EXPECT_EQ(wheel.IsInRectofAnyTile(At(slot)), slot);
  }
  Open("A");
  Pan::Instance()->Shuffle();  // has no other order
  EXPECT_FALSE(Pan::Instance()->IsShuffling());
}

TEST_F(WheelTest, WhoKeepsTappingIsToldToSwipe) {
  Open("A|B|C");
  auto* message = canvas->GetBelow<WGGameplayMessage>();
  // The count of taps goes on from one call to the next.
  auto shownAfter = [&](std::vector<std::string> ways) {
    for (auto& way : ways) Swipe(way);
    return message->IsMessageShowing();
  };
  // Two taps, a real word, two taps: AB starts the count afresh. The tap in the next call is the
  // third in a row and brings the message.
  EXPECT_FALSE(shownAfter({"A", "A", "AB", "A", "A"}));
  EXPECT_TRUE(shownAfter({"A"}));
  Frames(300);
  EXPECT_FALSE(message->IsMessageShowing());
}

TEST(WheelOrderTest, TheLongestAnswerReadsClockwise) {
  // The longest answer is taken if it uses up the tiles: STOP comes before POST, which is as long
  // but later. CABS needs a tile that is missing and CAB leaves D over, so both give an empty
  // order.
  const struct {
    const char *word, *answers, *clockwiseFromLeftOfTheTop;
  } cases[] = {
      {"T|S|O|P", "TOP|STOP|POST", "STOP"},
      {"L|E|E", "EEL", "EEL"},
      {"QU|T|I", "IT|QUIT", "QUIT"},
      {"Y|G|M", "MY|GYM", "GYM"},
      {"A|B|C", "CABS", ""},  // needs other tiles
      {"A|B|C|D", "CAB", ""},
      {"A|B", "", ""},
  };
  for (auto& [word, answers, expected] : cases) {
    std::vector<std::string> tiles = WheelOrder::Tiles(word);
    std::vector<int> order = WheelOrder::Clockwise(tiles, answers);
    std::string read;
    // Slots run counter-clockwise from the top, so clockwise reading goes backwards. With four
    // tiles the slots are read as 1, 0, 3, 2, beginning left of the top.
    for (size_t i = 0; i < order.size(); i++)
      read += tiles[static_cast<size_t>(order[(order.size() + 1 - i) % order.size()])];
    EXPECT_EQ(read, expected) << word;
  }
}

TEST(WheelOrderTest, TilesMayHoldSeveralLetters) {
  // Spaces around the word are dropped, and without bars each character is a tile.
  const std::pair<const char*, std::vector<std::string>> cases[] = {
      {" CAT ", {"C", "A", "T"}}, {"QU|I|T", {"QU", "I", "T"}}, {"", {}}};
  for (auto& [word, tiles] : cases) EXPECT_EQ(WheelOrder::Tiles(word), tiles) << word;
  // Taking A first leaves BC, which no tile begins, so the search has to go back and use AB and
  // then C.
  EXPECT_EQ(WheelOrder::Spell({"A", "AB", "C"}, "ABC"), (std::vector{1, 2}));
  // A tile can be used once, and there is no second A.
  EXPECT_EQ(WheelOrder::Spell({"A", "B"}, "ABA"), std::vector<int>());
}
}  // namespace
