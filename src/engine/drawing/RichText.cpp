#include "engine/drawing/RichText.h"

#include <charconv>

#include "engine/values/Strings.h"

namespace {
constexpr std::pair<std::string_view, uint32_t> ColorNames[] = {
    {"aqua", 0x00ffffff},    {"black", 0x000000ff},    {"blue", 0x0000ffff},      {"brown", 0xa52a2aff},
    {"cyan", 0x00ffffff},    {"darkblue", 0x0000a0ff}, {"fuchsia", 0xff00ffff},   {"gray", 0x808080ff},
    {"green", 0x008000ff},   {"grey", 0x808080ff},     {"lightblue", 0xadd8e6ff}, {"lime", 0x00ff00ff},
    {"magenta", 0xff00ffff}, {"maroon", 0x800000ff},   {"navy", 0x000080ff},      {"olive", 0x808000ff},
    {"orange", 0xffa500ff},  {"purple", 0x800080ff},   {"red", 0xff0000ff},       {"silver", 0xc0c0c0ff},
    {"teal", 0x008080ff},    {"white", 0xffffffff},    {"yellow", 0xffff00ff},
};

std::string Lower(std::string_view text) {
  std::string lower(text);
  for (char& c : lower)
    if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
  return lower;
}

struct Open {
  std::string name;
  Letter before;  // the look to return to
};

// The look inside of an opening tag; none where it is no tag at all.
std::optional<Letter> Apply(std::string_view name, std::string_view value, Letter look) {
  if (name == "b" && value.empty()) {
    look.bold = true;
  } else if (name == "i" && value.empty()) {
    look.italic = true;
  } else if (name == "size") {
    float size = 0;
    auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), size);
    if (error == std::errc{} && size > 0) look.size = std::min(size, 1000.0f);
  } else if (name == "color") {
    if (auto color = ReadColor(value)) look.color = *color;
  } else {
    return {};
  }
  return look;
}

bool Close(std::string_view name, std::vector<Open>& open, Letter& look) {
  if (name != "b" && name != "i" && name != "size" && name != "color") return false;
  auto last = std::find_if(open.rbegin(), open.rend(), [&](auto& tag) { return tag.name == name; });
  if (last == open.rend()) return true;
  auto position = last.base() - 1;
  // Tags opened since then stay open: only this one's part of the look returns to what it was.
  const Letter before = position->before;
  auto restore = [&](Letter& target) {
    if (name == "b") target.bold = before.bold;
    if (name == "i") target.italic = before.italic;
    if (name == "size") target.size = before.size;
    if (name == "color") target.color = before.color;
  };
  restore(look);
  for (auto later = position + 1; later != open.end(); ++later) restore(later->before);
  open.erase(position);
  return true;
}
}  // namespace

std::optional<Color> ReadColor(std::string_view text) {
  uint32_t value = 0;
  if (text.starts_with('#') && (text.size() == 7 || text.size() == 9)) {
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
    if (error != std::errc{} || end != text.data() + text.size()) return {};
    if (text.size() == 7) value = value << 8 | 0xff;
  } else {
    auto name = std::find_if(std::begin(ColorNames), std::end(ColorNames), [&](auto& c) { return c.first == text; });
    if (name == std::end(ColorNames)) return {};
    value = name->second;
  }
  auto part = [&](int shift) { return (value >> shift & 255) / 255.0f; };
  return Color{part(24), part(16), part(8), part(0)};
}

std::vector<Letter> ReadLetters(std::string_view text, Color color, bool rich) {
  std::vector<Letter> letters;
  std::vector<Open> open;
  Letter look;
  look.color = color;
  for (size_t at = 0; at < text.size();) {
    size_t end = rich && text[at] == '<' ? text.find('>', at) : std::string_view::npos;
    if (end != std::string_view::npos && end - at < 40) {
      std::string tag = Lower(text.substr(at + 1, end - at - 1));
      size_t equals = tag.find('=');
      std::string name = tag.substr(0, equals), value = equals == std::string::npos ? "" : tag.substr(equals + 1);
      std::erase(value, '"');
      bool isTag = name.starts_with('/') && Close(std::string_view(name).substr(1), open, look);
      if (auto inside = isTag ? std::nullopt : Apply(name, value, look)) {
        open.push_back({name, look});
        look = *inside;
        isTag = true;
      }
      if (isTag) {
        at = end + 1;
        continue;
      }
    }
    look.character = Strings::Next(text, at);
    letters.push_back(look);
  }
  return letters;
}
