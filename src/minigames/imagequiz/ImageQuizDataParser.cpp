#include "minigames/imagequiz/ImageQuizDataParser.h"

#include "engine/storage/Files.h"
#include "engine/storage/Resources.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"

std::vector<std::string> ImageQuizDataParser::Load() {
  const char *file = "image_quiz_data", *saved = "PP_w4yt_saved";
  std::vector<std::string> words;
  if (Store::Has(saved)) words = Read(Files::Lasting().Read(file).value_or(""));
  if (!words.empty()) return words;
  std::string text = Resources::Text("minigames/ImageQuiz/image_quiz_data").value_or("");
  if (Files::Lasting().Replace(file, text)) Store::SetInt(saved, 1);
  return Read(text);
}

std::vector<std::string> ImageQuizDataParser::Read(std::string_view text) {
  std::vector<std::string> words, lines = Strings::Split(text, "\n");
  for (size_t i = 1; i < lines.size(); i++) {
    std::vector<std::string> fields = CSVLineParser(lines[i]);
    if (fields.size() == 3) words.push_back(fields[0]);
  }
  return words;
}

// Commas between quotation marks part nothing.
std::vector<std::string> ImageQuizDataParser::CSVLineParser(std::string_view line) {
  while (line.ends_with('\r')) line.remove_suffix(1);
  std::vector<std::string> fields(1);
  bool quoted = false;
  for (char c : line) {
    if (c == '"') quoted = !quoted;
    if (c == ',' && !quoted)
      fields.emplace_back();
    else
      fields.back() += c;
  }
  for (std::string& field : fields) {
    size_t first = field.find_first_not_of(" \""), last = field.find_last_not_of('"');
    field = first == field.npos ? "" : field.substr(first, last + 1 - first);
  }
  return fields;
}
