#pragma once

#include <filesystem>
#include <vector>

#include "engine/storage/Sqlite.h"
#include "engine/values/Json.h"

// What the server remembers. Each group of addresses brings its own tables:
//   static const Database::Table users("CREATE TABLE IF NOT EXISTS user (id INTEGER PRIMARY KEY, …)");
class Database {
 public:
  struct Table {
    explicit Table(const char* sql);
  };

  explicit Database(const std::filesystem::path& folder);

  // The values take the places of the question marks. Gives the rows as objects of their columns.
  std::vector<Json> Run(const char* sql, const std::vector<Json>& values = {});
  // All changes made in its lifetime count once they are kept; otherwise none does.
  class Transaction {
   public:
    explicit Transaction(Database& database) : database(database) { database.Run("BEGIN IMMEDIATE"); }
    ~Transaction();
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;
    void Keep() { database.Run("COMMIT"); }

   private:
    Database& database;
  };

  // The first row; null when there is none.
  Json Find(const char* sql, const std::vector<Json>& values = {});

 private:
  bool Open(const std::filesystem::path& file);
  [[noreturn]] void Fail() const;

  Sqlite::Database database;
};
