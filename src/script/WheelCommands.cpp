#include "core/Command.h"
#include "debug/autopilot/Autoplay.h"
#include "engine/input/Hands.h"
#include "levels/LevelScene.h"
#include "ui/windows/WGWindowManager.h"

using namespace Script;

namespace {
Work Swipe(const std::string& word) {
  auto touch = [word] {
    LevelScene* level = LevelScene::Instance();
    return level && level->Swipe(word);
  };
  return [swiped = false, swipe = Patiently(touch, [] { return "no level takes these letters now"; })]() mutable {
    if (!swiped) swiped = swipe();
    return swiped && !Hands::Busy();
  };
}

const Command swipe("swipe", [](const Words& words) { return Swipe(Word(words, 1, "a word")); });

// The first golden pears are explained in the middle of a level.
void CloseExplanation() {
  WGWindowManager* windows = WGWindowManager::Instance();
  if (windows && windows->ShowingWindow("WGGoldenPearsInfoPopup")) windows->CloseCurrentWindow();
}

// Every word that is still hidden, one after the other.
const Command solve("solve", [](const Words&) -> Work {
  auto hidden = [] {
    LevelScene* level = LevelScene::Instance();
    return level ? level->HiddenWords() : std::vector<std::string>();
  };
  auto ready = Patiently([hidden] { return !hidden().empty(); }, [] { return "there is no level to be solved"; });
  return [ready, hidden, begun = false, next = Work()]() mutable {
    if (!begun && !ready()) return false;
    begun = true;
    CloseExplanation();
    if (next && !next()) return false;
    std::vector<std::string> words = hidden();
    if (words.empty()) return true;
    next = Swipe(words.front());
    return false;
  };
});

// "autoplay 30": the game plays so many levels by itself, from the lobby on.
const Command autoplay("autoplay", [](const Words& words) -> Work {
  int levels = static_cast<int>(Number(words, 1, "a number of levels"));
  if (levels < 1) throw Failure("autoplay wants a number of levels");
  return [play = std::make_shared<Autoplay>(levels)]() mutable {
    if (!play) return true;
    if (!play->IsDone()) return false;
    if (std::string complaint = play->Complaint(); !complaint.empty())
      throw Failure(play->Summary() + "; " + complaint);
    play.reset();  // its pilot goes at the end of this frame, and only then may another one come
    return false;
  };
});
}  // namespace
