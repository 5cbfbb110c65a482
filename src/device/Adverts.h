#pragma once

#include <functional>

// The phone's advert service. It loads one page and one video at a time, and a strip below the game.
namespace Adverts {
enum class Kind { Page, Video };

// What becomes of an advert that is shown. Hidden comes last, also when there was a reward.
struct Events {
  std::function<void()> displayed, failedToDisplay, clicked, rewarded, hidden;
};

void Load(Kind kind, std::function<void(bool loaded)> done);  // answers in a later frame
bool IsReady(Kind kind);
void Show(Kind kind, Events events);  // over the game, which pauses; nothing when none is ready

void ShowStrip(float height, std::function<void()> clicked);  // part of the screen's height
void HideStrip();

// What the service answers from now on; scripts try the other ones.
enum class Answer { Good, NothingLoaded, CannotDisplay };
extern Answer answer;
extern std::function<bool()> isOnline;  // without a connection nothing is loaded
}  // namespace Adverts
