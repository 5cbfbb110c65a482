#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Whole files, for the parts of the storage that know where theirs lie. Everything else asks Resources, Store or Files.
namespace Disk {
std::optional<std::string> Read(const std::filesystem::path& path);
}  // namespace Disk
