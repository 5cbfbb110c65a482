#pragma once

#include <filesystem>
#include <string>
#include <string_view>

// Digests as lower-case hex.
namespace HashUtil {
std::string MD5(std::string_view bytes);
std::string SHA1(std::string_view bytes);
std::string SHA256(std::string_view bytes);
std::string SHA512(std::string_view bytes);

// Of a file's bytes. A missing file throws std::invalid_argument.
std::string MD5File(const std::filesystem::path& path);
std::string SHA1File(const std::filesystem::path& path);
std::string SHA256File(const std::filesystem::path& path);
std::string SHA512File(const std::filesystem::path& path);

std::string ToHex(std::string_view bytes);
}  // namespace HashUtil
