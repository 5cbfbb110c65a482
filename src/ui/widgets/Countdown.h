#pragma once

#include "engine/objects/Component.h"
#include "engine/values/DateTime.h"

// Tells in the text beside it how long it is until a moment, also after the game was away:
//   "Text": {}, "Countdown": {"clock": "server", "format": "units"}
//   countdown->RunTo(offer.end, {this, &WGOffer::Close});
class Countdown : public Component {
 public:
  enum class Clock { Game, Device, Server };  // all of them UTC
  enum class Format {
    Clock,  // 27:03:09, and 3d 02:10:05 from two days on
    Days,   // 01:03:03:09
    Short,  // the same without what is over: 03:03:09, 03:09
    Units,  // the two largest that count: 3d 2h, 2h 10m, 10m 5s, 5s
  };

  void RunTo(const DateTime& end, Action onEnd = {});  // the callback comes once, at the earliest in the next frame
  void Stop();
  TimeSpan Left() const;  // never below 0
  static std::string ToText(TimeSpan left, Format format);
  std::string pattern = "{0}";  // or a text around it, in the player's language

  static void Describe(Members<Countdown>& m);

 protected:
  void Enabled() override;

 private:
  Routine Run();

  Clock clock = Clock::Game;
  Format format = Format::Clock;
  DateTime end;
  Action onEnd;
  bool running = false;
};

inline auto Names(Countdown::Clock) {
  using C = Countdown::Clock;
  return std::to_array<std::pair<std::string_view, C>>(
      {{"game", C::Game}, {"device", C::Device}, {"server", C::Server}});
}
inline auto Names(Countdown::Format) {
  using F = Countdown::Format;
  return std::to_array<std::pair<std::string_view, F>>(
      {{"clock", F::Clock}, {"days", F::Days}, {"short", F::Short}, {"units", F::Units}});
}
