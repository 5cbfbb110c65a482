/*
 * Writes log lines as topic, author and text, parted by colons, with D::Log asking typeList first
 * and LogClientError passing it by.
 */
#include "core/D.h"

#include <algorithm>

std::vector<std::string> D::typeList;

namespace {
std::string Line(std::string_view filter, std::string_view developer, std::string_view text) {
  std::string line(filter);
  return line.append(" : ").append(developer).append(" : ").append(text);
}
}  // namespace

void D::LogClientError(std::string_view developer, std::string_view filter, std::string_view text) {
  ::Log::Error(Line(filter, developer, text));
}

void D::Log(std::string_view developer, std::string_view filter, ::Log::Level level,
            const std::function<std::string()>& text) {
  // An empty list lets nothing through, and the entry "all" admits any topic; otherwise the names
  // must match exactly.
  bool allowed = std::any_of(typeList.begin(), typeList.end(),
                             [&](auto& topic) { return topic == DFilters::All || topic == filter; });
  if (allowed) ::Log::Write(level, Line(filter, developer, text()));
}
