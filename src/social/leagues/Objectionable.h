#pragma once

#include <string>
#include <vector>

// Keeps words that hurt people out of names. They are found inside others, too.
class Objectionable {
 public:
  // In lower case: whether there is none in it, and the first one.
  static bool Valid(const std::string& text) { return FoundObjectionable(text).empty(); }
  static std::string FoundObjectionable(const std::string& text);
  static std::string Clean(std::string text);  // without any, whatever its letters' case

  static std::vector<std::string> Read(const std::string& lines);

 private:
  static const std::vector<std::string>& Words();
};
