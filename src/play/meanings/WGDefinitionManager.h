#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "play/meanings/StoredDefinitions.h"

// Shows what words mean. A word is looked up once; from then on the device knows it. There are English ones only.
class WGDefinitionManager : public MonoSingletonSelfGenerating<WGDefinitionManager> {
 public:
  static bool KnowsLanguage();  // of the player

  // In capitals, as on the board. Nothing happens while the player waits for another word.
  void DisplayDefinition(const std::string& word);
  // What arrives later is kept for the next time.
  void StopWaitingForRequest() { awaited.clear(); }
  void OnValidWordSubmitted(std::string word, bool isExtra);  // in a level

 private:
  void Created() override;
  void Request(const std::string& word);
  void OnReply(const std::string& word, Json definition);
  void OnFailure(const std::string& word);
  bool EndWait(const std::string& word);  // false when the player does not wait for it any more

  StoredDefinitions stored;
  std::string awaited;  // the word whose flyout is open without a meaning
};
