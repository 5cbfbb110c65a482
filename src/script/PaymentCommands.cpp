#include "device/Payments.h"
#include "device/Phone.h"
#include "script/Command.h"

using namespace Script;

namespace {
// The book of the platform's store. Tokens are nobody's business.
const EarlyCommand payments("payments", [](const Words&) {
  for (const Json& entry : Phone::RecallList("payments"))
    std::printf("%s %s\n", entry["productId"].AsText().c_str(), entry["consumed"].AsBool() ? "consumed" : "owned");
  std::fflush(stdout);
  return Work();
});

const EarlyCommand payment("payment", [](const Words& words) {
  using Payments::Answer;
  static const std::map<std::string, Answer> known = {{"success", Answer::Success},   {"cancel", Answer::Cancel},
                                                      {"error", Answer::Error},       {"nothing", Answer::Silent},
                                                      {"nonsense", Answer::Nonsense}, {"unknown", Answer::Unknown}};
  auto wanted = known.find(Word(words, 1, "success, cancel, error, nothing, nonsense or unknown"));
  if (wanted == known.end()) throw Failure("the store never answers \"" + words[1] + "\"");
  Payments::next = wanted->second;
  return Work();
});

// Asks for a payment as the game does, without the game.
const Command buy("buy", [](const Words& words) {
  Payments::PurchaseProduct(Word(words, 1, "what the platform's store calls it"));
  return Work();
});
}  // namespace
