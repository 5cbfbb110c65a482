/*
 * Holds JSON values, reads them from text and writes them back. Parse runs a recursive Reader over
 * the text with a single cursor, building arrays as vectors and objects as a Table that keeps the
 * order of members and finds them by hash. Write walks the finished tree the other way. The As
 * functions convert between kinds of number where the value fits and otherwise return the
 * fallback, while lookups that find nothing return a shared null, so chains of lookups need no
 * checks between them.
 */
#include "engine/values/Json.h"

#include <charconv>
#include <cmath>
#include <limits>

#include "engine/values/Decimal.h"
#include "engine/values/Strings.h"

// The members in their order, with a hash table over their positions once there are more than a few.
struct Json::Table {
  std::vector<Item> items;
  std::vector<uint32_t> slots;  // position + 1, or 0; always less than half full

  // Returns items.size() when the key is missing; the callers test for that. Small tables have no
  // slots and are searched in order.
  size_t Find(std::string_view key) const {
    if (slots.empty()) {
      size_t i = 0;
      while (i < items.size() && items[i].first != key) i++;
      return i;
    }
    uint32_t position = slots[Slot(key)];
    return position ? position - 1 : items.size();
  }

  void Set(std::string_view key, Json member) {
    size_t at = Find(key);
    if (at < items.size()) {
      // A known key keeps its place in the order and only gets a new value.
      items[at].second = std::move(member);
      return;
    }
    items.emplace_back(key, std::move(member));
    // The 17th member is the first to bring in slots, as 34 exceeds 32. Later the table is rebuilt
    // whenever members would fill more than half of it, so a search always meets a free slot and
    // ends.
    if (items.size() * 2 > std::max<size_t>(slots.size(), 32)) return Index();
    if (!slots.empty()) slots[Slot(key)] = static_cast<uint32_t>(items.size());
  }

  void Remove(std::string_view key) {
    size_t at = Find(key);
    if (at == items.size()) return;
    items.erase(items.begin() + static_cast<std::ptrdiff_t>(at));
    // Erasing moves every later member forward, which makes the stored positions wrong, so all
    // slots are built anew. Removing from a large object therefore takes time in proportion to its
    // size.
    if (!slots.empty()) Index();
  }

 private:
  // Gives the slot that holds the key, or the free one where it belongs. The mask works as a
  // remainder only because the number of slots is a power of two.
  size_t Slot(std::string_view key) const {
    size_t at = std::hash<std::string_view>()(key) & (slots.size() - 1);
    while (slots[at] && items[slots[at] - 1].first != key) at = (at + 1) & (slots.size() - 1);
    return at;
  }

  // Leaves at least three quarters of the slots free: 17 members need 68, so they get 128.
  void Index() {
    size_t size = 64;
    while (size < items.size() * 4) size *= 2;
    slots.assign(size, 0);
    for (uint32_t i = 0; i < items.size(); i++) slots[Slot(items[i].first)] = i + 1;
  }
};

namespace {
// Limits the recursion of the Reader, so that a text of nothing but opening brackets cannot use up
// the stack.
constexpr int deepest = 200;
// At and operator[] return references, so a missing value needs an object that outlives the call.
const Json none;

// Without a precision, to_chars picks the fewest digits that read back as the same number.
template <typename Number>
std::string Shortest(Number number, std::chars_format format) {
  char text[400];
  return {text, std::to_chars(text, std::end(text), number, format).ptr};
}

// A fraction always shows that it is one: by its point or by its exponent.
std::string FractionText(double number) {
  // JSON has no way to write infinity or NaN.
  if (!std::isfinite(number)) return "null";
  double size = std::abs(number);
  bool plain = size == 0 || (size >= 1e-5 && size < 1e15);
  std::string text = Shortest(number, plain ? std::chars_format::fixed : std::chars_format::scientific);
  // Without this 3.0 would be written as 3 and come back as an integer.
  if (plain && text.find('.') == std::string::npos) text += ".0";
  return text;
}

// A recursive reader; the first failure is kept as `error` and ends everything.
class Reader {
 public:
  Reader(std::string_view text, bool comments) : text(text), comments(comments) {}

