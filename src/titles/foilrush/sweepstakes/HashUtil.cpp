/*
 * Computes digests of bytes or files with OpenSSL and writes them as hex. The public functions
 * only choose the algorithm, and those for files read the content first; Digest does the work for
 * all of them.
 */
#include "titles/foilrush/sweepstakes/HashUtil.h"

#include <openssl/evp.h>

#include <stdexcept>

#include "engine/storage/Disk.h"

namespace {
std::string Digest(const EVP_MD* kind, std::string_view bytes) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  // Fails, for example, where the machine's OpenSSL does not offer the algorithm. Throwing keeps
  // an empty digest from passing for a real one.
  if (!EVP_Digest(bytes.data(), bytes.size(), digest, &size, kind, nullptr))
    throw std::runtime_error("this machine cannot compute the digest");
  return HashUtil::ToHex({reinterpret_cast<char*>(digest), size});
}

// Loads the whole file into memory before it is hashed.
std::string Content(const std::filesystem::path& path) {
  if (auto bytes = Disk::Read(path)) return *bytes;
  throw std::invalid_argument("File not found. (path)");
}
}  // namespace

std::string HashUtil::MD5(std::string_view bytes) { return Digest(EVP_md5(), bytes); }
std::string HashUtil::SHA1(std::string_view bytes) { return Digest(EVP_sha1(), bytes); }
std::string HashUtil::SHA256(std::string_view bytes) { return Digest(EVP_sha256(), bytes); }
std::string HashUtil::SHA512(std::string_view bytes) { return Digest(EVP_sha512(), bytes); }

std::string HashUtil::MD5File(const std::filesystem::path& path) { return MD5(Content(path)); }
std::string HashUtil::SHA1File(const std::filesystem::path& path) { return SHA1(Content(path)); }
std::string HashUtil::SHA256File(const std::filesystem::path& path) { return SHA256(Content(path)); }
std::string HashUtil::SHA512File(const std::filesystem::path& path) { return SHA512(Content(path)); }

std::string HashUtil::ToHex(std::string_view bytes) {
  static constexpr char digits[] = "0123456789abcdef";
  std::string hex;
  // Unsigned, or bytes from 128 on could give a negative index. Byte 58 becomes 3 and 10, written
  // "3a".
  for (unsigned char byte : bytes) {
    hex += digits[byte >> 4];
    hex += digits[byte & 15];
  }
  return hex;
}
