#include "engine/input/Hands.h"
#include "play/wheel/WheelFinger.h"
#include "script/Command.h"

using namespace Script;

namespace {
Work Swipe(const std::string& word) {
  return [swiped = false, swipe = Patiently([word] { return WheelFinger::Swipe(word); },
                                            [] { return "there is no wheel to be touched"; })]() mutable {
    if (!swiped) swiped = swipe();
    return swiped && !Hands::Busy();
  };
}

const Command swipe("swipe", [](const Words& words) { return Swipe(Word(words, 1, "a word")); });
}  // namespace
