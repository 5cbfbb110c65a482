#pragma once

#include "core/NotificationCenter.h"
#include "core/singletons/MonoSingleton.h"
#include "economy/ConsumableAmountPair.h"
#include "net/Award.h"
#include "ui/windows/MRFWindow.h"
#include "ui/windows/WGMessagePopup.h"

// Shows the player, one after another, the gifts that wait, and pays each when its button is pressed; then the game
// server's notices.
class AwardController : public MonoSingleton<AwardController> {
 public:
  void HandleUpdateFromServer() { ShowNext(); }
  // From elsewhere than the server. They are kept at once; no window comes before so many seconds are over.
  static void AddAwards(const std::vector<ConsumableAmountPair>& gifts, float patience = 0);

  void OnWGWindowClosed(const Notification& notification);
  static void Describe(Members<AwardController>& m);

 private:
  void Start() override;
  void ShowNext();
  void ShowSoon() { CallLater("ShowNext", 0); }
  void ShowNotice(const MessageParams& notice);
  void Show(Message message);
  static bool Collect(const Award& award);

  static inline double notBefore = 0;  // in game time
  Ref<MRFWindow> window;               // the last one it has opened
  bool showsNotice = false;            // the first one, which counts as read when the window closes
};
