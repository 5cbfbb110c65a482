#include "audio/WGSoundController.h"
#include "play/pears/GoldenPearsStatView.h"
#include "titles/grovewick/GVWPlayer.h"
#include "titles/grovewick/acorns/GVWManagerGameplay.h"

namespace Grovewick {
// Acorns of this level, not yet multiplied. A tap explains them.
class GVWGameAcornStatView : public GoldenPearsStatView {
 public:
  static void Describe(Members<GVWGameAcornStatView>& m) {
    m.handler(GVWManagerGameplay::acornLevelBalanceUpdated, &GVWGameAcornStatView::OnLanded);
  }

 private:
  std::string BalanceUpdateNotification() const override { return GVWManagerGameplay::acornLevelBalanceUpdated; }
  Decimal Balance() const override { return GVWPlayer::Instance().StarsLevelBalance(); }
  void OnLanded() {
    WGSoundController::Play("Acorn");
    CountUp();
  }
};
REGISTER(GVWGameAcornStatView, GoldenPearsStatView);
}  // namespace Grovewick
