#include "engine/storage/Disk.h"

#include <fstream>

std::optional<std::string> Disk::Read(const std::filesystem::path& path) {
  std::error_code error;
  auto size = std::filesystem::file_size(path, error);  // fails for folders, which would open like files
  std::ifstream file(path, std::ios::binary);
  if (error || !file) return std::nullopt;
  std::string bytes(size, '\0');
  file.read(bytes.data(), static_cast<std::streamsize>(size));
  if (file.bad()) return std::nullopt;
  bytes.resize(static_cast<size_t>(file.gcount()));
  return bytes;
}
