/*
 * Shows one pet beside the board and plays its show when it has helped. UpdateLogic keeps the pet
 * and the hint button up to date, and a tap leads to the attic. A notification about a triggered
 * ability starts Celebrate, which plays the part that fits the ability and then tells
 * QLRPetsManagerGameplay, where the effects wait. surfacingPet and shownStatus remember what the
 * figure was last given by RefreshSurfacingPet.
 */
#include "collections/pets/QLRPetsUIController.h"

#include "collections/pets/QLRPetsManagerGameplay.h"
#include "collections/pets/QLRPetsScreenUI.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/themes/UIThemes.h"
#include "economy/GameEcon.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintFeatureManager.h"
#include "play/pears/GoldenPearsStatView.h"
#include "play/pears/WordStreak.h"
#include "player/Player.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

void QLRPetsUIController::InitMonoSingleton() {
  framesToSkip = 50;
  petsButton->clicked.Add(this, &QLRPetsUIController::OnClick_Pets);
  // These names have to match the handlers in Describe. OnLocalize leads to RefreshSurfacingPet
  // there, which writes the level label again in the new language.
  NotificationCenter::AddObserver(this, "OnTriggeredAbilityTriggered");
  NotificationCenter::AddObserver(this, "OnLocalize");
}

// Behind a window it stands still, or all below it would have to be drawn anew.
void QLRPetsUIController::Start() {
  // Level 3 is the first at which the button shows, and only if the collection has a pet in it.
  object->SetActive(App::Player().level > 2 && !QLRPetsManager::GetAllPetsCollection().empty());
  if (auto* windows = WGWindowManager::Instance()) {
    windows->onWindowOpened.Add({this, [this](bool) { figure->Rest(true); }});
    windows->onWindowClosed.Add({this, [this] { figure->Rest(false); }});
  }
}

// Time makes a pet hungry, and hints dearer.
void QLRPetsUIController::UpdateLogic() {
  // A pet that is still active keeps its place; another is looked for only when there is none or
  // its time is over.
  if (!surfacingPet || !surfacingPet->IsActive()) RefreshSurfacingPet();
  float discount = QLRPetsManager::GetLevelCurveModifier(QLRPetsPassiveAbility::DECREASE_HINT_COST);
  // The exchange stores the new discount and returns the old one, so the button is asked to check
  // itself only after a change. From 0 to 0.1 it is asked once, and not again while 0.1 lasts.
  if (std::exchange(hintDiscount, discount) == discount) return;
  if (WGHintButton* hint = HintFeatureManager::HintButton()) hint->CheckFreeHinting();
}

void QLRPetsUIController::RefreshSurfacingPet() {
  QLRPet* pet = QLRPetsManager::GetSurfacingPet();
  // Without a candidate the last pet, its lock and its label stay as they are.
  if (!pet) return;
  PetStatus status = pet->GetStatus();
  // The figure is set up again only for another pet or another status. Lock and label are written
  // each time, as the language may have changed while the pet did not.
  if (surfacingPet != pet || shownStatus != status) figure->Show(*pet);
  surfacingPet = pet;
  shownStatus = status;
  overlayLock->SetActive(!pet->unlocked);
  buttonText->text =
      FormatText("{0} {1}", Localization::Localize("level_abbreviation_upper", "LVL"), pet->info->unlockConditionNum);
}

void QLRPetsUIController::OnClick_Pets() {
  // A locked pet has no details to open from here, so it leads to all of them, just as no pet
  // does.
  if (surfacingPet && surfacingPet->unlocked)
    QLRPetsScreenUI::ShowPetDetailsScreen(*surfacingPet);
  else
    QLRPetsScreenUI::ShowMainScreen();
}

void QLRPetsUIController::OnTriggeredAbilityTriggered(const Notification& notification) {
  RefreshSurfacingPet();
  // The refund goes along for whichever pet it is, but only the branch for a free hint uses it.
  if (auto* pet = notification.Get<const QLRPet*>("pet")) Celebrate(*pet, notification.Get<Decimal>("refund"));
}

// What the pet brings, such as a letter, comes out of its paws when the show is over.
Routine QLRPetsUIController::Celebrate(const QLRPet& pet, Decimal refund) {
  using enum QLRPetsTriggeredAbility;
  co_await NextFrame{};
  celebrationAnim->Play();
  figure->Show(pet, true);
  switch (pet.info->triggeredAbility) {
    case SAVES_PLAYER_STREAK:
      co_await ShowSavedStreak();
      break;
    case CHANCE_FREE_HINT:
      co_await ShowRefund(refund);
      break;
    default:
      co_await Seconds{0.2f};
  }
  // The show takes time and the level may have ended meanwhile, so the instance is looked up only
  // now. A new branch above must also come through here, or the effects held back would go on
  // waiting.
  if (auto* level = QLRPetsManagerGameplay::Instance()) level->OnPetCelebrationAnimFinished();
}

// A pear flies to the answers, where the light of the streak returns, and on to the others.
Routine QLRPetsUIController::ShowSavedStreak() {
  Vec3 start = figure->transform().Position(), middle = WordRegion::Instance()->transform().Position();
  savedStreak->SetActive(true);
  savedStreak->transform.SetPosition(start);
  // This move is not awaited: the three seconds below run beside it and leave the pear a moment at
  // the middle before the light returns.
  MoveTo(savedStreak, middle, 2);
  co_await Seconds{3};
  WordStreak::Instance()->PlayBorderEffects(true);
  // Without a counter there is nowhere to fly to, and the pear is hidden where it is.
  if (auto* counter = Objects::First<GoldenPearsStatView>())
    co_await MoveTo(savedStreak, counter->Icon()->transform.Position(), 1.5f);
  savedStreak->SetActive(false);
}

// The coins have been there since the hint; now one sees where they come from.
Routine QLRPetsUIController::ShowRefund(Decimal cost) {
  hintRefundText->text = "+" + FormatNumber(cost, App::GetGameEcon().numberFormatInt);
  hintRefund->SetActive(true);
  // The resting place is read before the object is put at its parent's origin. The jump ends there
  // again, so the next refund finds the same place.
  Vec3 place = hintRefund->transform.LocalPosition();
  hintRefund->transform.SetLocalPosition({});
  co_await JumpTo(hintRefund, 0.5f, {.to = place, .power = 60});
  auto* counter = Objects::First<CoinCurrencyStatView>();
  SceneObject* coins = UITheme::CoinCurrencyParticleSystem();
  if (counter && coins) {
    coins = coins->Instantiate(hintRefund.get());
    coins->GetBelow<CurrencyParticles>()->PlayParticles(counter->Icon()->transform.Position(), static_cast<int>(cost));
  }
  co_await Seconds{1};
  if (coins) coins->Destroy();
  hintRefund->SetActive(false);
}

void QLRPetsUIController::Describe(Members<QLRPetsUIController>& m) {
  using C = QLRPetsUIController;
  m.field("figure", &C::figure)
      .field("petsButton", &C::petsButton)
      .field("buttonText", &C::buttonText)
      .field("overlayLock", &C::overlayLock)
      .field("celebrationAnim", &C::celebrationAnim)
      .field("savedStreak", &C::savedStreak)
      .field("hintRefund", &C::hintRefund)
      .field("hintRefundText", &C::hintRefundText)
      .handler("OnTriggeredAbilityTriggered", &C::OnTriggeredAbilityTriggered)
      .handler("OnLocalize", &C::RefreshSurfacingPet);
}
REGISTER(QLRPetsUIController, FrameSkipper);
