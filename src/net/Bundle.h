#pragma once

#include <filesystem>
#include <string_view>

// Downloaded resources come as a tar archive.
namespace Bundle {
// Writes its files into the folder. False, with a line in the log, for what is no whole archive and for one that names
// files which would lie elsewhere.
bool Unpack(std::string_view archive, const std::filesystem::path& folder);
}  // namespace Bundle
