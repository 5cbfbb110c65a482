#pragma once

#include <sqlite3.h>

#include <filesystem>
#include <memory>

// How the player's store and the game server open their databases, and what becomes of a damaged one.
namespace Sqlite {
struct Release {
  void operator()(sqlite3* database) const { sqlite3_close(database); }
  void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Database = std::unique_ptr<sqlite3, Release>;
using Statement = std::unique_ptr<sqlite3_stmt, Release>;

// The file is made when it is missing. Only its owner may read it: it tells who the player is. Gives SQLite's result.
int Open(const std::filesystem::path& file, Database& database);

// Whether that result means that the file itself is no good, and not that the disk is full or a right is missing.
bool IsDamage(int result, const std::filesystem::path& file);

// Keeps a damaged file as damaged.db beside its place, which is free for a new one.
void SetAside(const std::filesystem::path& file);
}  // namespace Sqlite
