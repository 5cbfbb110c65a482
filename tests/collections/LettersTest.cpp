/*
 * Follows a letter from its tile in a level into the box and from there to its place in a
 * collection. AlphabetTileState keeps the tile's line and cell in the store, while the box, the
 * progress and the bonus belong to the player's properties. Finding the tile's own word collects
 * the letter, and finding others moves it on until it is lost. The last tests work with the box
 * window, with letters bought or told by another device, and with the reward that leads to the
 * next collection.
 */
#include <numeric>

#include "collections/letters/Alphabet2Manager.h"
#include "collections/letters/Alphabet2ManagerGameplay.h"
#include "collections/letters/WGAlphabetCollectionBoxPopup.h"
#include "collections/pets/QLRPetsManager.h"
#include "economy/GameEcon.h"
#include "engine/controls/Button.h"
#include "player/Player.h"
#include "tests/play/LevelFixture.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

namespace {
using Letters = Alphabet2Manager::Letters;

class LettersTest : public LevelFixture {
 protected:
  static Alphabet2Manager& Manager() { return *Alphabet2Manager::Instance(); }
  static PlayerProperties& Properties() { return App::Player().Properties(); }
  static Letters& Box() { return Alphabet2Manager::GetCurrentCollectionBox(); }

  // Loaded anew at each call, so a test that changes the result has to save it.
  static AlphabetTileState Tile() { return AlphabetTileState::Load(); }
  // Holds only while there is a tile, as the line comes from its state.
  static LineWord& Row() { return *WordRegion::Instance()->GetLines().at(static_cast<size_t>(Tile().line)); }
  // Spells other words than that of the tile.
  static void FindOthers(int count) {
    // The tile's own word is passed over before the count goes down, so it does not use up a turn.
    for (auto& word : WordRegion::Instance()->GetHiddenWords())
      if (word != Row().answer && count-- > 0) WordRegion::Instance()->CheckAnswer(word);
  }
  // Hands in one letter for every place of every word; done again, it brings the bonus for places
  // already filled.
  static void Complete(const std::vector<std::string>& words) {
    for (auto& word : words)
      for (int i = 0; i < static_cast<int>(word.size()); i++) Manager().CollectTileFromBox(word, i);
  }
  static void Tap(const char* button) {
    SceneObject* found = Objects::Find(button);
    // A failed assertion leaves only this helper, and the test goes on.
    ASSERT_TRUE(found) << button;
    found->Get<Button>()->Click();
    Pass(1.5f);
  }
};

TEST_F(LettersTest, TheRarerALetterTheMoreItIsWorth) {
  // Each limit belongs to the rarer side: 6 is already UNCOMMON and 2.2 already RARE, while 6.01
  // and 2.21 are not.
  const std::pair<float, LetterRarity> limits[] = {{6.01f, LetterRarity::COMMON},   {6, LetterRarity::UNCOMMON},
                                                   {2.2f, LetterRarity::RARE},      {0.5f, LetterRarity::SUPER},
                                                   {2.21f, LetterRarity::UNCOMMON}, {0, LetterRarity::SUPER}};
  for (auto& [frequency, rarity] : limits) EXPECT_EQ(AlphabetData::RarityOf(frequency), rarity) << frequency;
}

TEST_F(LettersTest, ALetterFillsItsPlaceOnceAndThenBringsCoins) {
  BeginAt(100);
  // A reference to the live list, so that assigning to it sets the game's own progress.
  Letters& progress = Alphabet2Manager::GetCurrentCollectionProgress();
  progress = {"CATS1111"};
  Manager().CollectTileFromBox("CAT", 1);
  // An entry is the word followed by a digit for each letter, 1 where the place is filled. Letter
  // 1 of CAT gives CAT010, and letter 0 later makes it CAT110.
  EXPECT_EQ(progress, (Letters{"CATS1111", "CAT010"}));
  Manager().CollectTileFromBox("CAT", 1);
  // The place was filled already, so the letter counts as bonus and the entry stays.
  EXPECT_EQ(Properties().abCurrentCollectionBonus, 1);
  Manager().CollectTileFromBox("CAT", 0);
  EXPECT_EQ(progress, (Letters{"CATS1111", "CAT110"}));
}

TEST_F(LettersTest, ABoxAlwaysGoesToTheSamePlacesAndLeavesChanceAlone) {
  BeginAt(100);
  Properties().abCurrentCollectionIndex = 1;  // SUN, RAIN, STAR
  auto places = [](const Letters& box) {
    std::string text;
    for (auto& drop : Manager().GetRandomSeededPositionsForCollection(box)) {
      // Each drop must name a place where its word really has that letter.
      EXPECT_EQ(drop.word.substr(static_cast<size_t>(drop.index), 1), drop.letter);
      text += drop.letter + drop.word + std::to_string(drop.index) + " ";
    }
    return text;
  };
  Random::SetSeed(3);
  // The first number after the seed is noted and the seed set again. If placing the box drew from
  // the shared generator, the number that follows would be another one.
  int next = Random::Shared().Next();
  Random::SetSeed(3);
  std::string first = places({"U", "T", "?", "S", "A"});
  EXPECT_EQ(Random::Shared().Next(), next);
  EXPECT_EQ(places({"U", "T", "?", "S", "A"}), first);
  // U occurs only in SUN, at index 1, which is written as letter, word and index: USUN1.
  EXPECT_TRUE(first.ends_with("USUN1 ")) << "the rarest comes last: " << first;
}

TEST_F(LettersTest, ATileHopsAwayFromOtherWordsUntilItIsLost) {
  BeginAt(150);
  ASSERT_FALSE(Tile().letter.empty());
  ASSERT_EQ(Tile().cell, 0);
  EXPECT_EQ(Box().size(), 4u);
  FindOthers(1);
  EXPECT_EQ(Tile().cell, 1);
  EXPECT_TRUE(Alphabet2ManagerGameplay::Instance()->GetLetterTransform()->GetBelow<Image>());

  // A hint that shows its cell drives it on too, a level opened again does not.
  WordRegion::Instance()->HintClick(true, &Row(), Row().cells[1].get());
  EXPECT_EQ(Tile().cell, 2);
  Store::Flush();
  Open();
  EXPECT_EQ(Tile().cell, 2);
  EXPECT_TRUE(Manager().currentAlphabetTileObject);

  // From cell 2 a row of five needs three more words: two lead to cells 3 and 4, and the third
  // drives the tile off the end.
  int left = static_cast<int>(Row().cells.size()) - 2;
  // One of the hidden words is the tile's own and does not count, hence more than are needed.
  ASSERT_GT(static_cast<int>(WordRegion::Instance()->GetHiddenWords().size()), left);
  FindOthers(left);
  EXPECT_TRUE(Tile().letter.empty());
  EXPECT_FALSE(Alphabet2Manager::HasCollectedTile());
  EXPECT_EQ(Box().size(), 4u);
}

TEST_F(LettersTest, APetSavesTheTileOnce) {
  BeginAt(150);
  auto* pet = QLRPetsManager::GetPetWithTriggeredAbility(
      QLRPetsTriggeredAbility::ADDITIONAL_CHANCE_AT_MOVING_OBJECTS_NORMAL_GAMEPLAY);
  // A pet helps only when it is both unlocked and fed.
  pet->MarkUnlocked();
  pet->MarkFed();
  AlphabetTileState tile = Tile();
  // On the last cell of the last line the next other word would lose the tile.
  tile.line = static_cast<int>(WordRegion::Instance()->GetLines().size()) - 1;
  tile.cell = static_cast<int>(WordRegion::Instance()->GetLines().back()->cells.size()) - 1;
  tile.Save();
  FindOthers(1);
  // The tile does vanish at first, and the pet brings it back to the same cell a moment later.
  EXPECT_FALSE(Manager().currentAlphabetTileObject);
  Pass(2);
  EXPECT_TRUE(Manager().currentAlphabetTileObject);
  EXPECT_EQ(Tile().cell, tile.cell);
  FindOthers(1);
  EXPECT_TRUE(Tile().letter.empty());
}

TEST_F(LettersTest, TilesComeAtTheirTimes) {
  BeginAt(150);
  AlphabetTileState state = Tile();
  WordRegion::Instance()->CheckAnswer(Row().answer);
  EXPECT_EQ(Box().size(), 5u);
  EXPECT_TRUE(Alphabet2Manager::HasCollectedTile());

  const std::pair<int, bool> gaps[] = {{0, false}, {1, true}};  // completed levels since, where one is due
  for (auto& [lapsed, comes] : gaps) {
    // The levels are the same in both rounds and only levelsLapsed changes: with 0 no tile comes,
    // with 1 there is one. All of it is written again each round because opening the level may
    // change it.
    state = Tile();
    state.level = 140;
    state.levelsLapsed = lapsed;
    state.Save();
    Properties().abNextLevel = 141;
    Properties().Save();
    Store::Flush();
    Store::SetInt("player_level", 151);
    Open();
    EXPECT_EQ(!Tile().letter.empty(), comes) << lapsed;
  }
}

// They come in a box of their own, whatever happens before it is opened.
TEST_F(LettersTest, BoughtLettersWaitForTheirBox) {
  BeginAt(100);
  Letters own = Box();
  Alphabet2Manager::KeepPurchasedLetters({"E", "Q", "A"});  // nothing wants a Q
  Store::Flush();
  greetings = true;
  Open();
  // Other windows may come first and are closed one by one. The limit ends the loop should the box
  // never show.
  for (int i = 0; i < 20 && !WGWindowManager::Instance()->ShowingWindow<WGAlphabetCollectionBoxPopup>(); i++) {
    WGWindowManager::Instance()->CloseCurrentWindow();
    Pass(1);
  }
  Pass(1);  // it answers once it has been seen
  Tap("SkipButton");
  // A copy, since the next button empties the list.
  Letters bought = Alphabet2Manager::GetPurchasedLetters();
  EXPECT_EQ(bought.size(), 3u);
  // The letter in the middle is left open, because the Q has no place to go to.
  EXPECT_EQ(bought[0] + bought[2], "EA");
  Tap("ContinueButton");
  EXPECT_TRUE(Alphabet2Manager::GetPurchasedLetters().empty());
  EXPECT_EQ(Box(), own);
  auto ones = [](const std::string& entry) { return std::ranges::count(entry, '1'); };
  auto& progress = Alphabet2Manager::GetCurrentCollectionProgress();
  // Counts the filled places over all entries. E and A fill two, and the third letter may or may
  // not add another.
  auto filled = std::transform_reduce(progress.begin(), progress.end(), int64_t{0}, std::plus{}, ones);
  EXPECT_GE(filled, 2);
  EXPECT_LE(filled, 3);
}

TEST_F(LettersTest, WhatAnotherDeviceFindsWhileTheBoxIsOpenStaysInIt) {
  for (const char* button : {"ContinueButton", "RedrawButton"}) {
    BeginAt(100);
    // Enough coins for the redraw in the second round.
    App::Player().AddCredits(500, "Test");
    Box() = {"E", "A", "E", "T", "R"};
    App::Title().ShowPaneMonolith("WGAlphabetCollectionBoxPopup", false);
    Pass(4);
    Tap("SkipButton");
    Letters all = Box();
    // The box shows E, A, E, T, R when a third E arrives from elsewhere. Continuing must take out
    // just the two it has shown, and a redraw must change five letters and leave the sixth.
    all.insert(all.begin(), "E");
    Json told = Properties().Shared();
    told.Set("ab_curr_coll_box", Json::Array({all.begin(), all.end()}).Write());
    Properties().TakeShared(Json::Object({{"alphabet_progress", told}}));
    ASSERT_EQ(Box(), all);
    Tap(button);
    ASSERT_EQ(Box().size(), button == std::string("ContinueButton") ? 1u : 6u);
    EXPECT_EQ(Box()[0], "E");
  }
}

TEST_F(LettersTest, AFullCollectionPaysAndLeadsToTheNext) {
  BeginAt(100);
  // Kept to compare with later, when the current collection has become another.
  auto words = Manager().GetCurrentCollection();
  EXPECT_FALSE(Manager().IsCurrentCollectionComplete());
  Complete(words);
  EXPECT_TRUE(Manager().IsCurrentCollectionComplete());
  EXPECT_EQ(Alphabet2Manager::GetCurrentRewardAmount(), 500);
  Complete({words[0]});
  // Letters for places already filled raise the reward above the 500 of a full collection.
  EXPECT_GT(Alphabet2Manager::GetCurrentRewardAmount(), 500);

  // Tiles found meanwhile are worth as many letters of the next one, whose language may be another.
  Box() = {"Q", "Q"};
  Localization::Instance()->SetCurrentLanguage("es");
  // A new language does not touch the collection under way; it takes effect when this one is
  // completed.
  EXPECT_EQ(Manager().GetCurrentCollection(), words);
  Manager().CompleteCurrentCollection();
  EXPECT_NE(Manager().GetCurrentCollection(), words);
  EXPECT_EQ(Properties().abCurrentLanguage, "es");
  // Both letters find a place although they were collected under the old collection.
  EXPECT_EQ(Manager().GetRandomSeededPositionsForCollection(Box()).size(), 2u);
  // The bonus ended with the collection that earned it.
  EXPECT_EQ(Alphabet2Manager::GetCurrentRewardAmount(), 500);
  EXPECT_EQ(Properties().abTotalCollectionsComplete, 1);
}
}  // namespace
