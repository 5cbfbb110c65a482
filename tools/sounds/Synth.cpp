#include "Synth.h"

#include <sndfile.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <cstdio>
#include <cstdlib>
#include <numbers>
#include <utility>

namespace {
constexpr double turn = 2 * std::numbers::pi;

double Noise() {
  thread_local uint32_t state = 1;  // the same noise every time
  state = state * 1664525 + 1013904223;
  return state / 2147483648.0 - 1;
}

// Lets through what lies around or below a frequency.
struct Filter {
  double low = 0, band = 0;
  void Step(double input, double hertz, double damping) {
    double speed = 2 * std::sin(std::numbers::pi * hertz / rate);
    low += speed * band;
    band += speed * (input - low - damping * band);
  }
};

// One of the two filters by which ears are modelled when loudness is measured (ITU-R BS.1770, at 48 kHz; near enough).
struct Weighting {
  double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;
  double Step(double x) {
    double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    x2 = std::exchange(x1, x);
    y2 = std::exchange(y1, y);
    return y;
  }
};
}  // namespace

const Instrument kalimba{
    .partials = {{1, 1, 0.42}, {2.01, 0.07, 0.2}, {3.0, 0.03, 0.12}, {5.4, 0.05, 0.045}, {8.9, 0.02, 0.02}},
    .attack = 0.002,
    .release = 0.4,
    .knock = 0.1,
    .knockPitch = 900};
const Instrument feltPiano{.partials = {{1, 1, 1.1},
                                        {2.001, 0.45, 0.9},
                                        {3.004, 0.22, 0.65},
                                        {4.01, 0.12, 0.5},
                                        {5.02, 0.07, 0.36},
                                        {6.04, 0.04, 0.26},
                                        {7.06, 0.02, 0.2}},
                           .attack = 0.009,
                           .release = 0.35,
                           .detune = 2.2,
                           .knock = 0.1,
                           .knockPitch = 240};
const Instrument pad{.partials = {{1, 1, 60}, {2, 0.4, 60}, {3, 0.2, 60}, {4, 0.09, 60}, {6, 0.03, 60}},
                     .attack = 1.1,
                     .release = 1.8,
                     .detune = 7};
const Instrument bell{
    .partials = {{1, 1, 0.5}, {2.76, 0.2, 0.22}, {5.4, 0.06, 0.1}}, .attack = 0.002, .release = 0.5, .detune = 1.5};
const Instrument wood{
    .partials = {{1, 1, 0.05}, {2.6, 0.25, 0.02}}, .attack = 0.0015, .release = 0.1, .knock = 0.3, .knockPitch = 700};
const Instrument bass{
    .partials = {{1, 0.8, 1.5}, {2, 0.45, 1}, {3, 0.16, 0.6}, {4, 0.05, 0.4}}, .attack = 0.02, .release = 0.4};

double Frequency(std::string_view note) {
  constexpr std::array steps = {9, 11, 0, 2, 4, 5, 7};  // of A to G above C
  int step = steps[static_cast<size_t>(note[0] - 'A')] + (note[1] == '#' ? 1 : 0);
  int octave = note.back() - '0';
  return 440 * std::pow(2, (step - 9) / 12.0 + octave - 4);
}

Recording::Recording(double seconds, bool loops) : loops(loops) {
  for (auto& channel : channels) channel.resize(static_cast<size_t>(std::lround(seconds * rate)));
}

float& Recording::At(int channel, long frame) {
  thread_local float beyond;
  auto& samples = channels[channel];
  long count = static_cast<long>(samples.size());
  if (loops) frame = (frame % count + count) % count;
  return frame >= 0 && frame < count ? samples[static_cast<size_t>(frame)] : beyond = 0;
}

