/*
 * Plays two words of a small level and checks the link made for sharing, which must not give away
 * words still to be found.
 */
#include "social/invitations/WGScreenshotter.h"
#include "tests/play/LevelFixture.h"

namespace {
class ShareTest : public LevelFixture {};

TEST_F(ShareTest, TheLinkTellsOfTheLevelOnTheScreenOnlyWhatWasFound) {
  BeginAt(30);
  auto level = std::make_shared<GameLevel>();
  level->word = "S|T|A|R";
  level->answers = "STAR|ART|TSAR|RAT|*ARTS";
  level->SetLevelName("30");
  level->language = "en";
  WordRegion::Instance()->Load(level);
  Pan::Instance()->Load(*level);
  Pass(3);
  Swipe("RAT");
  Swipe("STAR");
  // Words stand by length and then in the order of the answers. ART is not found and becomes 000,
  // TSAR becomes 0000, and *ARTS also gives four zeros because the asterisk is no letter.
  EXPECT_EQ(WGScreenshotter::CurrentLevelLink(),
            "https://quillora.example/word/invite?chars=STAR&level=30&words=000_RAT_STAR_0000_0000");
}
}  // namespace
