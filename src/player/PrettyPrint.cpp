#include "player/PrettyPrint.h"

namespace {
struct Printer {
  bool types;
  const char* separator;
  std::string text;

  void NewLine(size_t level) { text.append(separator).append(level, '\t'); }

  void AppendScalar(const Json& value) {
    static constexpr const char* names[] = {"", "Boolean", "Int64", "Double"};
    if (value.IsNull()) {
      text += "null";
    } else if (value.IsText()) {
      text += '"' + value.AsText() + '"';
    } else {
      text += value.ToText();
      if (types) text.append(" (").append(names[static_cast<size_t>(value.GetKind())]).append(")");
    }
  }

  void Append(const Json& value, size_t level) {
    if (!value.IsArray() && !value.IsObject()) return AppendScalar(value);
    text += value.IsArray() ? '[' : '{';
    bool first = true;
    auto next = [&] {
      if (!first) text += ',';
      first = false;
      NewLine(level + 1);
    };
    for (const Json& item : value.Items()) next(), Append(item, level + 1);
    for (auto& [key, member] : value.Members()) {
      next();
      text += '"' + key + "\" : ";
      Append(member, level + 1);
    }
    NewLine(level);
    text += value.IsArray() ? ']' : '}';
  }
};
}  // namespace

std::string PrettyPrint::PrintJson(const Json& value, bool types, bool singleLineOutput) {
  Printer printer{types, singleLineOutput ? " " : "\n", {}};
  printer.Append(value, 0);
  return printer.text;
}
