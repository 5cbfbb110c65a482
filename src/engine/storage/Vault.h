#pragma once

#include <array>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Enciphers with a key that each installation makes for itself and keeps in a file that only its user may read.
class Vault {
 public:
  explicit Vault(const std::filesystem::path& keyFile);

  std::string Seal(std::string_view text) const;
  std::optional<std::string> Open(std::string_view sealed) const;  // none for what this key did not seal
  std::string Alias(std::string_view name) const;                  // stands for a name and does not tell it

 private:
  std::array<unsigned char, 32> key;
};
