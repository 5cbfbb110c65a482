#pragma once

#include <optional>

#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"
#include "engine/values/Json.h"

// Reads objects that servers and stores have written. A missing key, a wrong kind or a bad text gives the caller's
// default and at most a line in the log, never an error. Values may come as numbers or as texts alike.
class JsonDictionary {
 public:
  explicit JsonDictionary(Json parsedDictionary = nullptr) : dataSource(std::move(parsedDictionary)) {
    if (!dataSource.IsObject()) dataSource = Json::Object();
  }

  bool Contains(std::string_view key) const { return dataSource.Has(key); }
  bool GetBool(std::string_view key) const;
  int GetInt(std::string_view key, int defaultValue = 0) const;
  float GetFloat(std::string_view key, float defaultValue = 0) const;
  Decimal GetDecimal(std::string_view key, const Decimal& defaultValue = 0) const;
  std::string GetString(std::string_view key, std::string_view defaultValue = {}) const;
  std::string GetSafeString(std::string_view key, std::string_view defaultValue = {}) const;  // "" also gives it
  DateTime GetDate(std::string_view key) const;
  DateTime GetEpochInUTC(std::string_view key) const;                               // whole seconds since 1970
  DateTime GetTimestamp(std::string_view key, const DateTime& defaultValue) const;  // the same, also far away

  // The value itself, shared and not copied; null when it is no list or no object.
  Json GetList(std::string_view key) const;
  Json GetDictionary(std::string_view key) const;
  std::optional<JsonDictionary> GetJsonDictionary(std::string_view key) const;

  std::vector<std::string> GetKeys() const;
  void Add(std::string_view key, Json data);  // throws std::invalid_argument for a key that is there already
  Json GetData() const { return dataSource; }
  void SetData(Json data) { dataSource = std::move(data); }
  std::string ToString() const { return dataSource.IsNull() ? "" : dataSource.Write(); }

  static DateTime UnixTimeZero() { return {1970, 1, 1, 0, 0, 0, DateTime::Kind::Utc}; }
  static DateTime ConvertToUTC(const Decimal& timestamp);
  static int64_t TotalSeconds(const DateTime& dateTime);  // since 1970, whatever the kind of the date

 private:
  template <typename Result, typename Convert>
  Result Get(std::string_view key, const Result& defaultValue, Convert convert) const;

  Json dataSource;
};