  bool ReadAll(Json& result) {
    if (!Strings::IsUtf8(text)) return Fail("not UTF-8");
    // Blanks may follow the value, but nothing else.
    return Value(result, 0) && (Blank(), at == text.size() || Fail("something follows the value"));
  }

  // Counts lines up to where the cursor stopped, so a failing step must leave `at` at the place to
  // report. The column counts bytes, not letters.
  std::string Error() const {
    size_t line = 1, start = 0;
    for (size_t i = 0; i < at; i++) {
      if (text[i] == '\n') line++, start = i + 1;
    }
    return "line " + std::to_string(line) + ", column " + std::to_string(at - start + 1) + ": " + error;
  }

 private:
  bool Fail(const char* reason) {
    // Only the first reason is kept, as it lies closest to the cause.
    if (!error) error = reason;
    return false;
  }

  char Peek() const { return at < text.size() ? text[at] : '\0'; }
  // Peek also gives '\0' at the end of the text, so the bound is checked before moving on.
  bool Take(char c) { return Peek() == c && at < text.size() && ++at; }

  bool Take(std::string_view word) {
    if (text.substr(at, word.size()) != word) return false;
    at += word.size();
    return true;
  }

  void Blank() {
    while (true) {
      // Clamping keeps `at` within the text; the substr calls elsewhere would throw if it were
      // beyond the end.
      at = std::min(text.find_first_not_of(" \t\r\n", at), text.size());
      if (!comments) return;
      if (Take("//")) {
        at = std::min(text.find('\n', at), text.size());
      } else if (text.substr(at, 2) == "/*") {
        size_t end = text.find("*/", at + 2);
        if (end == std::string_view::npos) return;  // the stray slash is then reported in its place
        at = end + 2;
      } else {
        return;
      }
    }
  }

  // Expects `at` at the value or at blanks before it and leaves it just behind the value. After a
  // failure `result` may be half filled.
  bool Value(Json& result, int depth) {
    if (depth > deepest) return Fail("too deep");
    Blank();
    switch (Peek()) {
      case '{':
        return ReadObject(result, depth);
      case '[':
        return ReadArray(result, depth);
      case '"': {
        std::string value;
        // The comma expressions store the value and then yield true for success.
        return Text(value) && (result = std::move(value), true);
      }
      case 't':
        return Take("true") ? (result = true, true) : Fail("unknown word");
      case 'f':
        return Take("false") ? (result = false, true) : Fail("unknown word");
      case 'n':
        return Take("null") ? (result = nullptr, true) : Fail("unknown word");
      default:
        return Number(result);
    }
  }

  // Goes on after an element: true when another one follows. `closed` says that the end was reached.
  bool Another(char end, bool& closed) {
    Blank();
    closed = Take(end);
    if (closed) return false;
    if (!Take(',')) return Fail("',' or the end expected");
    Blank();
    // A comma before the closing sign is accepted only in texts that may have comments.
    closed = comments && Take(end);
    return !closed;
  }

  bool ReadArray(Json& result, int depth) {
    at++;
    std::vector<Json> items;
    Blank();
    bool closed = Take(']');
    for (bool more = !closed; more; more = Another(']', closed)) {
      // The new element is filled in place. The reference stays valid, since the recursion adds
      // only to vectors of its own.
      if (!Value(items.emplace_back(), depth + 1)) return false;
    }
    result = Json::Array(std::move(items));
    // The loop ends both at the bracket and at a failure in Another; `closed` tells them apart.
    return closed;
  }

  bool ReadObject(Json& result, int depth) {
    at++;
    result = Json::Object();
    Blank();
    bool closed = Take('}');
    std::string key;
    for (bool more = !closed; more; more = Another('}', closed)) {
      if (Peek() != '"') return Fail("a name in quotes expected");
      if (!Text(key)) return false;
      Blank();
      if (!Take(':')) return Fail("':' expected");
      Json member;
      if (!Value(member, depth + 1)) return false;
      // When a name occurs twice, the later value wins but stays at the earlier place.
      result.Set(key, std::move(member));
    }
    return closed;
  }

  bool Digits() {
    size_t start = at;
    while (Peek() >= '0' && Peek() <= '9') at++;
    return at > start;
  }

