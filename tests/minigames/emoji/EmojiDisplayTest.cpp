/*
 * Looks words up despite small letters and surrounding spaces, and checks that the display is
 * enabled for a known word and disabled for an unknown one.
 */
#include "minigames/emoji/EmojiDisplay.h"

#include "tests/net/GameFixture.h"

namespace {
class EmojiDisplayTest : public GameFixture {};

TEST_F(EmojiDisplayTest, AWordBecomesItsPictureAndAnUnknownOneNothing) {
  EmojiDisplay& slot = *SceneObject::Create("Slot")->Add<EmojiDisplay>();
  slot.DisplayEmoji(" moon ");
  EXPECT_TRUE(slot.picture->ends_with("/crescent-moon")) << *slot.picture;
  EXPECT_TRUE(slot.IsEnabled());
  slot.DisplayEmoji("FLIBBERTIGIBBET");
  EXPECT_FALSE(slot.IsEnabled());
}
}  // namespace
