#include "engine/storage/Store.h"

#include <sqlite3.h>

#include <set>

#include "engine/app/Frame.h"
#include "engine/log/Log.h"
#include "engine/storage/Vault.h"
#include "engine/values/Json.h"

namespace fs = std::filesystem;

namespace {
// A flush only writes to the log and waits for no disk. The disk is waited for when the log moves into the file: at a
// pause, or once the log is very long. Values are JSON; keys are texts, or blobs where both are enciphered.
constexpr const char* setup = R"(
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = NORMAL;
  PRAGMA wal_autocheckpoint = 4000;
  CREATE TABLE IF NOT EXISTS value (key PRIMARY KEY, value) WITHOUT ROWID;
)";

struct Values {
  bool encrypted;
  std::map<std::string, Json, std::less<>> all = {};
  std::set<std::string, std::less<>> changed = {};
};
Values stores[] = {{false}, {true}};

struct Release {
  void operator()(sqlite3* database) const { sqlite3_close(database); }
  void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Statement = std::unique_ptr<sqlite3_stmt, Release>;

fs::path folder;
std::optional<Vault> vault;
std::unique_ptr<sqlite3, Release> database;

int Execute(const char* sql) { return sqlite3_exec(database.get(), sql, nullptr, nullptr, nullptr); }

Statement Prepare(const char* sql) {
  sqlite3_stmt* statement = nullptr;
  sqlite3_prepare_v2(database.get(), sql, -1, &statement, nullptr);
  return Statement(statement);
}

void ReadRow(sqlite3_stmt* row) {
  auto column = [&](int at) {
    auto bytes = static_cast<const char*>(sqlite3_column_blob(row, at));
    return std::string(bytes ? bytes : "", static_cast<size_t>(sqlite3_column_bytes(row, at)));
  };
  Json value;
  if (sqlite3_column_type(row, 0) != SQLITE_BLOB) {
    if (Json::Parse(column(1), value)) stores[false].all[column(0)] = value;
  } else if (auto text = vault->Open(column(1)); text && Json::Parse(*text, value)) {
    stores[true].all[value[0].AsText()] = value[1];
  }
}

int Load() {
  sqlite3* opened = nullptr;
  int result = sqlite3_open((folder / "store.db").c_str(), &opened);
  database.reset(opened);
  sqlite3_busy_timeout(opened, 100);
  if (result == SQLITE_OK) result = Execute(setup);
  if (result != SQLITE_OK) return result;
  Statement rows = Prepare("SELECT key, value FROM value");
  while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) ReadRow(rows.get());
  return result == SQLITE_DONE ? SQLITE_OK : result;
}

int WriteRow(const Values& store, const std::string& key, sqlite3_stmt* put, sqlite3_stmt* remove) {
  auto found = store.all.find(key);
  bool present = found != store.all.end();
  sqlite3_stmt* statement = present ? put : remove;
  auto bind = [&](int at, const std::string& bytes) {
    if (store.encrypted)
      sqlite3_bind_blob64(statement, at, bytes.data(), bytes.size(), SQLITE_TRANSIENT);
    else
      sqlite3_bind_text64(statement, at, bytes.data(), bytes.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
  };
  bind(1, store.encrypted ? vault->Alias(key) : key);
  if (present)
    bind(2, store.encrypted ? vault->Seal(Json::Array({key, found->second}).Write()) : found->second.Write());
  int result = sqlite3_step(statement);
  sqlite3_reset(statement);
  return result == SQLITE_DONE ? SQLITE_OK : result;
}

int Write() {
  int result = Execute("BEGIN IMMEDIATE");
  if (result != SQLITE_OK) return result;
  Statement put = Prepare("REPLACE INTO value VALUES (?, ?)"), remove = Prepare("DELETE FROM value WHERE key = ?");
  for (const Values& store : stores) {
    for (auto key = store.changed.begin(); key != store.changed.end() && result == SQLITE_OK; ++key)
      result = WriteRow(store, *key, put.get(), remove.get());
  }
  if (result == SQLITE_OK) result = Execute("COMMIT");
  if (result != SQLITE_OK) Execute("ROLLBACK");
  return result;
}

bool IsDamage(int result) { return result == SQLITE_CORRUPT || result == SQLITE_NOTADB; }

// Its log goes along: a new file would take it for its own.
void SetAside() {
  Log::Error("the player's store is damaged; it is kept as damaged.db and a new one begun");
  database.reset();
  std::error_code error;
  for (std::string end : {"", "-wal", "-shm"})
    fs::rename(folder / ("store.db" + end), folder / ("damaged.db" + end), error);
}
}  // namespace

