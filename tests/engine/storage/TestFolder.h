#pragma once

#include <fstream>
#include <string_view>

#include "engine/storage/TemporaryFolder.h"

// A new folder of its own for a test, gone with the test.
struct TestFolder : TemporaryFolder {
  void Write(const std::filesystem::path& name, std::string_view text) const {
    std::filesystem::create_directories((path / name).parent_path());
    std::ofstream(path / name, std::ios::binary) << text;
  }
};
