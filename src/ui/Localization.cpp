/*
 * Keeps one dictionary, for the language in use, and answers requests for texts from it. Created
 * makes the first component the shared instance and loads the stored or the starting language.
 * Load gathers the language's files, has Read parse them, swaps the title's own words in and posts
 * "OnLocalize". Get looks a text up and Substitute fills in the currency and the game's name, so
 * these have to be set before a text that contains them is asked for.
 */
#include "ui/Localization.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/Resources.h"
#include "engine/storage/Store.h"
#include "engine/values/Culture.h"
#include "engine/values/Strings.h"

namespace {
constexpr const char* languageKey = "Language";
Ref<Localization> instance;
std::string gameName;

// Without a slash rfind gives npos, and npos + 1 is 0, so the whole name is returned.
std::string NameOf(const std::string& file) { return file.substr(file.rfind('/') + 1); }
}  // namespace

Localization* Localization::Instance() { return instance.get(); }
std::string Localization::CurrentLanguage() { return instance ? instance->currentLanguage : ""; }
void Localization::SetGameName(std::string name) { gameName = std::move(name); }

std::vector<std::string> Localization::GetLanguageNames() {
  if (!instance) return {"en", "es"};
  std::vector<std::string> names;
  for (const std::string& file : instance->languages)
    if (NameOf(file) != "es" || App::Title().SupportsSpanish()) names.push_back(NameOf(file));
  return names;
}

std::string Localization::Localize(std::string_view key, std::string_view english, bool useSingularKey) {
  if (instance) return instance->Get(std::string(key), english, useSingularKey);
  return std::string(english.empty() ? key : english);
}

std::string Localization::Get(std::string key, std::string_view english, bool useSingularKey) const {
  // An entry with " Mobile" after its key wins, even when the singular form is asked for.
  if (auto mobile = dictionary.find(key + " Mobile"); mobile != dictionary.end()) return mobile->second;
  if (useSingularKey) key += "_singular";
  auto entry = dictionary.find(key);
  if (entry != dictionary.end()) return Substitute(entry->second);
  return Substitute(english.empty() ? key : std::string(english));
}

// Besides "#currency_s" only one form of the currency is replaced in a text.
std::string Localization::Substitute(std::string text) const {
  if (text.find('#') != text.npos) {
    text = Strings::Replace(text, "#currency_s", currencySingular);
    // The order matters: "#currency" is also the beginning of the longer placeholders, and if it
    // came first, "#currency_l" would become the currency with a stray "_l" behind it.
    const std::pair<const char*, const std::string&> forms[] = {
        {"#currency_l", currencyLowerCase}, {"#currency_u", currencyUpperCase}, {"#currency", currency}};
    for (auto& [placeholder, value] : forms) {
      if (text.find(placeholder) == text.npos) continue;
      text = Strings::Replace(text, placeholder, value);
      break;
    }
    text = Strings::Replace(text, "#game-name", gameName);
  }
  if (gameName != "Pipkettle") return text;
  return Strings::Replace(Strings::Replace(text, "Golden Pear", "Golden Acorn"), "GOLDEN PEAR", "GOLDEN ACORN");
}

// If no listed file bears the language's name, nothing is loaded and the answer comes from the
// dictionary in use.
std::string Localization::GetForLanguage(const std::string& language, std::string key, std::string_view english,
                                         bool useSingularKey) {
  for (const std::string& file : languages)
    if (NameOf(file) == language) Load(language, file);
  return Get(std::move(key), english, useSingularKey);
}

// The forms are read from the dictionary of the moment. Load doesn't renew them, so after a change
// of language they keep the old words until this is called again.
void Localization::SetLocalizedCurrency(const std::string& key) {
  currency = Get(key, key);
  currencySingular = Get(key + "_singular", currency);
  currencyLowerCase = Strings::Lower(currency);
  currencyUpperCase = Strings::Upper(currency);
}

