#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Whole files, for the parts of the storage that know where theirs lie. Everything else asks Resources, Store or Files.
namespace Disk {
// Where the running program lies, and the project it was built from. Both are found anew at each start, so that a
// copied folder uses its own files.
std::filesystem::path ProgramFolder();
std::filesystem::path ProjectFolder();

std::optional<std::string> Read(const std::filesystem::path& path);

// These two make a missing folder, and give false, with a log line, when they fail. At any moment, even when the
// process is killed, the file is the old one or the new one; a `lasting` one also after a loss of power: it waits for
// the disk.
bool Replace(const std::filesystem::path& path, std::string_view bytes, bool lasting, int mode = 0644);
bool Append(const std::filesystem::path& path, std::string_view bytes);
// Keeps others from a file until this process ends, however that ends. False while somebody else does so.
bool Hold(const std::filesystem::path& path);
}  // namespace Disk
