#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "offers/WGSubscriptionManager.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/windows/WGMessagePopup.h"

// The window of a ticket: what it brings and costs; the day's coins; or the time until the next ones. It opens wherever
// windows do.
class WGSubscriptionPopup : public Component {
 public:
  using Ticket = WGSubscriptionManager::Ticket;
  Ticket subPackage = Ticket::Golden;  // whoever opens it may name another before it starts

  static WGSubscriptionPopup* Show(Ticket ticket);
  void SetOnClose(Action action);

  static void Describe(Members<WGSubscriptionPopup>& m);

 protected:
  // The pages, each with what it says.
  virtual void ShowPromo();
  virtual void ShowCollect();
  virtual void ShowStatus();
  virtual void ShowInfo();
  virtual Decimal Balance() const;  // of what a ticket brings each day
  virtual void SetCanBuy(bool can);
  void OnClickBuy(bool connected);

  Ref<Text> title;
  std::map<std::string, Ref<Text>> texts;

 private:
  void Created() override;
  void Start() override;
  void Destroyed() override;
  void ShowPage(const std::string& page, const std::string& title);
  void ChoosePage();
  void ShowMessage(const Message& message, bool closes);
  void OnPurchaseResult(bool bought);
  void DoCollect();
  void OnCollected(bool collected);
  void EndMessage();
  void OpenTerms();
  void OpenPrivacyPolicy();
  void CloseWindow();

  Ref<SceneObject> panel, picture;  // the ticket's
  std::vector<Ref<SceneObject>> pages;
  Ref<SceneObject> pearBenefit;
  Ref<PaneNetworkedButton> buyButton;
  Ref<Button> collectButton;
  Ref<CurrencyCollectAnimationInstantiator> coins;
  Ref<Countdown> timer;
  bool messageCloses = false;
  Decimal balanceBefore;
};