  // Follows the JSON grammar first and leaves the conversion to from_chars, which alone would
  // accept more forms.
  bool Number(Json& result) {
    size_t start = at;
    Take('-');
    // A leading 0 stands alone: in 012 the number ends after the 0, and the caller stumbles over
    // the 1. A lone '-' is given back, so the error points at it.
    if (!Take('0') && !Digits()) return at = start, Fail("a value expected");
    size_t whole = at;
    if (Take('.') && !Digits()) return Fail("digits expected after the point");
    if (Take('e') || Take('E')) {
      if (!Take('-')) Take('+');
      if (!Digits()) return Fail("digits expected in the exponent");
    }
    const char *first = text.data() + start, *last = text.data() + at;
    int64_t integer;
    // Without point or exponent the number is an integer if it fits 64 bits. 9223372036854775808
    // does not fit and goes on to become a fraction.
    if (at == whole && std::from_chars(first, last, integer).ec == std::errc()) return result = integer, true;
    double fraction = 0;
    if (std::from_chars(first, last, fraction).ec == std::errc()) return result = fraction, true;
    return Fail("the number is out of range");
  }

  bool Text(std::string& value) {
    value.clear();
    at++;
    while (true) {
      size_t start = at;
      // Copies whole runs up to a quote, backslash or control character. The cast matters where
      // char is signed: the bytes of non-ASCII letters would be negative there and pass for
      // control characters.
      while (at < text.size() && text[at] != '"' && text[at] != '\\' && static_cast<unsigned char>(text[at]) >= ' ')
        at++;
      value += text.substr(start, at - start);
      if (Take('"')) return true;
      if (!Take('\\')) return Fail(at < text.size() ? "a control character in a text" : "a text without an end");
      if (!Escape(value)) return false;
    }
  }

  bool Escape(std::string& value) {
    // The two strings run in parallel: the letter at one index stands for the character at the
    // same index of the other.
    static constexpr std::string_view signs = "\"\\/bfnrt", meanings = "\"\\/\b\f\n\r\t";
    size_t sign = at < text.size() ? signs.find(text[at]) : signs.npos;
    if (sign != signs.npos) return at++, value += meanings[sign], true;
    uint32_t unit = 0, low = 0;
    if (!Take('u') || !Hex(unit)) return Fail("unknown escape");
    // Halves of a pair that stand alone become U+FFFD in Append.
    size_t next = at;
    // Characters beyond U+FFFF are written as two units. D83D and DE00 give 10000 + F400 + 200 =
    // 1F600, all in hex.
    if (unit >= 0xD800 && unit < 0xDC00 && Take("\\u")) {
      if (!Hex(low)) return Fail("unknown escape");
      if (low >= 0xDC00 && low < 0xE000) {
        unit = 0x10000 + ((unit - 0xD800) << 10) + (low - 0xDC00);
      } else {
        // The second unit was no matching half, so the cursor goes back and it is read as an
        // escape of its own.
        at = next;
      }
    }
    Strings::Append(value, unit);
    return true;
  }

  bool Hex(uint32_t& unit) {
    if (text.size() - at < 4) return false;
    const char* first = text.data() + at;
    // All four characters must be digits; from_chars stops early at anything else.
    if (std::from_chars(first, first + 4, unit, 16).ptr != first + 4) return false;
    at += 4;
    return true;
  }

