/*
 * Reckons sounds from sines and noise and writes them as Ogg Vorbis. Note builds one tone for each
 * ear with AddPartial, shapes it and adds it through At, as Wind does with filtered noise, so
 * sounds pile up in the two channels and the overhang of a loop wraps round to its start. Reverb,
 * Soften, SetLoudness and FadeOut rework the whole recording in place and hear only what was put
 * in before them, so notes come first and Save last. Noise keeps one running state for each
 * thread, hence its values depend on what was drawn earlier.
 */
#include "Synth.h"

#include <sndfile.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <numbers>
#include <utility>

namespace {
constexpr double turn = 2 * std::numbers::pi;

// The state wraps at 2^32; dividing by 2^31 and taking off 1 brings it between -1 and just under
// 1. The first state after 1 is 1015568748, which gives about -0.527.
double Noise() {
  thread_local uint32_t state = 1;  // the same noise every time
  state = state * 1664525 + 1013904223;
  return state / 2147483648.0 - 1;
}

// Lets through what lies around or below a frequency.
struct Filter {
  double low = 0, band = 0;
  // Band must be driven by the new low: with the old one the filter would swell as soon as speed
  // exceeded damping. In this order it holds while speed² + 2 * damping * speed is under 4, up to
  // about 12.5 kHz for a damping of 0.5.
  void Step(double input, double hertz, double damping) {
    double speed = 2 * std::sin(std::numbers::pi * hertz / rate);
    low += speed * band;
    band += speed * (input - low - damping * band);
  }
};

// Adds a fading sine. Eight samples are reckoned side by side, which is several times as fast as one after the other.
void AddPartial(std::vector<float>& tone, double hertz, double volume, double seconds) {
  constexpr size_t lanes = 8;
  // Each multiplication by step turns and shrinks phase by one sample. It starts at -i times the
  // volume, so its real part is a sine that rises from zero without a click.
  std::complex<double> step = std::polar(std::exp(-1 / (seconds * rate)), turn * hertz / rate), phase(0, -volume);
  std::array<float, lanes> real, imaginary;
  for (size_t k = 0; k < lanes; k++) {
    phase *= step;
    real[k] = static_cast<float>(phase.real());
    imaginary[k] = static_cast<float>(phase.imag());
  }
  // Step to the eighth power: lane k yields samples k, k + 8, k + 16 and so on, without waiting
  // for its neighbours.
  std::complex<double> leap = std::pow(step, static_cast<double>(lanes));
  auto along = static_cast<float>(leap.real()), across = static_cast<float>(leap.imag());
  // The sample at which the fading volume reaches 1e-5. For volume 1 and 0.45 seconds that is
  // 19845 * 11.51, about 228500 samples or 5.2 s. A partial that starts below 1e-5 gives a
  // negative count and adds nothing.
  double audible = seconds * rate * std::log(volume / 1e-5);
  size_t end = std::min(tone.size(), static_cast<size_t>(std::max(audible, 0.0)));
  for (size_t i = 0; i + lanes <= end; i += lanes)
    for (size_t k = 0; k < lanes; k++) {
      tone[i + k] += real[k];
      float next = real[k] * along - imaginary[k] * across;
      imaginary[k] = real[k] * across + imaginary[k] * along;
      real[k] = next;
    }
}

// One of the two filters by which ears are modelled when loudness is measured (ITU-R BS.1770, at 48 kHz; near enough).
struct Weighting {
  double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;
  // Exchange hands the older value down as the new one comes in. The history belongs to one
  // signal, so each channel needs a fresh filter.
  double Step(double x) {
    double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    x2 = std::exchange(x1, x);
    y2 = std::exchange(y1, y);
    return y;
  }
};
}  // namespace

// Synth.h declares these extern, without which a const here would be private to this file. Line
// and Piece hold references, which scores may bind before these objects are built, but the
// partials may only be read once they are.
const Instrument kalimba{
    .partials = {{1, 1, 0.45}, {2.01, 0.14, 0.28}, {3.0, 0.06, 0.16}, {5.4, 0.08, 0.07}, {8.9, 0.03, 0.025}},
    .attack = 0.002,
    .release = 0.4,
    .knock = 0.1,
    .knockPitch = 900};
