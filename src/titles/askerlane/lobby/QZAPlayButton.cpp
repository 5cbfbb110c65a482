#include "economy/store/WGStoreProxy.h"
#include "engine/interface/Text.h"
#include "menus/ButtonPlayGame.h"
#include "titles/askerlane/progress/QZAPrize.h"

// The way into the next quiz, which has its price. One that is paid already costs nothing.
class QZAPlayButton : public ButtonPlayGame {
 public:
  void OnButtonClick() override {
    if (!QuizEntry::Pay()) return WGStoreProxy::OfferCoins(TrackerPurchasePoints::Unknown);
    ButtonPlayGame::OnButtonClick();
  }

  static void Describe(Members<QZAPlayButton>& m) { m.field("entryCostText", &QZAPlayButton::entryCostText); }

 private:
  void Start() override {
    ButtonPlayGame::Start();
    entryCostText->text = std::to_string(QuizEntry::IsPaid() ? 0 : QuizEntry::Cost());
  }

  Ref<Text> entryCostText;
};
REGISTER(QZAPlayButton, ButtonPlayGame);
