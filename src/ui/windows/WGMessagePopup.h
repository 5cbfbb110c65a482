#pragma once  // answered by economy/counters/WGMessagePopup.cpp, as that lets gifts fly to their counters

#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/values/Decimal.h"

class CurrencyCollectAnimationInstantiator;

// What a message window says and asks.
struct Message {
  struct Answer {
    std::string label;
    std::function<bool()> chosen = {};  // false keeps the window open; without one it closes
  };

  std::string title;  // without one there is no ribbon
  std::string text;
  std::vector<Answer> answers;
  bool showClose = false;
  // Flies to the balance before the answer's callback runs, which is to credit it.
  Decimal collectAmount = 0;
  std::string collectType = "credits";  // a kind of Goods
};

// The window for all that takes a few words and a button or two:
//   WGMessagePopup::Show({.title = "Sorry", .text = "There is no such word.", .answers = {{"OK"}}});
// Each message has a window of its own, which waits for its turn.
class WGMessagePopup : public Component {
 public:
  // Queues it in the family of the scene in front. None where no window can be shown.
  static WGMessagePopup* Show(Message message, bool showNext = false);
  static Message InternetRequired(std::function<bool()> chosen = {});
  static Message PurchaseFailed();
  static WGMessagePopup* ShowInternetRequired(std::function<bool()> chosen = {}, bool showNext = false);

  void SetupMessage(Message message);

  static void Describe(Members<WGMessagePopup>& m);

 protected:
  void Created() override;
  void Disabled() override;

 private:
  static constexpr float largestLabel = 88;

  void OnShown();
  void EvenAnswers();
  void OnDialogClick(size_t index);
  bool Choose(size_t index) const;
  void HandleBackPressed();
  void UpdateBackAction();
  bool HasCallbacks() const;
  void Close();

  Ref<Text> title, message;
  Ref<SceneObject> titleBar;
  Ref<Button> closeButton;
  std::vector<Ref<Button>> responseButtons;
  std::map<std::string, Ref<CurrencyCollectAnimationInstantiator>> collectAnimations;

  Message shown;
  bool onScreen = false;
  bool answering = false;  // the amount flies; further presses come too late
};