void Localization::SetCurrentLanguage(const std::string& language) {
  // An empty dictionary means that the last load failed or none has happened yet, so the same
  // language may then be tried again.
  if (language == currentLanguage && !dictionary.empty()) return;
  startingLanguage = language;
  if (!language.empty() && Load(language, FindFile(language))) return;
  // From here on Get answers with the English texts or the keys. With the stored choice gone, the
  // next start falls back on its starting language.
  dictionary.clear();
  Store::Delete(languageKey);
}

std::string Localization::FindFile(const std::string& language) const {
  for (const std::string& file : languages)
    if (NameOf(file) == language) return file;
  // A language that isn't listed is tried as a path of its own.
  return language;
}

// A language is one file, or a folder in which each feature has a file of its own. The title's own texts come last, as
// they count before the shared ones.
bool Localization::Load(const std::string& language, const std::string& file) {
  std::optional<std::string> text;
  std::vector<std::string> places = {file};
  if (!Resources::OwnFolder().empty()) places.push_back(Resources::OwnFolder() + file);
  for (const std::string& place : places) {
    std::vector<std::string> parts = {place};
    for (const std::string& part : Resources::List(place)) parts.push_back(place + "/" + part);
    // The line break between texts keeps the last line of one file from running into the first of
    // the next. If nothing at all can be read, text stays unset and Load returns before it changes
    // anything.
    for (const std::string& part : parts)
      if (auto read = Resources::Text(part)) text = text.value_or("") + "\n" + *read;
  }
  if (!text) return false;
  currentLanguage = language;
  Culture::SetTexts(language);
  dictionary = Read(*text);
  // What the title calls by another name, in the texts that it shares with others.
  if (const std::string words = Resources::OwnFolder() + "config/Words"; Resources::Has(words)) {
    const Json renamed = Resources::Json(words)[language];
    // Only values are changed, never keys. The replacements run one after another, so a later one
    // also sees the words that an earlier one put in.
    for (auto& [key, value] : dictionary)
      for (auto& [shared, own] : renamed.Members()) value = Strings::Replace(value, shared, own.AsText());
  }
  Store::SetText(languageKey, language);
  // Comes last, since observers may ask for texts at once and must find the new dictionary.
  NotificationCenter::PostNotification(this, "OnLocalize");
  return true;
}

// Lines of "key = value". "//" begins a comment, and "\n" in a value is a line break.
Localization::Dictionary Localization::Read(std::string_view text) {
  Dictionary read;
  // Each round starts at the end of the line before; the inner loop then skips line breaks, empty
  // lines and other control characters. The cast matters for UTF-8: where char is signed, bytes
  // above 127 are negative and would be skipped as well.
  for (size_t at = 0, end; at < text.size(); at = end) {
    while (at < text.size() && static_cast<unsigned char>(text[at]) < ' ') at++;
    end = std::min(text.find_first_of("\r\n", at), text.size());
    std::string_view line = text.substr(at, end - at);
    size_t equals = line.find('=');
    // Only the first "=" divides, so "a = b = c" gives "a" the value "b = c". A line that ends
    // with its first "=" is ignored, which leaves the English text in use.
    if (line.starts_with("//") || equals == line.npos || equals == 0 || equals + 1 == line.size()) continue;
    // A key that comes again replaces its earlier value; this is how the title's own texts win.
    read[std::string(Strings::Trim(line.substr(0, equals)))] =
        Strings::Replace(std::string(Strings::Trim(line.substr(equals + 1))), "\\n", "\n");
  }
  return read;
}

void Localization::Created() {
  // A second component removes its own object and leaves the first in charge, with its dictionary
  // untouched.
  if (instance && instance != this) {
    object->Destroy();
    return;
  }
  instance = this;
  if (!object->Parent()) object->Survive();
  SetCurrentLanguage(Store::GetText(languageKey, startingLanguage));
}

void Localization::Enabled() {
  // Lets a component that is enabled later take the place of an instance that has been destroyed.
  if (!instance) instance = this;
}

void Localization::Destroyed() {
  if (instance == this) instance = nullptr;
}

void Localization::Describe(Members<Localization>& m) {
  m.field("languages", &Localization::languages).field("startingLanguage", &Localization::startingLanguage);
}
REGISTER(Localization, Component);
