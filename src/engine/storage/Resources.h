#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values/Json.h"

// What the game comes with, found by its path without extension and in its exact letter case: "fonts/Fredoka-Medium".
// Where files share a path, a JSON file counts, else the first by extension; with its extension each can be had:
// "pictures/Neon.png". Any thread may ask.
namespace Resources {
bool Has(std::string_view path);
std::optional<std::string> Bytes(std::string_view path);
std::optional<std::string> Text(std::string_view path);
// A file may hold comments, and {"include": "path", …} begins with what another one says. Null when it is missing, also
// with a log line when it is damaged.
Json Json(std::string_view path);
std::string File(std::string_view path);  // where it lies on the disk, for loaders that read files; empty when missing

// The files of a folder, not those of its sub-folders, as names without extension in the order of their bytes.
std::vector<std::string> List(std::string_view folder);
std::vector<std::string> Folders(std::string_view folder);  // its sub-folders, in the same order

// A folder whose files come before those of the same path elsewhere: a title keeps there what looks different in it,
// and may include the other one.
void SetOwnFolder(std::string folder);
const std::string& OwnFolder();              // empty, or ends with a slash
std::string Nearest(std::string_view path);  // the file in there, or else the path itself

// Searches this folder too, after the others, and takes notice of what has come into it.
void AddRoot(const std::filesystem::path& root);

// The folders searched from now on, the first one first; none means those of the project and of its build, as at first.
void SetRoots(std::vector<std::filesystem::path> roots);
}  // namespace Resources
