#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "engine/values/Json.h"

// Asks the game server for what belongs to words rather than to the player, and sorts out the failures.
class WGServerController : public MonoSingletonSelfGenerating<WGServerController> {
 public:
  using Reply = Callback<const Json&>;

  // {"definition": {"lookup": the word as asked, "word", "lexical_category", "definition"}}
  void GetWordDefinition(const std::string& word, Reply callback, Reply onFailure);
  void DoRequest(const std::string& method, const std::string& path, const Json& parameters, Reply onComplete,
                 bool doPostUpdate, Reply onFailure);

  Reply dataFilter;  // hears every good reply before its own callback

 private:
  void OnReply(const Json& reply, const Reply& onComplete, bool doPostUpdate, const Reply& onFailure);
};
