#include "books/library/TheLibraryLogic.h"
#include "engine/objects/SceneObject.h"
#include "levels/ChapterBookLogic.h"
#include "play/QLRChapterManager.h"

// Gives the player the book that was chosen as the reward for the one just finished.
class BookReward : public Component {
  void Created() override { QLRChapterManager::onLevelCompleted.Add(this, &BookReward::OnLevelCompleted); }
  void OnLevelCompleted() {
    if (ChapterBookLogic::PaysWithBook()) TheLibraryLogic::GrantTargetBook();
  }
};
REGISTER(BookReward, Component);