// A struck string sinks fast at first and then rings on for long.
const Instrument feltPiano{.partials = {{1, 0.6, 0.5},
                                        {1, 0.45, 2},
                                        {2.001, 0.5, 0.8},
                                        {3.004, 0.26, 0.6},
                                        {4.01, 0.15, 0.45},
                                        {5.02, 0.09, 0.34},
                                        {6.04, 0.05, 0.26},
                                        {7.06, 0.03, 0.2},
                                        {9.1, 0.015, 0.12}},
                           .attack = 0.007,
                           .release = 0.35,
                           .detune = 2.2,
                           .knock = 0.1,
                           .knockPitch = 240};
// Nylon strings, plucked near the sound hole.
const Instrument guitar{.partials = {{1, 0.8, 0.9},
                                     {2, 0.7, 0.7},
                                     {3, 0.4, 0.5},
                                     {4.01, 0.2, 0.36},
                                     {6.02, 0.1, 0.22},
                                     {7.03, 0.07, 0.16},
                                     {8.05, 0.04, 0.12}},
                        .attack = 0.003,
                        .release = 0.25,
                        .detune = 1,
                        .knock = 0.12,
                        .knockPitch = 420};
const Instrument vibraphone{
    .partials = {{1, 1, 1.3}, {4, 0.14, 0.3}, {10, 0.03, 0.05}}, .attack = 0.004, .release = 0.5, .detune = 1.5};
// With 60 seconds to fade, the partials hardly sink during a note, so attack and release alone
// shape it.
const Instrument pad{.partials = {{1, 1, 60}, {2, 0.4, 60}, {3, 0.2, 60}, {4, 0.09, 60}, {6, 0.03, 60}},
                     .attack = 1.1,
                     .release = 1.8,
                     .detune = 7};
const Instrument bell{
    .partials = {{1, 1, 0.5}, {2.76, 0.16, 0.2}, {5.4, 0.05, 0.1}}, .attack = 0.002, .release = 0.5, .detune = 1.5};
const Instrument wood{
    .partials = {{1, 1, 0.05}, {2.6, 0.25, 0.02}}, .attack = 0.0015, .release = 0.1, .knock = 0.3, .knockPitch = 700};
const Instrument bass{
    .partials = {{1, 0.8, 1.5}, {2, 0.45, 1}, {3, 0.16, 0.6}, {4, 0.05, 0.4}}, .attack = 0.02, .release = 0.4};

// Octaves begin at C, which is why A and B count 9 and 11. "F#4" gives step 6, so 440 * 2^(-3/12),
// about 370 Hz. It takes a capital A to G, perhaps a sharp, and one digit; there are no flats.
double Frequency(std::string_view note) {
  constexpr std::array steps = {9, 11, 0, 2, 4, 5, 7};  // of A to G above C
  int step = steps[static_cast<size_t>(note[0] - 'A')] + (note[1] == '#' ? 1 : 0);
  int octave = note.back() - '0';
  return 440 * std::pow(2, (step - 9) / 12.0 + octave - 4);
}

Recording::Recording(double seconds, bool loops) : loops(loops) {
  for (auto& channel : channels) channel.resize(static_cast<size_t>(std::lround(seconds * rate)));
}

// Wraps by one length at most, so what lies further beyond a loop is dropped, as is all that lies
// outside a sound that doesn't loop. Such writes land in a spare value that is set to zero each
// time.
float& Recording::At(int channel, long frame) {
  thread_local float beyond;
  auto& samples = channels[channel];
  long count = static_cast<long>(samples.size());
  if (loops && frame < 0) frame += count;
  if (loops && frame >= count) frame -= count;
  return frame >= 0 && frame < count ? samples[static_cast<size_t>(frame)] : beyond = 0;
}

