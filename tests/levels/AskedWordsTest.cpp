/*
 * Goes through the words that the titles ask for and holds them against a list of words to avoid,
 * then checks which words the main title accepts. The first test gathers words from three
 * differently shaped sources into one map by title, so that a single loop can check them and name
 * the title at fault.
 */
#include <gtest/gtest.h>

#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"
#include "levels/LevelData.h"
#include "tests/levels/StopList.h"

// Titles with words of their own keep to the main title's list.
TEST(AskedWordsTest, NoTitleAsksForWhatMakesAnybodySad) {
  std::map<std::string, std::vector<std::string>> asked;
  LevelData pipkettle("game/Pipkettle/");
  for (const GameLevel& level : pipkettle.Levels("en", "A"))
    for (std::string& word : Strings::Split(level.answers, "|", false)) asked["Pipkettle"].push_back(std::move(word));
  const Json pastellio = Resources::Json("game/Pastellio/Levels/Levels");
  // The words are the keys of the "words" object; their values are not needed.
  for (const Json& level : pastellio.Items())
    for (auto& [word, ways] : level["words"].Members()) asked["Pastellio"].push_back(word);
  for (const std::string& length : Resources::List("game/Critterly/WordGroups/CommonWords")) {
    const Json words = Resources::Json("game/Critterly/WordGroups/CommonWords/" + length);
    for (const Json& word : words.Items()) asked["Critterly"].push_back(word.AsText());
  }

  ASSERT_EQ(asked.size(), 3);
  StopList stopped("stop.txt");
  for (auto& [title, words] : asked) {
    // A source that failed to load would pass the check below with nothing to look at, so each
    // title must bring more than 1000 words.
    ASSERT_GT(words.size(), 1000) << title;
    for (const std::string& word : words) EXPECT_FALSE(stopped.Has(word)) << title << " asks for " << word;
  }
}

TEST(AskedWordsTest, WhatEverybodyKnowsCountsAndWhatNobodyWantsToReadDoesNot) {
  const WordLists lists = WordLists::Load("game/Quillora/WordGroups/A/");
  // Being in one of the three lists is enough, however rare the word.
  auto counts = [&](const char* word) {
    return lists.common.Has(word) || lists.uncommon.Has(word) || lists.rare.Has(word);
  };
  for (const char* word : {"CAFE", "ECLAIR", "FIANCE", "PINATA", "APP", "BOT", "UFO", "ORCA", "TECH", "CITADEL"})
    EXPECT_TRUE(counts(word)) << word;
  for (const char* word : {"HOMO", "BITCHES", "PENIS", "CLIT"}) EXPECT_FALSE(counts(word)) << word;
}
