/*
 * Makes a uniquely named directory on construction and deletes it with its contents on
 * destruction; copies are barred because each would delete the same directory.
 */
#pragma once

#include <stdlib.h>

#include <filesystem>
#include <stdexcept>

// An empty folder that goes with its owner.
class TemporaryFolder {
 public:
  TemporaryFolder() {
    std::string pattern = std::filesystem::temp_directory_path() / "quillora-XXXXXX";
    if (!mkdtemp(pattern.data())) throw std::runtime_error("no folder for the player's data could be made");
    path = pattern;
  }
  ~TemporaryFolder() {
    // With an error code remove_all reports failure instead of throwing, which a destructor must
    // not do.
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
  }
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;

  std::filesystem::path path;
};
