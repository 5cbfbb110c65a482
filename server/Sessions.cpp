#include "server/Sessions.h"

#include <sodium.h>

#include "engine/values/Strings.h"

namespace {
constexpr double lifetime = 30 * 24 * 3600;

const Database::Table sessions("CREATE TABLE IF NOT EXISTS session (token PRIMARY KEY, player, time)");

std::string Hex(const unsigned char* bytes, size_t count) {
  std::string text(count * 2 + 1, '\0');
  sodium_bin2hex(text.data(), text.size(), bytes, count);
  text.pop_back();
  return text;
}

std::string Digest(std::string_view token) {
  unsigned char digest[32];
  crypto_generichash(digest, sizeof digest, reinterpret_cast<const unsigned char*>(token.data()), token.size(), nullptr,
                     0);
  return Hex(digest, sizeof digest);
}
}  // namespace

std::string Sessions::Begin(Database& database, int64_t player, double time) {
  unsigned char random[16];
  randombytes_buf(random, sizeof random);
  std::string token = Hex(random, sizeof random);
  database.Run("DELETE FROM session WHERE time < ?", {time - lifetime});
  database.Run("INSERT INTO session VALUES (?, ?, ?)", {Digest(token), player, time});
  return "session=" + token + "; Path=/; HttpOnly; SameSite=Strict";
}

int64_t Sessions::Player(Database& database, const std::string& cookies, double time) {
  for (const std::string& cookie : Strings::Split(cookies, ";")) {
    std::string_view text = Strings::Trim(cookie);
    if (!text.starts_with("session=")) continue;
    return database
        .Find("SELECT player FROM session WHERE token = ? AND time > ?",
              {Digest(text.substr(8)), time - lifetime})["player"]
        .AsInteger();
  }
  return 0;
}
