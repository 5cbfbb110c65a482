/*
 * Makes a keyed hex code for a text and checks a received one by making it afresh, so both sides
 * must use the same key.
 */
#include "engine/net/Proof.h"

#include <sodium.h>

std::string Proof::Of(const std::string& text, const std::string& key) {
  auto bytes = [](const std::string& of) { return reinterpret_cast<const unsigned char*>(of.data()); };
  unsigned char whole[crypto_auth_KEYBYTES], mark[crypto_auth_BYTES];
  // crypto_auth reads exactly crypto_auth_KEYBYTES, so a key of any length is first hashed to that
  // size.
  crypto_generichash(whole, sizeof whole, bytes(key), key.size(), nullptr, 0);
  crypto_auth(mark, bytes(text), text.size(), whole);
  std::string proof(2 * sizeof mark + 1, '\0');
  sodium_bin2hex(proof.data(), proof.size(), mark, sizeof mark);
  proof.pop_back();
  return proof;
}

bool Proof::Fits(const std::string& proof, const std::string& text, const std::string& key) {
  const std::string right = Of(text, key);
  // The sizes are compared first because sodium_memcmp reads right.size() bytes of both.
  return !key.empty() && proof.size() == right.size() && sodium_memcmp(proof.data(), right.data(), right.size()) == 0;
}
