#include "engine/drawing/RichText.h"

#include <charconv>

#include "engine/drawing/Colors.h"
#include "engine/values/Strings.h"

namespace {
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
    if (auto color = Colors::Find(value)) look.color = *color;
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
