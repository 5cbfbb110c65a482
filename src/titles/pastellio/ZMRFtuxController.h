#pragma once

#include "engine/objects/SceneObject.h"
#include "titles/pastellio/ZMRGame.h"

enum class FTUX_TYPE {
  SWIPE_TO_MAKE_WORDS = 0,
  EACH_WORD_GIVES_RANDOM_FREE_LETTER = 1,
  TILE_REMOVED = 3,
  SIX_SEVEN_WORDS_GIVES_TWO_RANDOM_FREE_LETTERS = 4,
};

// Teaches Pastellio: a line each, when there is something to see.
class ZMRFtuxController : public Component {
 public:
  static ZMRFtuxController* Instance();

  void CheckFTUX();  // a level lies ready

  // While it is explained what an extra word brings, its letter waits for its turn.
  bool IsExtraWordFtuxInProgress() const { return isExtraWordFtuxStarted; }
  void SetupExtraWordRewardLetter(ZMRGame::Letter letter);
  std::optional<ZMRGame::Letter> TakeRewardLetter() { return std::exchange(rewardLetter, std::nullopt); }
  bool HasRewardLetter() const { return rewardLetter.has_value(); }
  void CompleteExtraWordFtux();

 protected:
  void Created() override;
  void Start() override;

 private:
  void Save() const;
  // But for the one about extra words.
  bool IsAllFtuxFinished() const { return isTileRemovedFtuxFinished && isRandomLettersRewardFtuxFinished; }
  void OnTilesRemoved();
  void OnExtraWordFound(const std::string& word);

  bool isTileRemovedFtuxFinished = false;
  bool isRandomLettersRewardFtuxFinished = false;
  bool isExtraWordFtuxFinished = false;
  bool isExtraWordFtuxStarted = false;
  std::optional<ZMRGame::Letter> rewardLetter;
};
