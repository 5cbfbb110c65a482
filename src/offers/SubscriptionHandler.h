#pragma once

#include <array>
#include <optional>

#include "core/Hook.h"
#include "net/DefaultHandler.h"
#include "offers/SubscriptionModel.h"
#include "offers/WGSubscriptionManager.h"

struct NativePurchase;

// The player has it from this moment on, the first days on trial.
struct TicketBegins : Hook<TicketBegins, const DateTime&, int> {
  using Hook::Hook;
};

// Keeps the tickets in step with the game server. Each has a record there, made for the store's proof of payment, and
// kept on the device too. A day's coins are the player's once the record says that they were collected.
class SubscriptionHandler : public DefaultHandler<SubscriptionHandler> {
 public:
  using Ticket = WGSubscriptionManager::Ticket;

  const SubscriptionModel* GetCurrentModel(Ticket ticket) const;  // none when the player never had it
  void CollectSubscription(Ticket ticket);                        // WGSubscriptionManager::collectResult tells the end

  // What the server says of them all.
  struct Terms {
    int dailyCoins, freeTrialDays = 3;
  };
  const Terms& TermsOf(Ticket ticket) const { return terms[Index(ticket)]; }
  int DailyGems() const { return dailyGems; }  // in titles that play for gems
  int SilverTicketUnlockLevel() const { return silverUnlockLevel; }
  float PointMultiplier() const { return pointMultiplier; }

  static void Describe(Members<SubscriptionHandler>& m);

 private:
  static size_t Index(Ticket ticket) { return static_cast<size_t>(ticket); }
  static std::optional<Ticket> TicketOf(const std::string& sku);

  void AwakeLogic() override;
  void OnServerResponded();
  void OnServerImportResponded() { knowsRecords = false; }
  void GetSubscription();
  void OnGetSubscription(const Json& reply);
  void TakeTerms(const Json& told, Ticket ticket);
  void TakeHistory(const Json& told, Ticket ticket);
  void OnUnknown(Ticket ticket);
  bool TakeRecord(const Json& told);  // true when it brought coins
  void Save() const;
  void UpdateNextSubscription();

  void ProcessPurchase(const NativePurchase& paid);
  void PurchaseFailed(const NativePurchase& payment);
  void ReportPurchases();
  Routine ReportLater();
  void OnReported(const std::string& token, const Json& reply);
  void Register(const std::string& token, const Json& purchase, const Json& record);

  std::array<std::optional<SubscriptionModel>, 2> records;
  std::array<Terms, 2> terms{Terms{1000}, Terms{325}};
  int dailyGems = 0, silverUnlockLevel = 375;
  float pointMultiplier = 2;
  bool knowsRecords = false, knowsTerms = false;
  DateTime lastUpdated, lastServerCall;
  float pause = 0;  // seconds before purchases are reported again
};
