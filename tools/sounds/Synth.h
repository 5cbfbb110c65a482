#pragma once

#include <string>
#include <string_view>
#include <vector>

constexpr int rate = 44100;

struct Partial {
  double ratio;  // to the note's frequency
  double volume;
  double seconds;  // until it has faded to a third
};

// What a note is played on. Low notes ring longer than high ones.
struct Instrument {
  std::vector<Partial> partials;
  double attack = 0.003;    // seconds
  double release = 0.25;    // after the note's end
  double detune = 0;        // cents between its two strings
  double knock = 0;         // of felt or thumb, before the tone
  double knockPitch = 400;  // Hz
};

extern const Instrument kalimba, feltPiano, guitar, vibraphone, pad, bell, wood, bass;

// Two channels. What sounds beyond the end of a loop goes on at its beginning, so that nobody hears the seam.
class Recording {
 public:
  Recording(double seconds, bool loops);

  // Pan goes from -1, left, to 1. A softer touch is darker too.
  void Note(const Instrument& instrument, double at, double frequency, double length, double volume, double pan = 0,
            double touch = 1);
  void Wind(double at, double seconds, double fromHertz, double toHertz, double volume);  // a breath of noise
  void Reverb(double share, double seconds);
  void Soften(double hertz);  // takes off what lies above
  void SetLoudness(double lufs);
  void FadeOut(double share);  // of its length
  void Save(const std::string& path) const;

 private:
  float& At(int channel, long frame);

  bool loops;
  std::vector<float> channels[2];
};

double Frequency(std::string_view note);  // "F#4"
