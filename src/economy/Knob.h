#pragma once

#include "engine/values/Decimal.h"
#include "engine/values/Json.h"

// How the server writes values: also as texts. False, with `value` unchanged, for what makes none.
namespace KnobValue {
bool Parse(const Json& told, int& value);
bool Parse(const Json& told, float& value);
bool Parse(const Json& told, Decimal& value);
bool Parse(const Json& told, bool& value);
bool Parse(const Json& told, std::string& value);
const Json& Find(const Json& section, std::string_view path);  // "m_g/u_l" through objects
}  // namespace KnobValue

// A tuning value of one feature. It begins as given here, and the section "word_gameplay" of the title's knobs and then
// of the game server changes it; the path leads through the section's objects:
//   static const Knob<int> unlockLevel{"m_g/u_l", 25};
// A value of a wrong kind changes nothing. "OnKnobsRead" is posted when a server may have changed some.
class AnyKnob {
 public:
  static void ReadAll(const Json& section);

 protected:
  explicit AnyKnob(const char* path);
  ~AnyKnob() = default;
  virtual bool Take(const Json& told) = 0;
};

template <class T>
class Knob : public AnyKnob {
 public:
  Knob(const char* path, T usual) : AnyKnob(path), value(std::move(usual)) {}
  operator const T&() const { return value; }
  const T& operator*() const { return value; }

 private:
  bool Take(const Json& told) override { return KnobValue::Parse(told, value); }

  T value;
};
