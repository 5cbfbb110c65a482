#include "device/Adverts.h"

#include <array>

#include "device/Phone.h"
#include "engine/app/Frame.h"

Adverts::Answer Adverts::answer = Answer::Good;
std::function<bool()> Adverts::isOnline;

namespace {
std::array<bool, 2> ready;
std::vector<std::pair<Adverts::Kind, std::function<void(bool)>>> loading;

// Answers come from outside, and so between the game's own steps.
void Answer() {
  for (auto& [kind, done] : std::exchange(loading, {})) {
    bool loaded = Adverts::answer != Adverts::Answer::NothingLoaded && (!Adverts::isOnline || Adverts::isOnline());
    ready[size_t(kind)] = loaded;
    if (done) done(loaded);
  }
}
const Frame::Hook hook(Frame::Step::Events, Answer);

void Call(const std::function<void()>& event) {
  if (event) event();
}
}  // namespace

void Adverts::Load(Kind kind, std::function<void(bool)> done) { loading.emplace_back(kind, std::move(done)); }
bool Adverts::IsReady(Kind kind) { return ready[size_t(kind)]; }

void Adverts::Show(Kind kind, Events events) {
  if (!std::exchange(ready[size_t(kind)], false)) return;
  if (answer == Answer::CannotDisplay) return Call(events.failedToDisplay);
  Phone::Sheet sheet{.title = Phone::Words("Advert", "Anuncio"), .text = {}, .choices = {}, .fullScreen = true};
  Phone::Choice close{"close", Phone::Words("Close", "Cerrar"), [events] { Call(events.hidden); }};
  Phone::Choice visit{"visit", Phone::Words("Visit the shop", "Visitar la tienda"), [events] {
                        Call(events.clicked);
                        Call(events.hidden);
                      }};
  if (kind == Kind::Video) {
    sheet.text = Phone::Words("A short film about very good tea.", "Una película corta sobre un té muy bueno.");
    sheet.choices.push_back({"finish", Phone::Words("Watch to the end", "Ver hasta el final"), [events] {
                               Call(events.rewarded);
                               Call(events.hidden);
                             }});
    sheet.choices.push_back(visit);
    close.label = Phone::Words("Close early", "Cerrar antes");
  } else {
    sheet.text =
        Phone::Words("Very good tea, from the shop around the corner.", "Té muy bueno, de la tienda de la esquina.");
    sheet.choices.push_back(visit);
  }
  sheet.choices.push_back(close);
  Phone::Show(std::move(sheet));
  Call(events.displayed);
}

void Adverts::ShowStrip(float height, std::function<void()> clicked) {
  Phone::ShowStrip({height, Phone::Words("Advert · Very good tea", "Anuncio · Té muy bueno"), std::move(clicked)});
}
void Adverts::HideStrip() { Phone::ShowStrip({}); }
