/*
 * Loads or creates a secret key, then uses libsodium to seal texts, to open them again and to
 * derive keyed hashes of names. The constructor readies the library and settles the key, which the
 * other methods share and only read. A sealed text is the nonce followed by the tag and the
 * ciphertext, so opening it needs nothing but the key.
 */
#include "engine/storage/Vault.h"

#include <sodium.h>

#include "engine/log/Log.h"
#include "engine/storage/Disk.h"

namespace {
auto Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
auto Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
}  // namespace

Vault::Vault(const std::filesystem::path& keyFile) {
  static_assert(sizeof key == crypto_secretbox_KEYBYTES);
  if (sodium_init() < 0) Log::Error("no random numbers for the key");
  std::optional<std::string> stored = Disk::Read(keyFile);
  if (stored && stored->size() == key.size()) {
    std::copy(stored->begin(), stored->end(), key.begin());
    return;
  }
  if (stored) Log::Error("the key is damaged; what it has enciphered is lost");
  randombytes_buf(key.data(), key.size());
  Disk::Replace(keyFile, {reinterpret_cast<char*>(key.data()), key.size()}, true, 0600);
}

// The random nonce goes first.
std::string Vault::Seal(std::string_view text) const {
  std::string sealed(crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES + text.size(), '\0');
  randombytes_buf(sealed.data(), crypto_secretbox_NONCEBYTES);
  crypto_secretbox_easy(Bytes(sealed) + crypto_secretbox_NONCEBYTES, Bytes(text), text.size(), Bytes(sealed),
                        key.data());
  return sealed;
}

std::optional<std::string> Vault::Open(std::string_view sealed) const {
  constexpr size_t extra = crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES;
  // Anything shorter cannot hold a nonce and a tag, and the subtraction below would wrap around to
  // a huge size.
  if (sealed.size() < extra) return std::nullopt;
  std::string text(sealed.size() - extra, '\0');
  bool opened = crypto_secretbox_open_easy(Bytes(text), Bytes(sealed) + crypto_secretbox_NONCEBYTES,
                                           sealed.size() - crypto_secretbox_NONCEBYTES, Bytes(sealed), key.data()) == 0;
  return opened ? std::optional(text) : std::nullopt;
}

std::string Vault::Alias(std::string_view name) const {
  // The hash depends on nothing but the key and the name, so one name has the same alias every
  // time while the key stays.
  std::string alias(crypto_generichash_BYTES, '\0');
  crypto_generichash(Bytes(alias), alias.size(), Bytes(name), name.size(), key.data(), key.size());
  return alias;
}
