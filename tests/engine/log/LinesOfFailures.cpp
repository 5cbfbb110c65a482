// Many tests provoke warnings and errors on purpose, so the log of a test is shown only when it fails.
#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <mutex>

#include "engine/log/Log.h"

namespace {
std::mutex mutex;
std::string lines;

class LinesOfFailures : public testing::EmptyTestEventListener {
  void OnTestProgramStart(const testing::UnitTest&) override {
    Log::PrintWith([](std::string_view line) {
      std::lock_guard lock(mutex);
      lines += line;
    });
  }
  void OnTestEnd(const testing::TestInfo& test) override {
    std::lock_guard lock(mutex);
    if (test.result()->Failed()) std::fputs(lines.c_str(), stderr);
    lines.clear();
  }
};

const bool listens = [] {
  if (!std::getenv("QUILLORA_LOG")) testing::UnitTest::GetInstance()->listeners().Append(new LinesOfFailures);
  return true;
}();
}  // namespace
