#pragma once

#include <string_view>

#include "engine/objects/Callback.h"
#include "engine/objects/Fields.h"
#include "engine/sound/SoundClip.h"

class SoundSource;

// All that can be heard. How long a sound lasts is counted in frames, never asked of the device, so that the game runs
// the same with and without one.
class Sounds {
 public:
  // By resource path, the same clip for the same path; empty when there is none.
  static SoundClip Find(std::string_view path);

  // Lets the game be heard; the device is opened in the background with the first sound. Runs without a window leave
  // this out.
  static void UseDevice();
  static void Step(float seconds);

  static CallbackList<const SoundFile&> begun;  // hears of every sound, also where there is no device

 private:
  friend class SoundSource;
  static void Add(SoundSource* source);
  static void Send(bool silent);
};

// Templates and definitions name a clip by its resource path.
template <>
struct Field<SoundClip> {
  static void Read(const Json& value, SoundClip& field, const Links&) { field = Sounds::Find(value.AsText()); }
  static Json Write(const SoundClip& field) { return field ? Json(field->name) : Json(); }
  static void Relink(SoundClip&, const Copies&) {}
};