void Store::Close() {
  database.reset();
  for (Values& store : stores) store.all.clear(), store.changed.clear();
}

void Store::Open(const fs::path& path) {
  Close();
  folder = path;
  std::error_code error;
  fs::create_directories(folder, error);
  vault.emplace(folder / "key");
  int result = Load();
  if (IsDamage(result)) {
    SetAside();
    for (Values& store : stores) store.all.clear();
    result = Load();
  }
  if (result == SQLITE_OK) return;
  Log::Error("nothing can be stored in " + folder.string() + ": " + sqlite3_errstr(result));
  database.reset();
}

const fs::path& Store::Folder() { return folder; }

void Store::Flush() {
  if (!database || (stores[0].changed.empty() && stores[1].changed.empty())) return;
  int result = Write();
  if (IsDamage(result)) {  // all values are in memory, so nothing is lost
    SetAside();
    for (Values& store : stores) {
      for (auto& [key, value] : store.all) store.changed.insert(key);
    }
    result = Load();
    if (result == SQLITE_OK) result = Write();
  }
  static int reported = SQLITE_OK;  // a full disk stays full for many frames
  if (result != SQLITE_OK && result != reported) Log::Error(std::string("cannot store: ") + sqlite3_errstr(result));
  reported = result;
  if (result != SQLITE_OK) return;
  for (Values& store : stores) store.changed.clear();
}

void Store::Settle() {
  Flush();
  if (database) sqlite3_wal_checkpoint_v2(database.get(), nullptr, SQLITE_CHECKPOINT_FULL, nullptr, nullptr);
}

template <bool encrypted>
const Json& KeyValues<encrypted>::Get(std::string_view key) {
  static const Json none;
  auto found = stores[encrypted].all.find(key);
  return found == stores[encrypted].all.end() ? none : found->second;
}

template <bool encrypted>
void KeyValues<encrypted>::Set(std::string_view key, Json value) {
  auto& [_, all, changed] = stores[encrypted];
  if (auto found = all.find(key); found != all.end() && found->second == value) return;
  all.insert_or_assign(std::string(key), std::move(value));
  changed.emplace(key);
}

template <bool encrypted>
bool KeyValues<encrypted>::Has(std::string_view key) {
  return stores[encrypted].all.contains(key);
}

template <bool encrypted>
void KeyValues<encrypted>::Delete(std::string_view key) {
  if (stores[encrypted].all.erase(std::string(key))) stores[encrypted].changed.emplace(key);
}

template <bool encrypted>
std::vector<std::string> KeyValues<encrypted>::GetTexts(std::string_view key) {
  Json array;
  Json::Parse(GetText(key), array);
  std::vector<std::string> texts;
  for (const Json& item : array.Items()) {
    if (!item.IsNull()) texts.push_back(item.ToText());
  }
  return texts;
}

template <bool encrypted>
void KeyValues<encrypted>::SetTexts(std::string_view key, const std::vector<std::string>& texts) {
  SetText(key, Json::Array({texts.begin(), texts.end()}).Write());
}

template class KeyValues<false>;
template class KeyValues<true>;

static const Frame::Hook flush(Frame::Step::Flush, Store::Flush);