void Recording::Note(const Instrument& instrument, double at, double frequency, double length, double volume,
                     double pan, double touch) {
  long begin = std::lround(at * rate), held = std::lround(length * rate);
  // The tail is three releases long and falls as a cube, so one release after the note's end
  // (2/3)^3, or 0.3, is left.
  long dying = std::lround(instrument.release * 3 * rate), end = held + dying;
  // E4, near 330 Hz, rings as long as its partials say; A2 at 110 Hz rings 1.55 times as long, A5
  // at 880 Hz 0.68 times.
  double ringing = std::pow(330 / frequency, 0.4);
  // The squares add up to 1, so a note keeps its power wherever it is panned. In the middle each
  // side gets 0.707.
  double sides[] = {std::sqrt((1 - pan) / 2), std::sqrt((1 + pan) / 2)};
  std::vector<float> tone(static_cast<size_t>(end));

  for (int side = 0; side < 2; side++) {
    // Each ear hears one string a little more, which makes the tone wide.
    std::ranges::fill(tone, 0.f);
    double pitch = frequency * std::pow(2, (side ? 0.5 : -0.5) * instrument.detune / 1200);
    // A touch of 0.8 leaves 0.8 of the first partial but 0.51 of the third, which is what darkens
    // soft notes. Partials from 14 kHz up are left out, well before half the sample rate, where
    // they would fold back as false tones.
    for (const Partial& partial : instrument.partials)
      if (double hertz = pitch * partial.ratio; hertz < 14000)
        AddPartial(tone, hertz, partial.volume * std::pow(touch, partial.ratio), partial.seconds * ringing);
    Filter thumb;
    double knock = instrument.knock * touch;
    for (long i = 0; i < end; i++) {
      double sound = tone[static_cast<size_t>(i)];
      if (double rise = i / (instrument.attack * rate); rise < 1) sound *= rise * rise * (3 - 2 * rise);
      if (i > held) sound *= std::pow(static_cast<double>(end - i) / dying, 3);
      // The knock is added after attack and release have shaped the tone, so it is heard at once.
      // It fades by a factor e every 8 ms; from 0.1 it falls under 1e-4 after some 55 ms, and then
      // no more noise is drawn.
      if (knock > 1e-4) {
        thumb.Step(Noise() * knock, instrument.knockPitch, 0.8);
        knock *= 1 - 1 / (0.008 * rate);
        sound += thumb.low * 2;
      }
      At(side, begin + i) += static_cast<float>(sound * volume * sides[side]);
    }
  }
}

void Recording::Wind(double at, double seconds, double fromHertz, double toHertz, double volume) {
  long begin = std::lround(at * rate), count = std::lround(seconds * rate);
  for (int side = 0; side < 2; side++) {
    Filter filter;
    for (long i = 0; i < count; i++) {
      // The swell is squared below and is zero at both ends, so the noise neither starts nor stops
      // with a click. The pitch glides by ratio: from 500 to 2000 Hz it passes 1000 halfway.
      double part = static_cast<double>(i) / count, swell = std::sin(std::numbers::pi * part);
      filter.Step(Noise(), fromHertz * std::pow(toHertz / fromHertz, part), 0.5);
      At(side, begin + i) += static_cast<float>(filter.band * swell * swell * volume);
    }
  }
}

// Eight echoes that feed each other. Their walls sway a little, or else the room would favour some notes over others.
// The beginning of a loop already hears its end.
void Recording::Reverb(double share, double seconds) {
  constexpr std::array<size_t, 8> lengths = {1531, 1801, 2111, 2389, 2687, 3001, 3413, 3797};
  // Must exceed the longest way, 3797 + 48 + 1, and be a power of two: i - whole wraps below zero
  // early on, and only then does the remainder still find the right place.
  constexpr size_t room = 4096;
  constexpr double depth = 24;
  size_t count = channels[0].size();
  std::array<std::vector<double>, 8> lines;
  std::array<double, 8> damped{}, gains{};
  std::array<std::complex<double>, 8> sway, swaying;
  for (size_t i = 0; i < 8; i++) {
    lines[i].resize(room);
    // Each line loses in proportion to its length, so that all of them have sunk by 60 dB after
    // the given seconds.
    gains[i] = std::pow(0.001, lengths[i] / (seconds * rate));
    sway[i] = std::polar(1.0, static_cast<double>(i));
    double turns = std::round((0.3 + 0.11 * i) * count / rate);  // whole ones, for the sake of loops
    swaying[i] = std::polar(1.0, turn * turns / count);
  }
  std::vector<float> wet[2] = {std::vector<float>(count), std::vector<float>(count)};
  // A loop first runs through its last frames to fill the lines. Those frames come round again at
  // the end, and their wet values are then overwritten, not added. The dry channels must stay
  // untouched until then, hence the separate wet ones.
  size_t before = loops ? std::min(count, static_cast<size_t>(seconds * 1.5 * rate)) : 0;
  for (size_t i = 0; i < count + before; i++) {
    size_t frame = (i + count - before) % count;
    double sum = 0;
    for (size_t k = 0; k < 8; k++) {
      sway[k] *= swaying[k];
      double way = static_cast<double>(lengths[k]) + depth * (1 + sway[k].real());
      auto whole = static_cast<size_t>(way);
      double near = lines[k][(i - whole) % room], far = lines[k][(i - whole - 1) % room];
      // The way is seldom a whole number, so the value is taken between two neighbours. Following
      // it by only 0.45 takes off the highs at each round, as walls do.
      damped[k] += 0.45 * (near + (far - near) * (way - static_cast<double>(whole)) - damped[k]);
      sum += damped[k];
    }
    // Taking off a quarter of the sum mixes the lines without changing their total energy. The
    // quarter is 2 / 8 and would have to change with the number of lines.
    for (size_t k = 0; k < 8; k++) lines[k][i % room] = (damped[k] - sum / 4) * gains[k] + channels[k % 2][frame];
    wet[0][frame] = static_cast<float>(damped[0] - damped[2] + damped[4] - damped[6]);
    wet[1][frame] = static_cast<float>(damped[1] - damped[3] + damped[5] - damped[7]);
  }
  for (int side = 0; side < 2; side++)
    for (size_t i = 0; i < count; i++) channels[side][i] += static_cast<float>(wet[side][i] * share);
}

