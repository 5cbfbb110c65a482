/*
 * Opens a window with the meaning of a word, taken from the local store when it is there and from
 * the server otherwise. `waiting` and `awaited` tie the pending request to its window: replies and
 * failures both end in EndWait, which hands out the window only for the word still awaited. Usable
 * answers go into the store whether or not a window is left to show them.
 */
#include "play/meanings/WGDefinitionManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/storage/Stored.h"
#include "engine/values/Strings.h"
#include "net/WGServerController.h"
#include "play/extrawords/ExtraWord.h"
#include "player/Player.h"

namespace {
constexpr Stored<bool, EncryptedStore> hasSeenTip{"defFtuxSeen"};
}  // namespace

bool WGDefinitionManager::KnowsLanguage() { return App::Title().GetCurrentLanguage() == "en"; }

// Answers are also kept when the level is left meanwhile.
void WGDefinitionManager::Created() {
  object->Survive();
  WGServerController::Instance()->object->Survive();
}

void WGDefinitionManager::DisplayDefinition(const std::string& word) {
  const Json* known = stored.Find(word);
  if (!KnowsLanguage() || (waiting && !known) || App::Title().IsLoadingScene()) return;
  PlayerProperties& properties = App::Player().Properties();
  properties.lifetimeDefinitionsViewed++;
  properties.Save();

  auto* window = App::Title().ShowPaneFlyOut<DisplayWordDefinition>();
  // A known word also ends an older wait, so the reply to that one finds no window and is only
  // stored.
  waiting = known ? nullptr : window;
  if (!window) return;
  if (known) return window->Init(*known);
  awaited = word;
  window->OpenButLoad(word);
  WGServerController::Instance()->GetWordDefinition(
      word, {this, [this, word](const Json& reply) { OnReply(word, reply["definition"]); }},
      {this, [this, word](const Json&) { OnFailure(word); }});
}

void WGDefinitionManager::OnReply(const std::string& word, Json definition) {
  std::string lookup = Strings::Upper(definition["lookup"].AsText());
  if (lookup.empty() || !definition["definition"].IsText()) return OnFailure(word);
  definition.Set("lookup", lookup);
  stored.Add(lookup, definition);
  // An answer for another word, say RUN when RUNNING was asked, is kept under RUN, but this window
  // reports a failure.
  if (lookup != Strings::Upper(word)) return OnFailure(word);
  if (DisplayWordDefinition* window = EndWait(word)) window->Init(definition);
}

void WGDefinitionManager::OnFailure(const std::string& word) {
  if (DisplayWordDefinition* window = EndWait(word)) window->OnFailure();
}

DisplayWordDefinition* WGDefinitionManager::EndWait(const std::string& word) {
  // Emptying `waiting` here lets a request end only once.
  return awaited == word ? std::exchange(waiting, nullptr).get() : nullptr;
}

// The first answer found from that level on brings the tip that it can be tapped.
void WGDefinitionManager::OnValidWordSubmitted(std::string, bool isExtra) {
  int first = App::GetGameEcon().definitionFtuxLevel;
  ExtraWord* messages = ExtraWord::Instance();
  // A configured level below 1 turns the tip off. If the flyout call returns false, the tip stays
  // due for a later word.
  if (isExtra || hasSeenTip || first < 1 || App::Player().level < first || !messages) return;
  hasSeenTip = messages->DisplayDefinitionFlyout();
}

REGISTER(WGDefinitionManager, Component);
