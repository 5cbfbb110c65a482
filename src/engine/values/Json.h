#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class Decimal;

// A JSON value. Objects keep the order of their members; copies of an object or array share it.
class Json {
 public:
  using Item = std::pair<std::string, Json>;
  enum class Kind { Null, Bool, Integer, Fraction, Text, Array, Object };

  Json() = default;
  Json(std::nullptr_t) {}
  Json(std::same_as<bool> auto value) : value(value) {}  // a template, so that no pointer turns into a bool
  template <std::integral T>
  requires(!std::same_as<T, bool>) Json(T value) : value(static_cast<int64_t>(value)) {}
  Json(double value) : value(value) {}
  Json(float value);  // 4.99f becomes 4.99, not 4.98999977…
  Json(const Decimal& value);
  Json(const char* text) : value(std::string(text)) {}
  Json(std::string_view text) : value(std::string(text)) {}
  Json(std::string text) : value(std::move(text)) {}
  static Json Array(std::vector<Json> items = {});
  static Json Object(std::vector<Item> members = {});

  // False, with the reason in `error`, for text that is not JSON; `result` then stays as it was.
  // Comments and trailing commas are for files that people write. Of equal keys the last one counts.
  static bool Parse(std::string_view text, Json& result, std::string* error = nullptr, bool comments = false);
  std::string Write(bool indented = false) const;

  Kind GetKind() const { return static_cast<Kind>(value.index()); }
  bool IsNull() const { return GetKind() == Kind::Null; }
  bool IsNumber() const { return GetKind() == Kind::Integer || GetKind() == Kind::Fraction; }
  bool IsText() const { return GetKind() == Kind::Text; }
  bool IsArray() const { return GetKind() == Kind::Array; }
  bool IsObject() const { return GetKind() == Kind::Object; }

  // Each gives the fallback where the value is of another kind; numbers convert into one another where that
  // loses no more than precision: 7.0 reads as the integer 7, but 7.5 does not.
  bool AsBool(bool fallback = false) const;
  int AsInt(int fallback = 0) const;
  int64_t AsInteger(int64_t fallback = 0) const;
  float AsFloat(float fallback = 0) const;
  double AsDouble(double fallback = 0) const;
  Decimal AsDecimal() const;
  Decimal AsDecimal(const Decimal& fallback) const;
  std::string AsText(std::string_view fallback = {}) const;
  // Any value as text, the same on every device: itself, 7, 0.5, True. Lists and objects give their JSON, null "".
  std::string ToText() const;

  // Arrays and objects; on any other kind they answer as if it were empty.
  size_t Count() const;
  const std::vector<Json>& Items() const&;
  const std::vector<Item>& Members() const&;
  // Of a passing value these are copies, so that a loop may go over what a function gives.
  std::vector<Json> Items() const&& { return static_cast<const Json&>(*this).Items(); }
  std::vector<Item> Members() const&& { return static_cast<const Json&>(*this).Members(); }
  const Json& At(size_t index) const;  // null past the end
  const Json& operator[](std::integral auto index) const& { return At(static_cast<size_t>(index)); }
  const Json& operator[](std::string_view key) const&;  // null when absent
  const Json& operator[](const char* key) const& { return (*this)[std::string_view(key)]; }
  Json operator[](const auto& place) const&& { return static_cast<const Json&>(*this)[place]; }  // a copy as well
  bool Has(std::string_view key) const;         // also true for a member that is null
  void Add(Json item);                          // a null value becomes an array
  void Set(std::string_view key, Json member);  // a null value becomes an object
  void Remove(std::string_view key);

  bool operator==(const Json& other) const;

 private:
  struct Table;
  std::variant<std::monostate, bool, int64_t, double, std::string, std::shared_ptr<std::vector<Json>>,
               std::shared_ptr<Table>>
      value;
};
