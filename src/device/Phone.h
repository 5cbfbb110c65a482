#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/values/Json.h"

class Painter;

// The stand-in for the phone around the game. Its services (adverts, reminders, links …) are files beside this one.
namespace Phone {
// What it remembers, also when the game dies a moment later: on disk when Remember returns.
Json Recall(std::string_view what);
void Remember(std::string_view what, Json value);

struct Choice {
  std::string name, label;  // the name is for scripts
  std::function<void()> chosen;
};

// Lies over the game, which pauses until somebody has chosen. What was chosen is told before the game goes on; the back
// key takes the last choice.
struct Sheet {
  std::string title, text;
  std::vector<Choice> choices;
  bool fullScreen = false;
};
void Show(Sheet sheet);
const Sheet* Shown();
extern std::function<size_t(const Sheet&)> person;  // chooses in a person's place, as the game that plays itself does
std::string Words(const char* english, const char* spanish);  // the phone speaks the device's language
void Choose(std::string_view name);  // throws std::invalid_argument where the sheet has no such choice

// A strip along the lower edge of the screen, over whatever the game shows. The game goes on.
struct Strip {
  float height = 0;  // part of the screen's; 0 for none
  std::string text;
  std::function<void()> tapped;
};
void ShowStrip(Strip strip);
}  // namespace Phone
