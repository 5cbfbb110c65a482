#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "ui/lists/Repeated.h"

// A level of a chapter: finished with its word, to be played now, or still to come.
class WGChapterSelectLevelItem : public Component {
 public:
  void Setup(int level, int currentLevel, std::string levelWord, Action play);

  static void Describe(Members<WGChapterSelectLevelItem>& m);

 private:
  void Created() override;
  void ScrollCellIndex(int index);
  void ShowWord(const std::string& word);
  void OnPlay() { std::exchange(playLevelCallback, {})(); }  // once, however often it is tapped

  Ref<Button> playButton;
  Ref<Text> levelText;
  Ref<SceneObject> checkMark, playButtonGroup, darkOverlay;
  Repeated<SceneObject> letters;
  Action playLevelCallback;
};
