#include "engine/storage/Files.h"

#include "engine/log/Log.h"
#include "engine/storage/Disk.h"
#include "engine/storage/Store.h"
#include "engine/values/Json.h"

namespace fs = std::filesystem;

namespace {
// Names that begin with a dot are those of half-written files, and the ways out.
bool IsPlain(std::string_view name) {
  auto strange = [](unsigned char c) { return c < ' ' || c == 0x7F || c == '/' || c == '\\'; };
  bool plain = !name.empty() && name[0] != '.' && std::none_of(name.begin(), name.end(), strange);
  if (!plain) Log::Warning("refused the file name " + Json(name).Write());
  return plain;
}
}  // namespace

Files Files::Lasting(std::string_view folder) { return {"files", folder, true}; }
Files Files::Cache(std::string_view folder) { return {"cache", folder, false}; }

Files::Files(const char* kind, std::string_view name, bool lasting) : lasting(lasting) {
  if (Store::Folder().empty() || (!name.empty() && !IsPlain(name))) return;
  folder = Store::Folder() / kind / name;
}

fs::path Files::Find(std::string_view name) const { return folder.empty() || !IsPlain(name) ? "" : folder / name; }

bool Files::Has(std::string_view name) const {
  std::error_code error;
  return fs::is_regular_file(Find(name), error);
}

std::optional<std::string> Files::Read(std::string_view name) const { return Disk::Read(Find(name)); }

bool Files::Replace(std::string_view name, std::string_view bytes) const {
  fs::path path = Find(name);
  return !path.empty() && Disk::Replace(path, bytes, lasting);
}

bool Files::Append(std::string_view name, std::string_view text) const {
  fs::path path = Find(name);
  return !path.empty() && Disk::Append(path, text);
}

void Files::Delete(std::string_view name) const {
  std::error_code error;
  if (fs::path path = Find(name); !path.empty()) fs::remove(path, error);
}
