#pragma once

#include <string>

// Keeps the server's tuning values.
class StorageManager {
 public:
  explicit StorageManager(std::string resourcesPath) : resourcesPath(std::move(resourcesPath)) {}

  std::string resourcesPath;  // of the values that the title comes with
};
