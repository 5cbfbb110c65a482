#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// The player's own files, in one flat folder. Their names often come from outside, so only plain ones are taken: any
// that could lead elsewhere is refused with a log line.
class Files {
 public:
  static Files Lasting(std::string_view folder = {});
  static Files Cache(std::string_view folder = {});  // what can be fetched again: the device may empty it

  bool Has(std::string_view name) const;
  std::optional<std::string> Read(std::string_view name) const;

  // False, with a log line, when nothing was written.
  bool Replace(std::string_view name, std::string_view bytes) const;
  bool Append(std::string_view name, std::string_view text) const;
  void Delete(std::string_view name) const;
  std::filesystem::path Find(std::string_view name) const;  // for other programs; empty when refused

 private:
  Files(const char* kind, std::string_view folder, bool lasting);

  std::filesystem::path folder;  // empty when refused
  bool lasting;
};