void Recording::Soften(double hertz) {
  double share = 1 - std::exp(-turn * hertz / rate);
  for (auto& channel : channels) {
    // A loop starts from its last sample, so the filter doesn't fade in at the seam.
    double level = loops ? channel.back() : 0;
    for (float& sample : channel) sample = static_cast<float>(level += share * (sample - level));
  }
}

// Ears judge a loop by the whole of it, a short sound by its loudest moment.
void Recording::SetLoudness(double lufs) {
  size_t count = channels[0].size(), moment = loops ? count : std::min<size_t>(count, rate / 5);
  std::vector<double> power(count);
  for (auto& channel : channels) {
    Weighting head{1.53512, -2.69170, 1.19839, -1.69066, 0.73248}, low{1, -2, 1, -1.99005, 0.99007};
    for (size_t i = 0; i < count; i++) power[i] += std::pow(low.Step(head.Step(channel[i])), 2);
  }
  double sum = 0, loudest = 0;
  for (size_t i = 0; i < count; i++) {
    // A running sum over the last 8820 frames, a fifth of a second; in a loop nothing is ever
    // taken off, so the loudest sum is the whole.
    sum += power[i] - (i >= moment ? power[i - moment] : 0);
    loudest = std::max(loudest, sum);
  }
  double present = -0.691 + 10 * std::log10(loudest / static_cast<double>(moment));
  // If -26 is measured and -20 wanted, the gain is 10^(6/20), about 2. There must be some sound to
  // measure.
  double gain = std::pow(10, (lufs - present) / 20);
  // Rare peaks are rounded off, everything else passes as it is.
  for (auto& channel : channels)
    for (float& sample : channel) {
      double loud = sample * gain, size = std::abs(loud);
      // Bends smoothly from 0.6 on and never passes 0.9: a peak of 0.9 becomes 0.83.
      if (size > 0.6) loud = std::copysign(0.6 + 0.3 * std::tanh((size - 0.6) / 0.3), loud);
      sample = static_cast<float>(loud);
    }
}

void Recording::FadeOut(double share) {
  for (auto& channel : channels) {
    auto fade = static_cast<size_t>(static_cast<double>(channel.size()) * share);
    // Counts from the end, so the last sample becomes zero and the middle of the fade keeps a
    // quarter.
    for (size_t i = 0; i < fade; i++)
      channel[channel.size() - 1 - i] *= static_cast<float>(std::pow(static_cast<double>(i) / fade, 2));
  }
}

void Recording::Save(const std::string& path) const {
  std::filesystem::create_directories(std::filesystem::path(path).parent_path());
  SF_INFO info{};
  info.samplerate = rate;
  info.channels = 2;
  info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
  SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
  // A missing file ends the whole program, so that no set of sounds is left incomplete unnoticed.
  if (!file) {
    std::fprintf(stderr, "%s: %s\n", path.c_str(), sf_strerror(nullptr));
    std::exit(1);
  }
  double quality = 0.25;
  sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
  // In small portions: the encoder keeps a whole one on its stack.
  std::vector<float> frames(2048);
  for (size_t begin = 0; begin < channels[0].size(); begin += 1024) {
    size_t count = std::min<size_t>(1024, channels[0].size() - begin);
    for (size_t i = 0; i < count; i++)
      for (size_t side = 0; side < 2; side++) frames[i * 2 + side] = channels[side][begin + i];
    sf_writef_float(file, frames.data(), static_cast<sf_count_t>(count));
  }
  sf_close(file);
}
