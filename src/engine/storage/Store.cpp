#include "engine/storage/Store.h"

#include <unistd.h>

#include <set>

#include "engine/app/Frame.h"
#include "engine/log/Log.h"
#include "engine/net/Http.h"
#include "engine/storage/Disk.h"
#include "engine/storage/FreshStart.h"
#include "engine/storage/Sqlite.h"
#include "engine/storage/Vault.h"
#include "engine/values/Json.h"

namespace fs = std::filesystem;

namespace {
// A flush only writes to the log and waits for no disk. The disk is waited for when the log moves into the file: at a
// pause, or once the log is very long. Held exclusively, the log can be read and written on a full disk too. Values are
// JSON; keys are texts, or blobs where both are enciphered.
constexpr const char* setup = R"(
  PRAGMA locking_mode = EXCLUSIVE;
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

fs::path folder;
std::optional<Vault> vault;
Sqlite::Database database;
Store::Trouble trouble = Store::Trouble::None;
bool isCopied = false;  // since the last change

fs::path File() { return folder / "store.db"; }
fs::path Copy() { return folder / "copy.db"; }

int Execute(const char* sql) { return sqlite3_exec(database.get(), sql, nullptr, nullptr, nullptr); }

Sqlite::Statement Prepare(const char* sql) {
  sqlite3_stmt* statement = nullptr;
  sqlite3_prepare_v2(database.get(), sql, -1, &statement, nullptr);
  return Sqlite::Statement(statement);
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

int ReadRows() {
  Sqlite::Statement rows = Prepare("SELECT key, value FROM value");
  if (!rows) return sqlite3_errcode(database.get());
  int result;
  while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) ReadRow(rows.get());
  return result == SQLITE_DONE ? SQLITE_OK : result;
}

int Connect() {
  int result = Sqlite::Open(File(), database);
  sqlite3_busy_timeout(database.get(), 100);
  return result == SQLITE_OK ? Execute(setup) : result;
}

int Load() {
  for (Values& store : stores) store.all.clear();
  int result = Connect();
  return result == SQLITE_OK ? ReadRows() : result;
}

// What is there counts also where nothing can be written: no lock, and no log where there is none.
void ReadWithoutWriting() {
  std::error_code error;
  bool hasLog = fs::exists(File().string() + "-wal", error);
  std::string address = "file:" + UrlEscape(File()) + (hasLog ? "?vfs=unix-none" : "?immutable=1");
  sqlite3* opened = nullptr;
  sqlite3_open_v2(address.c_str(), &opened, SQLITE_OPEN_READONLY | SQLITE_OPEN_URI, nullptr);
  database.reset(opened);
  Execute("PRAGMA locking_mode = EXCLUSIVE");
  ReadRows();
  database.reset();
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
  Sqlite::Statement put = Prepare("REPLACE INTO value VALUES (?, ?)"),
                    remove = Prepare("DELETE FROM value WHERE key = ?");
  int result = put && remove ? Execute("BEGIN IMMEDIATE") : sqlite3_errcode(database.get());
  if (result != SQLITE_OK) return result;
  for (const Values& store : stores) {
    for (auto key = store.changed.begin(); key != store.changed.end() && result == SQLITE_OK; ++key)
      result = WriteRow(store, *key, put.get(), remove.get());
  }
  if (result == SQLITE_OK) result = Execute("COMMIT");
  if (result != SQLITE_OK) Execute("ROLLBACK");
  return result;
}

Store::Trouble Cause(int result) {
  if (result == SQLITE_OK) return Store::Trouble::None;
  std::error_code error;
  if (result == SQLITE_FULL || fs::space(folder, error).available < 100'000) return Store::Trouble::NoRoom;
  return access(folder.c_str(), W_OK) == 0 ? Store::Trouble::Other : Store::Trouble::NoRight;
}

// A full disk stays full for many frames.
void Report(int result) {
  Store::Trouble cause = Cause(result);
  if (cause != Store::Trouble::None && cause != trouble)
    Log::Error("nothing can be stored in " + folder.string() + ": " + sqlite3_errstr(result));
  trouble = cause;
}

void SetAside() {
  database.reset();
  Sqlite::SetAside(File());
}

// The copy takes the place of a file that is gone or was emptied, whose log must not be taken for its own.
void UseCopy() {
  std::error_code error;
  const bool holdsAnything = fs::exists(File(), error) && !fs::is_empty(File(), error);
  if (holdsAnything || !fs::exists(Copy(), error)) return;
  fs::remove(File().string() + "-wal", error);
  fs::rename(Copy(), File(), error);
}

// For the day on which the file is found damaged.
void KeepCopy() {
  if (std::exchange(isCopied, true)) return;
  fs::path beside = folder / ".copy.db";
  if (!Disk::Replace(beside, "", false, 0600)) return;
  Sqlite::Statement copy = Prepare("VACUUM INTO ?");
  sqlite3_bind_text(copy.get(), 1, beside.c_str(), -1, SQLITE_TRANSIENT);
  std::error_code error;
  bool isWhole = sqlite3_step(copy.get()) == SQLITE_DONE;
  isWhole ? fs::rename(beside, Copy(), error) : void(fs::remove(beside, error));
}
}  // namespace

void Store::Close() {
  database.reset();
  for (Values& store : stores) store.all.clear(), store.changed.clear();
}

void Store::Open(const fs::path& path) {
  Close();
  folder = path;
  trouble = Trouble::None;
  isCopied = false;
  vault.emplace(folder / "key");
  int result = SQLITE_OK;
  for (int files = 3; files > 0; files--) {  // what was there, its copy, a new one
    UseCopy();
    result = Load();
    if (!Sqlite::IsDamage(result, File())) break;
    SetAside();
  }
  Report(result);
  if (result != SQLITE_OK) ReadWithoutWriting();
}

const fs::path& Store::Folder() { return folder; }

Store::Trouble Store::WhyUnsaved() { return trouble; }

void Store::Flush() {
  if (!database || (stores[0].changed.empty() && stores[1].changed.empty())) return;
  int result = Write();
  if (Sqlite::IsDamage(result, File())) {  // all values are in memory, so nothing is lost
    SetAside();
    for (Values& store : stores) {
      for (auto& [key, value] : store.all) store.changed.insert(key);
    }
    result = Connect();
    if (result == SQLITE_OK) result = Write();
    if (result != SQLITE_OK) database.reset();
  }
  Report(result);
  if (result != SQLITE_OK) return;
  for (Values& store : stores) store.changed.clear();
  isCopied = false;
}

void Store::Settle() {
  Flush();
  if (!database) return;
  sqlite3_wal_checkpoint_v2(database.get(), nullptr, SQLITE_CHECKPOINT_FULL, nullptr, nullptr);
  KeepCopy();
}

void FreshStart::Forget(const std::vector<std::string>& except) {
  for (Values& store : stores)
    std::erase_if(store.all, [&](auto& entry) {
      bool stays = !store.encrypted && std::ranges::find(except, entry.first) != except.end();
      if (!stays) store.changed.insert(entry.first);
      return !stays;
    });
}

void FreshStart::Seal() {
  Store::Settle();
  database.reset();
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