  std::string_view text;
  bool comments;
  size_t at = 0;
  const char* error = nullptr;
};

void WriteText(std::string& out, std::string_view text) {
  out += '"';
  // Next moves `at` forward, so the loop has no step of its own.
  for (size_t at = 0; at < text.size();) {
    static constexpr std::string_view signs = "\"\\\b\f\n\r\t", escapes = "\"\\bfnrt";
    char32_t c = Strings::Next(text, at);
    // Without the bound the cast could cut a larger code down to one of the signs: U+0122 would
    // look like a quote, 0x22.
    size_t sign = c < 0x80 ? signs.find(static_cast<char>(c)) : signs.npos;
    if (sign != signs.npos) {
      out += '\\';
      out += escapes[sign];
    } else if (c < 0x20) {
      static constexpr char digits[] = "0123456789abcdef";
      out += {'\\', 'u', '0', '0', digits[c >> 4], digits[c & 15]};
    } else {
      Strings::Append(out, c);
    }
  }
  out += '"';
}

// A negative `indent` means one line without blanks and is passed down unchanged; otherwise it is
// the depth of this value, two blanks for each level.
void WriteValue(std::string& out, const Json& value, int indent) {
  auto line = [&](int depth) {
    if (indent >= 0) out.append("\n").append(static_cast<size_t>(depth) * 2, ' ');
  };
  int inner = indent < 0 ? indent : indent + 1;
  bool first = true;
  // Puts the comma before each element except the first. `first` is still true after an empty
  // array or object, which thus closes without a line break.
  auto next = [&] {
    if (!first) out += ',';
    first = false;
    line(inner);
  };
  switch (value.GetKind()) {
    case Json::Kind::Null:
      out += "null";
      break;
    case Json::Kind::Bool:
      out += value.AsBool() ? "true" : "false";
      break;
    case Json::Kind::Integer:
      out += std::to_string(value.AsInteger());
      break;
    case Json::Kind::Fraction:
      out += FractionText(value.AsDouble());
      break;
    case Json::Kind::Text:
      WriteText(out, value.AsText());
      break;
    case Json::Kind::Array:
      out += '[';
      for (auto& item : value.Items()) next(), WriteValue(out, item, inner);
      if (!first) line(indent);
      out += ']';
      break;
    case Json::Kind::Object:
      out += '{';
      for (auto& [key, member] : value.Members()) {
        next();
        WriteText(out, key);
        out += indent < 0 ? ":" : ": ";
        WriteValue(out, member, inner);
      }
      if (!first) line(indent);
      out += '}';
      break;
  }
}
}  // namespace

// Goes through the shortest text of the float, so 0.1f is kept as 0.1 and not as
// 0.10000000149011612, which a plain widening would give.
Json::Json(float number) {
  double wide = number;
  if (std::isfinite(number)) {
    std::string text = Shortest(number, std::chars_format::scientific);
    std::from_chars(text.data(), text.data() + text.size(), wide);
  }
  value = wide;
}

Json::Json(const Decimal& number) {
  // The number of digits behind the point does not matter: 5.00 becomes the integer 5. The lowest
  // 64-bit integer is stored as a fraction, because its magnitude is one above the limit.
  bool whole = number == number.Truncate() && number.Abs() <= std::numeric_limits<int64_t>::max();
  if (whole) {
    value = static_cast<int64_t>(number);
  } else {
    value = static_cast<double>(number);
  }
}

Json Json::Array(std::vector<Json> items) {
  Json result;
  result.value = std::make_shared<std::vector<Json>>(std::move(items));
  return result;
}

Json Json::Object(std::vector<Item> members) {
  Json result;
  auto table = std::make_shared<Table>();
  // Going through Set makes later duplicates replace earlier ones.
  for (auto& [key, member] : members) table->Set(key, std::move(member));
  result.value = std::move(table);
  return result;
}

bool Json::Parse(std::string_view text, Json& result, std::string* error, bool comments) {
  Reader reader(text, comments);
  // Reading goes into a separate value, so `result` is unchanged when the text is faulty.
  Json value;
  if (reader.ReadAll(value)) return result = std::move(value), true;
  if (error) *error = reader.Error();
  return false;
}

std::string Json::Write(bool indented) const {
  std::string out;
  WriteValue(out, *this, indented ? 0 : -1);
  return out;
}

bool Json::AsBool(bool fallback) const {
  auto known = std::get_if<bool>(&value);
  return known ? *known : fallback;
}

int Json::AsInt(int fallback) const {
  int64_t wide = AsInteger(fallback);
  // Narrowing and comparing again reveals values outside int, which give the fallback.
  return wide == static_cast<int>(wide) ? static_cast<int>(wide) : fallback;
}

int64_t Json::AsInteger(int64_t fallback) const {
  if (auto integer = std::get_if<int64_t>(&value)) return *integer;
  auto fraction = std::get_if<double>(&value);
  // 3.0 counts as an integer, 3.5 does not. NaN fails here too, as it never equals itself.
  if (!fraction || std::trunc(*fraction) != *fraction) return fallback;
  // Converting a double out of range is undefined, so the limits come first. The upper one is
  // excluded: the largest 64-bit integer has no exact double, but 2^63 has. Infinity also stops
  // here.
  return *fraction >= -0x1p63 && *fraction < 0x1p63 ? static_cast<int64_t>(*fraction) : fallback;
}

