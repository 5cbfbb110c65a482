#include "play/meanings/WGDefinitionManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/storage/Stored.h"
#include "engine/values/Strings.h"
#include "net/WGServerController.h"
#include "play/ExtraWord.h"
#include "play/meanings/DisplayWordDefinition.h"
#include "player/Player.h"

namespace {
constexpr Stored<bool, EncryptedStore> hasSeenTip{"defFtuxSeen"};

// The one that is open already, or a new one. None where the scene has no place for it.
DisplayWordDefinition* Open() {
  return App::GetBehavior().metaGameBehavior->ShowPaneFlyOut<DisplayWordDefinition>();
}

void Show(const Json& definition) {
  if (DisplayWordDefinition* window = Open()) window->Init(definition);
}
}  // namespace

bool WGDefinitionManager::KnowsLanguage() { return App::GetBehavior().metaGameBehavior->GetCurrentLanguage() == "en"; }

void WGDefinitionManager::Created() { object->Survive(); }

void WGDefinitionManager::DisplayDefinition(const std::string& word) {
  if (!KnowsLanguage()) return;
  if (const Json* known = stored.Find(word))
    Show(*known);
  else if (awaited.empty())
    Request(word);
  else
    return;
  PlayerProperties& properties = App::Player().Properties();
  properties.lifetimeDefinitionsViewed++;
  properties.Save();
}

void WGDefinitionManager::Request(const std::string& word) {
  awaited = word;
  if (DisplayWordDefinition* window = Open()) window->OpenButLoad(word);
  WGServerController::Instance()->GetWordDefinition(
      word, {this, [this, word](const Json& reply) { OnReply(word, reply["definition"]); }},
      {this, [this, word](const Json&) { OnFailure(word); }});
}

void WGDefinitionManager::OnReply(const std::string& word, Json definition) {
  std::string lookup = Strings::Upper(definition["lookup"].AsText());
  if (lookup.empty() || !definition["definition"].IsText()) return OnFailure(word);
  definition.Set("lookup", lookup);
  stored.Add(lookup, definition);
  if (lookup != Strings::Upper(word)) return OnFailure(word);
  if (EndWait(word)) Show(definition);
}

void WGDefinitionManager::OnFailure(const std::string& word) {
  if (!EndWait(word)) return;
  if (DisplayWordDefinition* window = Open()) window->OnFailure();
}

bool WGDefinitionManager::EndWait(const std::string& word) {
  if (awaited != word) return false;
  awaited.clear();
  return true;
}

// The first answer found from that level on brings the tip that it can be tapped.
void WGDefinitionManager::OnValidWordSubmitted(std::string, bool isExtra) {
  int first = App::GetGameEcon().definitionFtuxLevel;
  ExtraWord* messages = ExtraWord::Instance();
  if (isExtra || hasSeenTip || first < 1 || App::Player().level < first || !messages) return;
  hasSeenTip = messages->DisplayDefinitionFlyout();
}

REGISTER(WGDefinitionManager, Component);
