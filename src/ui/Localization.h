#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/objects/Component.h"

// Every text that players read, in their language. Code asks with the English text, so the game also works without any
// language file; labels in templates have a PaneLocalizeComponent. "OnLocalize" is posted after a change of language.
class Localization : public Component {
 public:
  // The text for the key, or else the English text, or else the key itself.
  static std::string Localize(std::string_view key, std::string_view english = {}, bool useSingularKey = false);

  static Localization* Instance();       // none before the application starts
  static std::string CurrentLanguage();  // its code, or empty before one is chosen
  static std::vector<std::string> GetLanguageNames();
  static void SetGameName(std::string name);  // what "#game-name" stands for

  std::string startingLanguage = "English";

  void SetCurrentLanguage(const std::string& language);
  std::string Get(std::string key, std::string_view english = {}, bool useSingularKey = false) const;
  std::string GetForLanguage(const std::string& language, std::string key, std::string_view english = {},
                             bool useSingularKey = false);  // stays with that language
  void SetLocalizedCurrency(const std::string& key);        // what "#currency" and its forms stand for

  static void Describe(Members<Localization>& m);

 private:
  using Dictionary = std::unordered_map<std::string, std::string>;

  void Created() override;
  void Enabled() override;
  void Destroyed() override;
  std::string FindFile(const std::string& language) const;
  bool Load(const std::string& language, const std::string& file);
  static Dictionary Read(std::string_view text);
  std::string Substitute(std::string text) const;

  std::vector<std::string> languages;  // files or folders, each named after its language's code
  Dictionary dictionary;
  std::string currentLanguage;
  std::string currency, currencySingular, currencyLowerCase, currencyUpperCase;
};

// A text in a constant table. It is looked up only when it is shown.
struct Phrase {
  const char* key;
  const char* english;
  std::string Localized() const { return Localization::Localize(key, english); }
};
