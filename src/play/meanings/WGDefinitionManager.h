#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "play/meanings/DisplayWordDefinition.h"
#include "play/meanings/StoredDefinitions.h"

// Shows what words mean. A word is looked up once; from then on the device knows it. There are English ones only.
class WGDefinitionManager : public MonoSingletonSelfGenerating<WGDefinitionManager> {
 public:
  static bool KnowsLanguage();  // that the player has chosen

  // In capitals, as on the board. Nothing happens while the player waits for another word.
  void DisplayDefinition(const std::string& word);
  // What arrives later is kept for the next time.
  void StopWaitingForRequest() { waiting = nullptr; }
  void OnValidWordSubmitted(std::string word, bool isExtra);  // in a level

 private:
  void Created() override;
  void OnReply(const std::string& word, Json definition);
  void OnFailure(const std::string& word);
  DisplayWordDefinition* EndWait(const std::string& word);  // none when the player waits for it no more

  StoredDefinitions stored;
  Ref<DisplayWordDefinition> waiting;  // open without a meaning
  std::string awaited;                 // its word
};
