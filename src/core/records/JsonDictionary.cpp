/*
 * Reads typed values out of one JSON object. Most getters hand a converter to Get, which answers a
 * missing key with the default and turns an exception from the converter into two log lines and
 * the default. So converters report a bad value by throwing. GetSafeString, GetList and
 * GetDictionary look at the value directly and log nothing, while Add lets its exception through
 * to the caller.
 */
#include "core/records/JsonDictionary.h"

#include <cxxabi.h>

#include <cstdlib>
#include <stdexcept>

#include "engine/log/Log.h"
#include "engine/values/Strings.h"

namespace {
// The demangled name is allocated with malloc and has to be freed here. It is null on failure, in
// which case the raw name serves and free does nothing. As the error is passed by reference to a
// polymorphic class, typeid gives the class that was really thrown.
std::string TypeName(const std::exception& error) {
  char* name = abi::__cxa_demangle(typeid(error).name(), nullptr, nullptr, nullptr);
  std::string text = name ? name : typeid(error).name();
  std::free(name);
  return text;
}

// Null throws too. For a getter that does not test for null first, a key with null therefore gives
// the default and a log entry.
std::string TextForm(const Json& value) {
  if (value.IsNull() || value.IsArray() || value.IsObject()) throw std::invalid_argument("not a single value");
  return value.ToText();
}

template <typename Number>
Number Parsed(const std::string& text) {
  Number number{};
  if (!Strings::Parse(text, number)) throw std::invalid_argument("not such a number: " + text);
  return number;
}

Decimal ParsedDecimal(const Json& value) {
  Decimal number;
  if (!Decimal::Parse(TextForm(value), number, true)) throw std::invalid_argument("not a decimal number");
  return number;
}
}  // namespace

// Result is deduced from the default, and the converter's result has to convert to it. The body
// can stay out of the header because the member is private and its callers are in this file.
template <typename Result, typename Convert>
Result JsonDictionary::Get(std::string_view key, const Result& defaultValue, Convert convert) const {
  if (!Contains(key)) return defaultValue;
  try {
    return convert(dataSource[key]);
  } catch (const std::exception& error) {
    Log::Info("Error trying to get property " + std::string(key));
    Log::Info(TypeName(error));
    return defaultValue;
  }
}

bool JsonDictionary::GetBool(std::string_view key) const {
  // Null is quietly false, and a number is true unless it is 0. Text is trimmed and lowered, so "
  // TRUE " counts as true, but the text "1" throws and ends as false.
  return Get(key, false, [](const Json& value) {
    if (value.IsNull()) return false;
    if (value.IsNumber()) return value.AsDouble() != 0;
    std::string text = Strings::Lower(Strings::Trim(TextForm(value)));
    if (text != "true" && text != "false") throw std::invalid_argument("neither true nor false");
    return text == "true";
  });
}

int JsonDictionary::GetInt(std::string_view key, int defaultValue) const {
  // Null is tested before TextForm, so it gives the default without a log entry.
  return Get(key, defaultValue,
             [&](const Json& value) { return value.IsNull() ? defaultValue : Parsed<int>(TextForm(value)); });
}

float JsonDictionary::GetFloat(std::string_view key, float defaultValue) const {
  return Get(key, defaultValue, [](const Json& value) {
    // Commas are taken as separators of thousands, so "1,5" reads as 15.
    return Parsed<float>(Strings::Replace(TextForm(value), ",", ""));  // 1,234.5
  });
}

Decimal JsonDictionary::GetDecimal(std::string_view key, const Decimal& defaultValue) const {
  return Get(key, defaultValue, ParsedDecimal);
}

std::string JsonDictionary::GetString(std::string_view key, std::string_view defaultValue) const {
  // The default is made a std::string first; otherwise Result would be a string_view, pointing
  // into a text that is gone after the call.
  return Get(key, std::string(defaultValue), TextForm);
}

std::string JsonDictionary::GetSafeString(std::string_view key, std::string_view defaultValue) const {
  std::string text = dataSource[key].ToText();
  return text.empty() ? std::string(defaultValue) : text;
}

DateTime JsonDictionary::GetDate(std::string_view key) const {
  return Get(key, DateTime(), [](const Json& value) {
    DateTime date;
    if (!DateTime::Parse(value.AsText(), date)) throw std::invalid_argument("not a date");
    return date;
  });
}

// A missing or bad value counts as 0 and gives 1970 itself. GetInt also limits the range: a 32-bit
// int ends in January 2038. GetTimestamp goes through Decimal instead.
DateTime JsonDictionary::GetEpochInUTC(std::string_view key) const { return UnixTimeZero().AddSeconds(GetInt(key)); }

DateTime JsonDictionary::GetTimestamp(std::string_view key, const DateTime& defaultValue) const {
  return Get(key, defaultValue, [](const Json& value) { return ConvertToUTC(ParsedDecimal(value)); });
}

Json JsonDictionary::GetList(std::string_view key) const {
  const Json& value = dataSource[key];
  return value.IsArray() ? value : nullptr;
}

Json JsonDictionary::GetDictionary(std::string_view key) const {
  const Json& value = dataSource[key];
  return value.IsObject() ? value : nullptr;
}

std::optional<JsonDictionary> JsonDictionary::GetJsonDictionary(std::string_view key) const {
  // Null under the key gives an empty dictionary, since the constructor replaces what is not an
  // object. A missing key or another kind gives nullopt.
  return Get(key, std::optional<JsonDictionary>(), [](const Json& value) {
    if (!value.IsNull() && !value.IsObject()) throw std::invalid_argument("not an object");
    return std::optional(JsonDictionary(value));
  });
}

std::vector<std::string> JsonDictionary::GetKeys() const {
  std::vector<std::string> keys;
  for (auto& [key, member] : dataSource.Members()) keys.push_back(key);
  return keys;
}

void JsonDictionary::Add(std::string_view key, Json data) {
  if (Contains(key)) throw std::invalid_argument("key \"" + std::string(key) + "\" is there already");
  dataSource.Set(key, std::move(data));
}

DateTime JsonDictionary::ConvertToUTC(const Decimal& timestamp) {
  return UnixTimeZero().AddSeconds(static_cast<double>(timestamp));
}

// Fractions are cut towards zero: 1.9 seconds after 1970 gives 1, and half a second before it
// gives 0.
int64_t JsonDictionary::TotalSeconds(const DateTime& dateTime) {
  return (dateTime - UnixTimeZero()).Ticks() / TimeSpan::ticksPerSecond;
}
