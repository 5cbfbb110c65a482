#pragma once

#include <functional>

// The phone's advert service. It loads one page and one video at a time, and a strip below the game.
namespace Adverts {
void Start(std::function<void()> started);  // answers in a later frame, as all of these do
void SetConsent(bool given);                // whether the player may be told apart from others

enum class Kind { Page, Video };

// What becomes of an advert that is shown. Hidden comes last, also when there was a reward.
struct Events {
  std::function<void()> failedToDisplay, clicked, rewarded, hidden;
};

void Load(Kind kind, std::function<void(bool loaded)> done);
bool IsReady(Kind kind);
void Show(Kind kind, Events events);  // over the game, which pauses; nothing when none is ready

// Along the lower edge, as high as this part of the screen. The game goes on.
void ShowStrip(float height, std::function<void(bool loaded)> done, std::function<void()> clicked);
void HideStrip();

// What the service answers from now on; scripts try the other ones.
enum class Answer { Good, NothingLoaded, CannotDisplay };
extern Answer answer;
}  // namespace Adverts
