/*
 * Lets a script look into the simulated store and steer it. One command prints the remembered
 * purchases, one sets Payments::next to the answer that is wanted, and one starts a purchase
 * through PurchaseProxy. Each returns an empty Work, so it is done without a frame being run.
 */
#include "core/Command.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "device/Payments.h"
#include "device/Phone.h"
#include "economy/purchases/PackagesManager.h"
#include "economy/purchases/PurchaseProxy.h"

using namespace Script;

namespace {
// The book of the platform's store. Tokens are nobody's business.
const EarlyCommand payments("payments", [](const Words&) {
  for (const Json& entry : Phone::RecallList("payments"))
    std::printf("%s %s\n", entry["productId"].AsText().c_str(), entry["consumed"].AsBool() ? "consumed" : "owned");
  // Flushed at once, because a script may kill the game, and SIGKILL loses whatever stdout still
  // buffers.
  std::fflush(stdout);
  return Work();
});

const EarlyCommand payment("payment", [](const Words& words) {
  using Payments::Answer;
  static const std::map<std::string, Answer> known = {{"success", Answer::Success}, {"cancel", Answer::Cancel},
                                                      {"error", Answer::Error},     {"nothing", Answer::Silent},
                                                      {"late", Answer::Late},       {"nonsense", Answer::Nonsense},
                                                      {"unknown", Answer::Unknown}};
  auto wanted = known.find(Word(words, 1, "success, cancel, error, nothing, late, nonsense or unknown"));
  if (wanted == known.end()) throw Failure("the store never answers \"" + words[1] + "\"");
  Payments::next = wanted->second;
  return Work();
});

// Without a window that offers it.
const Command buy("buy", [](const Words& words) {
  std::string sku = Word(words, 1, "what the platform's store calls it");
  // The script names the store's id; the configuration turns it into the package id by which
  // PackagesManager looks the package up.
  PurchaseModel purchase(PackagesManager::GetPackageById(App::Configuration().storeConfig.GetId(sku)));
  if (!PurchaseProxy::Purchase(purchase)) throw Failure("cannot buy " + sku);
  return Work();
});
}  // namespace
