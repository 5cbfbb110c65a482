/*
 * Fills one row of a chapter's level list, and refills it when the list recycles the row for
 * another index. ScrollCellIndex hands the row to the popup above it, and Setup turns a level
 * number, the player's current level and the level's word into texts and switched objects. The
 * play action is kept until OnPlay takes it.
 */
#include "books/earned/WGChapterSelectLevelItem.h"

#include "books/earned/TheLibraryBookProgressPopup.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "ui/Localization.h"

void WGChapterSelectLevelItem::Created() { playButton->clicked.Add(this, &WGChapterSelectLevelItem::OnPlay); }

void WGChapterSelectLevelItem::Setup(int level, int currentLevel, std::string levelWord, Action play) {
  // A negative level hides the row. Its old texts and action then stay as they were, and the next
  // Setup with a real level replaces them.
  object->SetActive(level >= 0);
  if (level < 0) return;
  playLevelCallback = std::move(play);
  // One of these three is on for each level: with currentLevel 12, level 11 gets the check mark,
  // 12 the play button and 13 the dark overlay.
  checkMark->SetActive(level < currentLevel);
  playButtonGroup->SetActive(level == currentLevel);
  darkOverlay->SetActive(level > currentLevel);
  levelText->text = FormatText(Localization::Localize("level_#_upper", "LEVEL {0}"), level);
  // What is not finished keeps its word to itself, and its length too.
  if (level >= currentLevel || levelWord.empty())
    levelWord = std::string(static_cast<size_t>(Random::Shared().Range(3, 8)), '?');
  ShowWord(levelWord);
}

void WGChapterSelectLevelItem::ShowWord(const std::string& word) {
  // Bars are taken out before the split, so that they get no tile: "AB|C" shows three.
  std::vector<std::string> signs = Strings::Characters(Strings::Replace(word, "|", ""));
  letters.Show(signs.size());
  for (size_t i = 0; i < signs.size(); i++) letters[i].GetBelow<Text>(true)->text = signs[i];
}

void WGChapterSelectLevelItem::ScrollCellIndex(int index) {
  if (auto* popup = object->GetAbove<TheLibraryBookProgressPopup>()) popup->SetupGridItem(*this, index);
}

void WGChapterSelectLevelItem::Describe(Members<WGChapterSelectLevelItem>& m) {
  using I = WGChapterSelectLevelItem;
  m.field("playButton", &I::playButton)
      .field("levelText", &I::levelText)
      .field("checkMark", &I::checkMark)
      .field("playButtonGroup", &I::playButtonGroup)
      .field("darkOverlay", &I::darkOverlay)
      .field("letters", &I::letters)
      .handler("ScrollCellIndex", &I::ScrollCellIndex);
}
REGISTER(WGChapterSelectLevelItem, Component);
