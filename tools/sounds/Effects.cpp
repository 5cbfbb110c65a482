#include "Effects.h"

namespace {
std::vector<Effect>& All() {
  static std::vector<Effect> all;
  return all;
}
}  // namespace

Effects::Effects(std::initializer_list<Effect> effects) {
  for (const Effect& effect : effects) All().push_back(effect);
}

void Effects::Play(const std::string& folder) {
  for (const Effect& effect : All()) {
    Recording recording(effect.seconds, false);
    for (const Tone& tone : effect.tones)
      recording.Note(tone.instrument, tone.at, Frequency(tone.note), effect.seconds, tone.volume, tone.pan);
    if (effect.breath.seconds > 0)
      recording.Wind(0, effect.breath.seconds, effect.breath.from, effect.breath.to, effect.breath.volume);
    recording.Reverb(effect.reverb, 1.2);
    recording.Soften(7000);
    recording.FadeOut(0.5);
    recording.SetLoudness(effect.loudness);
    recording.Save(folder + "/" + effect.name + ".ogg");
  }
}
