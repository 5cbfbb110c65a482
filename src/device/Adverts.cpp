/*
 * Plays an advert service with sheets and a strip on the phone. Requests wait in asked until the
 * Events step of a frame, where a whole batch gets the same verdict on whether anything loaded.
 * Load stores that verdict for its kind in ready, and Show uses it up, so each advert shown needs
 * a load of its own. What happens to a shown advert is told straight from the choices on its
 * sheet.
 */
#include "device/Adverts.h"

#include <array>

#include "device/Device.h"
#include "device/Phone.h"
#include "engine/app/Frame.h"
#include "engine/log/Guard.h"

Adverts::Answer Adverts::answer = Answer::Good;

namespace {
using Phone::Words;

std::array<bool, 2> ready;
std::vector<std::function<void(bool)>> asked;
int stripsAsked = 0;  // counts what was asked of it, so that one hidden meanwhile does not appear

// Answers come from outside, and so between the game's own steps.
void Answer() {
  // Judged when answering, so a change of network or of the answer since the request counts.
  // CannotDisplay still loads well and fails only in Show.
  bool loaded = Device::HasNetwork() && Adverts::answer != Adverts::Answer::NothingLoaded;
  for (auto& done : std::exchange(asked, {})) Guard([&] { done(loaded); });
}
const Frame::Hook answering(Frame::Step::Events, Answer);

// Callers may leave events out, and calling an empty std::function would throw.
template <class... Values>
void Call(const std::function<void(Values...)>& event, Values... values) {
  if (event) event(values...);
}

void VisitShop() {
  Phone::Show({.title = Words("The shop is closed today", "Hoy la tienda está cerrada"),
               .text = Words("This is where an ad would lead to.", "Aquí llevaría un anuncio."),
               .choices = {{"back", Words("Back to the game", "Volver al juego"), {}}}});
}

// A choice on the sheet of an advert. The phone remembers how the last one ended.
Phone::Choice End(const char* name, std::string label, Adverts::Kind kind, std::function<void()> tell) {
  // The space joins kind and choice, so that a film watched to its end is remembered as "video
  // finish".
  std::string what = kind == Adverts::Kind::Video ? "video " : "page ";
  return {name, std::move(label), [=] {
            Phone::Remember("advert", what + name);
            tell();
          }};
}
}  // namespace

void Adverts::Start(std::function<void()> started) {
  ready = {};
  // The verdict is ignored: the start is reported even when nothing can load.
  asked.push_back([started](bool) { Call(started); });
}
void Adverts::SetConsent(bool given) { Phone::Remember("advertConsent", given); }

void Adverts::Load(Kind kind, std::function<void(bool)> done) {
  asked.push_back([=](bool loaded) {
    ready[size_t(kind)] = loaded;
    Call(done, loaded);
  });
}
bool Adverts::IsReady(Kind kind) { return ready[size_t(kind)]; }

void Adverts::Show(Kind kind, Events events) {
  // The mark is taken before anything else, so a failed display uses up the advert as well.
  // Without a mark no event is called, not even hidden.
  if (!std::exchange(ready[size_t(kind)], false)) return;
  if (answer == Answer::CannotDisplay) return Call(events.failedToDisplay);
  Phone::Sheet sheet{.title = Words("Very good tea", "Té muy bueno"),
                     .aside = Words("Ad", "Anuncio"),
                     .look = Phone::Sheet::Look::Page,
                     .picture = "phone/tea"};
  auto visit = End("visit", Words("Visit the shop", "Visitar la tienda"), kind, [events] {
    VisitShop();
    Call(events.clicked);
    Call(events.hidden);
  });
  auto close = End("close", Words("Close", "Cerrar"), kind, [events] { Call(events.hidden); });
  if (kind == Kind::Video) {
    sheet.look = Phone::Sheet::Look::Film;
    sheet.text = Words("A short film about leaves and hot water.", "Una película corta sobre hojas y agua caliente.");
    // Only this choice gives the reward; leaving by the shop or by closing ends the video without
    // it.
    auto finish = End("finish", Words("Watch to the end", "Ver hasta el final"), kind, [events] {
      Call(events.rewarded);
      Call(events.hidden);
    });
    sheet.choices = {finish, visit, close};
  } else {
    sheet.text = Words("From the shop around the corner.", "De la tienda de la esquina.");
    sheet.choices = {visit, close};
  }
  Phone::Show(std::move(sheet));
}

void Adverts::ShowStrip(float height, std::function<void(bool)> done, std::function<void()> clicked) {
  // The number is taken at the request and compared at the answer. If a first request gets 1 and
  // HideStrip then counts to 2, the answer finds them different and ends without calling done. A
  // newer ShowStrip outdates an older one in the same way.
  asked.push_back([=, asked = ++stripsAsked](bool loaded) {
    if (asked != stripsAsked) return;
    auto tapped = [clicked] {
      Call(clicked);
      VisitShop();
    };
    if (loaded)
      Phone::ShowStrip({.height = height,
                        .title = Words("Very good tea", "Té muy bueno"),
                        .text = Words("Ad · From the shop around the corner", "Anuncio · De la tienda de la esquina"),
                        .picture = "phone/tea",
                        .tapped = tapped});
    Call(done, loaded);
  });
}
void Adverts::HideStrip() {
  // Clearing the strip alone would not stop a request that is still waiting for its answer.
  stripsAsked++;
  Phone::ShowStrip({});
}
