/*
 * Adds a debug window for looking at the pets' movements, and the entry that opens it. Choosing a
 * pet, or all of them, goes through ChangePet, which starts again with Idle; Next then steps
 * through the movements. Both end in Animate, which first stops what was running and then starts
 * the current movement.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "engine/objects/Templates.h"
#include "titles/critterly/pets/Critter.h"
#include "ui/windows/WGWindow.h"

namespace Critterly {
// All pets in one movement after the other. A tap on one shows it alone and large.
class CRVAnimationTester : public WGWindow {
 public:
  static void Describe(Members<CRVAnimationTester>& m) {
    using T = CRVAnimationTester;
    m.field("allpets", &T::allpets).field("displayText", &T::displayText).field("chosen", &T::chosen);
    m.handler("Next", &T::Next).handler("ShowAll", &T::ShowAll);
  }

 private:
  // Next adds one to the value and begins again after Run, so a new last movement has to be put
  // into that test too.
  enum Movement { Idle, FallSquash, Run };

  void Start() override {
    for (const PetKind& pet : PetCatalogue::All()) {
      SceneObject* place = Templates::Load("ui/pets/ViewerPlace")->Instantiate(allpets.get());
      place->GetBelow<Critter>()->Show(pet.type);
      // Each button keeps its own copy of the type, as the loop's pet is gone when the tap comes.
      place->Get<Button>()->clicked.Add(this, [this, type = pet.type] { ChangePet(type); });
    }
    ShowAll();
  }

  // None is no pet, which is how ChangePet knows to show them all.
  void ShowAll() { ChangePet(CritterType::None); }

  void ChangePet(CritterType type) {
    allpets->SetActive(!IsPet(type));
    chosen->object->Parent()->SetActive(IsPet(type));
    if (IsPet(type)) chosen->Show(type);
    currentAnim = Idle;
    Animate();
  }

  void Next() {
    currentAnim = currentAnim == Run ? Idle : static_cast<Movement>(currentAnim + 1);
    Animate();
  }

  void Animate() {
    // The loop of AnimateFallSquash never ends by itself; without this it would go on beneath the
    // next movement.
    StopRoutines();
    displayText->text = currentAnim == Idle ? "IDLE" : currentAnim == Run ? "RUN" : "FALL/SQUASH";
    if (currentAnim == Idle) Each(&Critter::AnimateIdle);
    if (currentAnim == FallSquash) AnimateFallSquash();
    if (currentAnim == Run)
      for (Critter* pet : object->GetAllBelow<Critter>()) pet->AnimateRun();
  }

  void Each(void (Critter::*animate)()) {
    for (Critter* pet : object->GetAllBelow<Critter>()) (pet->*animate)();
  }

  Routine AnimateFallSquash() {
    while (true) {
      Each(&Critter::AnimateFall);
      co_await Seconds{2};
      Each(&Critter::AnimateSquash);
      // The first pet that is found sets the pace for all, so they fall again together.
      co_await Seconds{object->GetBelow<Critter>()->LandingDelay()};
    }
  }

  Ref<SceneObject> allpets;
  Ref<Critter> chosen;
  Ref<Text> displayText;
  Movement currentAnim = Idle;
};
REGISTER(CRVAnimationTester, WGWindow);

static const DebugPage viewer("Critterly", [](DebugEntries& entries) {
  entries.Group("Game", 104)
      .Press("Pet Viewer", [] { App::Title().ShowPaneMonolith("CRVAnimationTester", false); })
      .Hide();
});
}  // namespace Critterly
