#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/drawing/Picture.h"
#include "engine/values/Json.h"

// The stand-in for the phone around the game. Its services (adverts, reminders, links …) are files beside this one.
namespace Phone {
// What it remembers, each in a file of its own, also when the game dies a moment later: it is written when Remember
// returns. What is `lasting` outlives a loss of power too, and takes its time for that.
Json Recall(std::string_view what);                   // null when there is nothing
std::vector<Json> RecallList(std::string_view what);  // empty then
void Remember(std::string_view what, const Json& value, bool lasting = false);

std::string Words(const char* english, const char* spanish);  // the phone speaks the device's language

struct Choice {
  std::string name, label;  // the name is for scripts
  std::function<void()> chosen;
};

// Lies over the game, which pauses until somebody has chosen. What was chosen is told before the game goes on; it may
// show another sheet. The first choice is the obvious one, the last the way out, which the back key takes too.
struct Sheet {
  std::string title, text;
  std::vector<Choice> choices;
  std::string aside;  // a price, at the right of the title; on a page or film who shows it, in the corner
  enum class Look { Card, Page, Film, List } look = Look::Card;  // all but cards fill the screen
  std::string picture;                                           // of a page or film
  Picture shared = {};                                           // on a card, as large as it leaves room for
  std::shared_ptr<std::string> letter;                           // what a person writes on a card; none: nothing
};
void Show(Sheet sheet);
const Sheet* Shown();
void Choose(std::string_view name);                 // throws std::invalid_argument where the sheet has no such choice
extern std::function<size_t(const Sheet&)> person;  // chooses in a person's place, as the game that plays itself does

// A strip along the lower edge of the screen, over whatever the game shows. The game goes on.
struct Strip {
  float height = 0;  // part of the screen's; 0 for none
  std::string title, text, picture;
  std::function<void()> tapped;
};
void ShowStrip(Strip strip);
float StripHeight();  // that of the one that shows
}  // namespace Phone
