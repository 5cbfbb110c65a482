#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values/Json.h"

// Values that outlast the program, each under its key. They are read and written in memory, on the main thread.
template <bool encrypted>
class KeyValues {
 public:
  static bool Has(std::string_view key);
  static void Delete(std::string_view key);

  // The fallback where the key is missing or holds another kind of value.
  static int GetInt(std::string_view key, int fallback = 0) { return Get(key).AsInt(fallback); }
  static float GetFloat(std::string_view key, float fallback = 0) { return Get(key).AsFloat(fallback); }
  static std::string GetText(std::string_view key, std::string_view fallback = {}) { return Get(key).AsText(fallback); }
  static std::string Show(std::string_view key) { return Get(key).ToText(); }  // any kind, for people to read

  static void SetInt(std::string_view key, int value) { Set(key, value); }
  static void SetFloat(std::string_view key, float value) { Set(key, value); }
  static void SetText(std::string_view key, std::string_view value) { Set(key, value); }

  // Several texts in one, as a JSON array. Anything else reads as no texts.
  static std::vector<std::string> GetTexts(std::string_view key);
  static void SetTexts(std::string_view key, const std::vector<std::string>& texts);

 private:
  static const Json& Get(std::string_view key);
  static void Set(std::string_view key, Json value);
};

// For what the file must not tell. Its keys never meet those of the plain store, with which it is opened and flushed.
using EncryptedStore = KeyValues<true>;

class Store : public KeyValues<false> {
 public:
  // The folder of one player's data, made when it is missing. Until then values live in memory alone.
  static void Open(const std::filesystem::path& folder);
  static void Close();  // without a flush
  static const std::filesystem::path& Folder();

  // What keeps values from being stored. Play goes on, but the player has to know.
  enum class Trouble { None, NoRoom, NoRight, Other };
  static Trouble WhyUnsaved();

  // Writes what has changed in both stores, all of it or nothing. From then on it survives the death of the process.
  // Every frame ends with it.
  static void Flush();

  // Also waits for the disk, so that it survives a loss of power: for pause and quit.
  static void Settle();
};
