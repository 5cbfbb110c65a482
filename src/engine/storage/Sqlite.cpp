#include "engine/storage/Sqlite.h"

#include <fcntl.h>
#include <unistd.h>

#include "engine/log/Log.h"

namespace fs = std::filesystem;

namespace {
// The log goes with its file, and before it: a new file would take it for its own.
constexpr const char* parts[] = {"-wal", "-shm", ""};

bool IsWritable(const fs::path& file) {
  return access(file.c_str(), W_OK) == 0 && access(file.parent_path().c_str(), W_OK) == 0;
}
}  // namespace

int Sqlite::Open(const fs::path& file, Database& database) {
  constexpr fs::perms own = fs::perms::owner_read | fs::perms::owner_write;
  std::error_code error;
  fs::create_directories(file.parent_path(), error);
  if (int made = open(file.c_str(), O_CREAT | O_RDWR | O_EXCL | O_CLOEXEC, 0600); made >= 0) close(made);
  for (const char* part : parts) fs::permissions(file.string() + part, own, error);  // older ones were for everybody
  sqlite3* opened = nullptr;
  int result = sqlite3_open(file.c_str(), &opened);
  database.reset(opened);
  return result;
}

bool Sqlite::IsDamage(int result, const fs::path& file) {
  switch (result & 0xff) {
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
    case SQLITE_ERROR:  // a format or a table that no version of ours has written
      return true;
    case SQLITE_READONLY:  // also what SQLite thinks of a file that names a later version
      return IsWritable(file);
    default:
      return false;
  }
}

void Sqlite::SetAside(const fs::path& file) {
  fs::path kept = file.parent_path() / "damaged.db";
  Log::Error(file.string() + " is damaged; it is kept as " + kept.filename().string());
  std::error_code error;
  for (const char* part : parts) {
    fs::remove(kept.string() + part, error);
    fs::rename(file.string() + part, kept.string() + part, error);
  }
}
