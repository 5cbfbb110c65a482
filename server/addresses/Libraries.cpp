#include "server/addresses/Users.h"

// The books that players have collected. They belong to a progression, as coins do.
namespace {
const Database::Table books("CREATE TABLE IF NOT EXISTS library_book (progression, sku, source)");
const Database::Table byPlayer("CREATE INDEX IF NOT EXISTS library_books ON library_book (progression)");
const Database::Table targets("CREATE TABLE IF NOT EXISTS library_target (progression PRIMARY KEY, sku)");
// An answer may get lost, and then the game reports again.
const Database::Table reports(
    "CREATE TABLE IF NOT EXISTS library_report (progression, id, PRIMARY KEY (progression, id))");

const Users::GoesAlong copiedBooks(
    "INSERT INTO library_book SELECT ?2, sku, source FROM library_book WHERE progression = ?1 ORDER BY rowid");
const Users::GoesAlong copiedTarget(
    "INSERT INTO library_target SELECT ?2, sku FROM library_target WHERE progression = ?1");
const Users::GoesAlong copiedReports(
    "INSERT INTO library_report SELECT ?2, id FROM library_report WHERE progression = ?1");

Json Progression(Call& call) {
  Users::CheckOwn(call, call.parts[0]);
  return Users::Progression(call);
}

Json Checked(const Json& sku) {
  if (!sku.IsText() || sku.AsText().empty() || sku.AsText().size() > 100) throw Refusal(400, "a book has a SKU");
  return sku;
}

// A player without books has an empty library.
Json Library(Call& call, const Json& progression) {
  Json library = Json::Object(), completed, purchased;
  for (const Json& book : call.server.database.Run(
           "SELECT sku, source FROM library_book WHERE progression = ? ORDER BY rowid", {progression})) {
    std::string sku = book["sku"].AsText();
    if (book["source"] == "purchased")
      purchased.Set(sku, purchased[sku].AsInt() + 1);
    else
      completed.Add(sku);
  }
  Json target = call.server.database.Find("SELECT sku FROM library_target WHERE progression = ?", {progression});
  for (auto& [key, value] : {Json::Item{"completed", completed}, {"purchased", purchased}, {"current", target["sku"]}})
    if (!value.IsNull()) library.Set(key, value);
  return Json::Object({{"success", true}, {"library", library}});
}

Answer Add(Call& call) {
  Database& database = call.server.database;
  Json progression = Progression(call);
  std::string source = call.body["source"].AsText(), id = call.body["id"].AsText();
  if (source != "purchased" && source != "completed") throw Refusal(400, "books are purchased or completed");
  std::vector<Json> skus = call.body.Has("sku") ? std::vector{call.body["sku"]} : call.body["skus"].Items();
  if (skus.empty() || id.size() > 100) throw Refusal(400, "a report has books and an id");

  if (!id.empty() &&
      database.Run("INSERT OR IGNORE INTO library_report VALUES (?, ?) RETURNING id", {progression, id}).empty())
    return Json::Object({{"success", true}});
  for (const Json& sku : skus) {
    database.Run("INSERT INTO library_book VALUES (?, ?, ?)", {progression, Checked(sku), source});
    // What has been earned is no aim any more.
    if (source == "completed")
      database.Run("DELETE FROM library_target WHERE progression = ? AND sku = ?", {progression, sku});
  }
  return Json::Object({{"success", true}});
}

Answer Choose(Call& call) {
  Json progression = Progression(call);
  call.server.database.Run("REPLACE INTO library_target VALUES (?, ?)", {progression, Checked(call.body["sku"])});
  return Library(call, progression);
}

const Address fetch("GET /api/word/libraries/{}",
                    [](Call& call) -> Answer { return Library(call, Progression(call)); });
const Address add("POST /api/word/libraries/{}/skus", Add);
const Address choose("POST /api/word/libraries/{}/current", Choose);
}  // namespace
