#include "net/Bundle.h"

#include "engine/log/Log.h"
#include "engine/storage/Disk.h"
#include "engine/values/Strings.h"

namespace {
constexpr size_t block = 512;

std::string TextAt(std::string_view header, size_t at, size_t size) {
  std::string_view field = header.substr(at, size);
  return std::string(field.substr(0, field.find('\0')));
}

// Where the file lies inside the archive; empty for a name that leads out of it.
std::string Name(std::string_view header) {
  std::string prefix = TextAt(header, 345, 155), name = (prefix.empty() ? "" : prefix + "/") + TextAt(header, 0, 100);
  if (name.starts_with("./")) name.erase(0, 2);
  for (const std::string& part : Strings::Split(name, "/"))
    if (part.empty() || part[0] == '.' || part.find_first_of("\\\n") != part.npos) return {};
  return name;
}
}  // namespace

bool Bundle::Unpack(std::string_view archive, const std::filesystem::path& folder) {
  auto refuse = [](const std::string& why) {
    Log::Warning("refused a bundle: " + why);
    return false;
  };
  while (archive.size() >= block && archive[0] != '\0') {
    std::string_view header = archive.substr(0, block);
    size_t size = std::strtoull(TextAt(header, 124, 12).c_str(), nullptr, 8);
    archive.remove_prefix(block);
    if (size > archive.size()) return refuse("it breaks off");
    char kind = header[156];
    if (kind == '0' || kind == '\0') {  // an ordinary file; folders make themselves, and links are not wanted
      std::string name = Name(header);
      if (name.empty()) return refuse("it has a file of the name " + Json(TextAt(header, 0, 100)).Write());
      if (!Disk::Replace(folder / name, archive.substr(0, size), false)) return false;
    }
    archive.remove_prefix(std::min(archive.size(), (size + block - 1) / block * block));
  }
  return archive.size() >= block || refuse("it has no end");
}