void Recording::Note(const Instrument& instrument, double at, double frequency, double length, double volume,
                     double pan) {
  long begin = std::lround(at * rate), held = std::lround(length * rate);
  long end = held + std::lround(instrument.release * 3 * rate);
  double ringing = std::pow(330 / frequency, 0.4);
  double sides[] = {std::sqrt((1 - pan) / 2), std::sqrt((1 + pan) / 2)};
  std::vector<float> tone(static_cast<size_t>(end));
  double releaseStep = std::exp(-1 / (instrument.release * rate));

  for (int side = 0; side < 2; side++) {
    // Each ear hears one string a little more, which makes the tone wide.
    std::ranges::fill(tone, 0.f);
    double pitch = frequency * std::pow(2, (side ? 0.5 : -0.5) * instrument.detune / 1200);
    for (const Partial& partial : instrument.partials) {
      double hertz = pitch * partial.ratio;
      if (hertz > 14000) continue;
      std::complex<double> phase(0, -partial.volume);
      std::complex<double> step = std::polar(std::exp(-1 / (partial.seconds * ringing * rate)), turn * hertz / rate);
      for (float& sample : tone) {
        phase *= step;
        sample += static_cast<float>(phase.real());
        if (std::norm(phase) < 1e-10) break;
      }
    }
    Filter thumb;
    double knock = instrument.knock, level = 1;
    for (long i = 0; i < end; i++) {
      double rise = std::min(1.0, i / (instrument.attack * rate));
      if (i > held) level *= releaseStep;
      double sound = tone[static_cast<size_t>(i)] * rise * rise * (3 - 2 * rise) * level;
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
      double part = static_cast<double>(i) / count, swell = std::sin(std::numbers::pi * part);
      filter.Step(Noise(), fromHertz * std::pow(toHertz / fromHertz, part), 0.5);
      At(side, begin + i) += static_cast<float>(filter.band * swell * swell * volume);
    }
  }
}

// Eight echoes that feed each other. A loop goes round twice, so that its beginning already hears its end.
void Recording::Reverb(double share, double seconds) {
  constexpr std::array<size_t, 8> lengths = {1237, 1381, 1607, 1777, 1949, 2179, 2371, 2593};
  std::array<std::vector<double>, 8> lines;
  std::array<double, 8> damped{}, gains{};
  for (size_t i = 0; i < 8; i++) {
    lines[i].resize(lengths[i]);
    gains[i] = std::pow(0.001, lengths[i] / (seconds * rate));
  }
  size_t count = channels[0].size();
  std::vector<float> wet[2] = {std::vector<float>(count), std::vector<float>(count)};
  for (size_t i = 0; i < count * (loops ? 2 : 1); i++) {
    size_t frame = i % count;
    double sum = 0;
    for (size_t k = 0; k < 8; k++) {
      damped[k] += 0.45 * (lines[k][i % lengths[k]] - damped[k]);
      sum += damped[k];
    }
    for (size_t k = 0; k < 8; k++) lines[k][i % lengths[k]] = (damped[k] - sum / 4) * gains[k] + channels[k % 2][frame];
    wet[0][frame] = static_cast<float>(damped[0] - damped[2] + damped[4] - damped[6]);
    wet[1][frame] = static_cast<float>(damped[1] - damped[3] + damped[5] - damped[7]);
  }
  for (int side = 0; side < 2; side++)
    for (size_t i = 0; i < count; i++) channels[side][i] += static_cast<float>(wet[side][i] * share);
}

void Recording::Soften(double hertz) {
  double share = 1 - std::exp(-turn * hertz / rate);
  for (auto& channel : channels) {
    double level = loops ? channel.back() : 0;
    for (float& sample : channel) sample = static_cast<float>(level += share * (sample - level));
  }
}

void Recording::SetLoudness(double lufs) {
  double power = 0;
  for (auto& channel : channels) {
    Weighting head{1.53512, -2.69170, 1.19839, -1.69066, 0.73248}, low{1, -2, 1, -1.99005, 0.99007};
    for (float sample : channel) power += std::pow(low.Step(head.Step(sample)), 2);
  }
  double present = -0.691 + 10 * std::log10(power / channels[0].size());
  double gain = std::pow(10, (lufs - present) / 20);
  // Rare peaks are rounded off, everything else passes as it is.
  for (auto& channel : channels)
    for (float& sample : channel) {
      double loud = sample * gain, size = std::abs(loud);
      if (size > 0.6) loud = std::copysign(0.6 + 0.3 * std::tanh((size - 0.6) / 0.3), loud);
      sample = static_cast<float>(loud);
    }
}

void Recording::SetPeak(double decibels) {
  float peak = 1e-9f;
  for (auto& channel : channels)
    for (float sample : channel) peak = std::max(peak, std::abs(sample));
  auto gain = static_cast<float>(std::pow(10, decibels / 20) / peak);
  for (auto& channel : channels) {
    for (float& sample : channel) sample *= gain;
    // No click at the end.
    size_t fade = std::min<size_t>(channel.size(), rate / 20);
    for (size_t i = 0; i < fade; i++) channel[channel.size() - 1 - i] *= static_cast<float>(i) / fade;
  }
}

void Recording::Save(const std::string& path) const {
  SF_INFO info{};
  info.samplerate = rate;
  info.channels = 2;
  info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
  SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
  if (!file) {
    std::fprintf(stderr, "%s: %s\n", path.c_str(), sf_strerror(nullptr));
    std::exit(1);
  }
  double quality = 0.4;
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
