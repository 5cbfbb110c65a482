/*
 * Checks that a player without a chosen profile gets an invented name and picture that stay the
 * same after the Store is opened again, and that a choice of their own takes precedence.
 */
#include "social/accounts/SocialManager.h"

#include <gtest/gtest.h>

#include "core/app/App.h"
#include "engine/app/Frame.h"
#include "engine/storage/Store.h"
#include "player/Player.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
TEST(SocialManagerTest, WhoNeverChoseANameKeepsTheInventedOne) {
  TestFolder folder;
  Store::Open(folder.path);
  App::SetGame(WordGames::Quillora);
  std::string name = SocialManager::ProfileName();
  int avatar = SocialManager::AvatarID();
  EXPECT_NE(name.find(' '), std::string::npos) << name;
  EXPECT_TRUE(avatar >= 0 && avatar < SocialManager::MAX_AVATARS) << avatar;
  // Written out before the folder is opened again, so the second half reads what was saved instead
  // of inventing anew.
  Store::Flush();

  Store::Open(folder.path);
  App::SetGame(WordGames::Quillora);
  EXPECT_EQ(SocialManager::ProfileName(), name);
  EXPECT_EQ(SocialManager::AvatarID(), avatar);

  App::Player().Properties().profileName = "Zoë";
  // Zero therefore can't serve as the mark for no choice.
  App::Player().Properties().profileAvatarId = 0;  // the first picture is a choice too
  EXPECT_EQ(SocialManager::ProfileName(), "Zoë");
  EXPECT_EQ(SocialManager::AvatarID(), 0);
  Frame::End();
  App::SetGame(WordGames::Quillora);
  Store::Close();
}
}  // namespace