float Json::AsFloat(float fallback) const {
  double wide = AsDouble(fallback);
  // NaN fails this comparison as well and gives the fallback.
  return std::abs(wide) <= std::numeric_limits<float>::max() ? static_cast<float>(wide) : fallback;
}

double Json::AsDouble(double fallback) const {
  // Integers beyond 2^53 may be rounded here.
  if (auto integer = std::get_if<int64_t>(&value)) return static_cast<double>(*integer);
  auto fraction = std::get_if<double>(&value);
  return fraction ? *fraction : fallback;
}

Decimal Json::AsDecimal() const { return AsDecimal(0); }

Decimal Json::AsDecimal(const Decimal& fallback) const {
  if (auto integer = std::get_if<int64_t>(&value)) return *integer;
  auto fraction = std::get_if<double>(&value);
  // Decimal holds 96 bits, a little over 7.92e28; the check stays below that, since its
  // constructor would throw. NaN gives the fallback too.
  return fraction && std::abs(*fraction) < 7.9e28 ? Decimal(*fraction) : fallback;
}

std::string Json::AsText(std::string_view fallback) const {
  auto text = std::get_if<std::string>(&value);
  return text ? *text : std::string(fallback);
}

// Meant for showing rather than storing: a text comes without quotes, null is empty and 2.0 is
// "2", whereas Write gives "2.0".
std::string Json::ToText() const {
  char text[32];
  switch (GetKind()) {
    case Kind::Null:
      return "";
    case Kind::Bool:
      return AsBool() ? "True" : "False";
    case Kind::Fraction:  // 15 digits hide what binary fractions add: 0.1 + 0.2 is 0.3
      return {text, std::to_chars(text, std::end(text), AsDouble(), std::chars_format::general, 15).ptr};
    case Kind::Text:
      return AsText();
    default:
      return Write();
  }
}

// Anything but an array or object counts 0, as Members is empty then.
size_t Json::Count() const { return IsArray() ? Items().size() : Members().size(); }

const std::vector<Json>& Json::Items() const& {
  static const std::vector<Json> empty;
  // 5 and, in Members, 6 are positions in the variant, so its alternatives must keep their order.
  return IsArray() ? *std::get<5>(value) : empty;
}

const std::vector<Json::Item>& Json::Members() const& {
  static const std::vector<Item> empty;
  return IsObject() ? std::get<6>(value)->items : empty;
}

const Json& Json::At(size_t index) const { return index < Items().size() ? Items()[index] : none; }

const Json& Json::operator[](std::string_view key) const& {
  // For anything but an object the 0 fails the test below, because Members is empty.
  size_t at = IsObject() ? std::get<6>(value)->Find(key) : 0;
  return at < Members().size() ? Members()[at].second : none;
}

// Tells a member that is null from one that is missing; operator[] gives null for both.
bool Json::Has(std::string_view key) const { return IsObject() && std::get<6>(value)->Find(key) < Members().size(); }

void Json::Add(Json item) {
  // A null value turns into an array by its first item, just as Set turns one into an object. On
  // other kinds the call does nothing.
  if (IsNull()) *this = Array();
  if (IsArray()) std::get<5>(value)->push_back(std::move(item));
}

void Json::Set(std::string_view key, Json member) {
  if (IsNull()) *this = Object();
  if (IsObject()) std::get<6>(value)->Set(key, std::move(member));
}

void Json::Remove(std::string_view key) {
  if (IsObject()) std::get<6>(value)->Remove(key);
}

// The integer 1 and the fraction 1.0 differ, as their kinds do. Arrays compare item by item in
// order, objects regardless of order.
bool Json::operator==(const Json& other) const {
  if (GetKind() != other.GetKind()) return false;
  if (IsArray()) return Items() == other.Items();
  // Arrays and objects must not get here: the variant holds them by pointer, and equal contents at
  // different addresses would count as different.
  if (!IsObject()) return value == other.value;
  if (Count() != other.Count()) return false;
  for (auto& [key, member] : Members()) {
    // Has is needed, since a missing member would otherwise equal one that is null. Names are
    // unique within a table, so equal counts and every name found mean the same set of names.
    if (!other.Has(key) || !(other[key] == member)) return false;
  }
  return true;
}
