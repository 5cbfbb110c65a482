#pragma once

#include <string>
#include <utility>

// As long as one lives, the lines that its thread logs begin with these words: the file that is being read, say. What
// is read on the way has a context of its own in its place.
class LogContext {
 public:
  explicit LogContext(std::string words) : words(std::move(words)), outer(std::exchange(current, this)) {}
  ~LogContext() { current = outer; }
  LogContext(const LogContext&) = delete;
  LogContext& operator=(const LogContext&) = delete;

  static std::string Words() { return current ? current->words + ": " : ""; }

 private:
  static inline thread_local LogContext* current = nullptr;

  std::string words;
  LogContext* outer;
};
