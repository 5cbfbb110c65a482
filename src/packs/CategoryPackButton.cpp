#include "packs/CategoryPackButton.h"

#include "audio/WGAudioController.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "levels/packs/CategoryPacksManager.h"
#include "packs/CategoryPackPurchasePopup.h"
#include "packs/CategoryPacksScreenMain.h"

namespace {
// Its own colour, as if no light fell on it yet.
Color Unlit(const Color& color) {
  constexpr Color dusk{0.3f, 0.27f, 0.42f};
  auto between = [](float a, float b) { return 0.55f * a + 0.45f * b; };
  return {between(color.r, dusk.r), between(color.g, dusk.g), between(color.b, dusk.b)};
}
}  // namespace

void CategoryPackButton::Created() {
  object->Get<Button>()->clicked.Add(this, &CategoryPackButton::OnClicked);
  CategoryPacksManager::onPackPurchaseComplete.Add(this, &CategoryPackButton::OnPackPurchaseComplete);
}

void CategoryPackButton::Initialize(const CategoryPackInfo& pack) {
  packData = &pack;
  RefreshUI();
}

void CategoryPackButton::RefreshUI() {
  using Packs = CategoryPacksManager;
  const CategoryPackInfo& pack = *packData;
  int id = pack.packId, progress = Packs::GetPackProgress(id), size = Packs::GetPackSize(id);
  bool owned = Packs::IsPackOwned(id), completed = Packs::IsPackCompleted(id);

  packTitleLabel->text = FormatText("{0}\n<size=44>{1}</size>", pack.title.Localized(), pack.suffix);
  spine->color = owned ? pack.color : Unlit(pack.color);
  trim->picture = owned ? "packs/trim_owned" : "packs/trim_locked";
  emblem->picture = pack.emblem;
  emblem->color = owned ? Color{1, 0.84f, 0.5f} : Color{0.78f, 0.72f, 0.86f};
  glow->SetActive(owned);
  // No two neighbours are of one height, as books on a shelf.
  Vec2 room = spine->transform().SizeDelta();
  spine->transform().SetSizeDelta({room.x, 380.f + static_cast<float>(id * 7 % 5 * 8)});

  groupStateCompleted->SetActive(completed);
  groupStateUnlocked->SetActive(owned && !completed);
  groupStateLocked->SetActive(!owned);
  completionMeterLabel->text = std::to_string(progress) + "/" + std::to_string(size);
  completionMeter->target = static_cast<float>(size);
  completionMeter->SetCurrent(static_cast<float>(progress));
  Decimal cost = Packs::GetPackUnlockCost(id);
  unlockCostLabel->text = cost > 0 ? cost.ToText() : Localization::Localize("free_upper", "FREE");
  groupStateLocked->Find("Coin")->SetActive(cost > 0);
  unlockCostLabel->transform().SetInsets({cost > 0 ? 64.f : 20.f, 12}, {20, 6});

  timer->object->Parent()->SetActive(!owned && pack.timeLimited);
  timer->pattern = Localization::Localize("ends_upper", "ENDS") + " {0}";
  if (pack.timeLimited) timer->RunTo(pack.ExpiryDate());
  badgeNew->SetActive(Packs::IsPackNewlyDiscovered(pack));
  Packs::SetPackDiscovered(id);
}

void CategoryPackButton::OnPackPurchaseComplete(bool bought, int packId) {
  if (!bought || !packData || packData->packId != packId || !IsActiveAndEnabled()) return;
  RefreshUI();
  WGSoundController::Play(GeneralClip::LevelComplete);
  PunchScale(object, 0.5f, {.strength = {0.12f, 0.12f, 0}, .vibrato = 4});
}

void CategoryPackButton::OnClicked() {
  if (!packData || CategoryPacksManager::IsPackCompleted(packData->packId)) return;
  if (CategoryPacksManager::IsPackOwned(packData->packId))
    return CategoryPacksManager::OpenAndPlayPack(packData->packId);
  if (packData->IsAvailable()) CategoryPackPurchasePopup::Show(*packData);
}

void CategoryPackButton::Describe(Members<CategoryPackButton>& m) {
  using B = CategoryPackButton;
  m.field("spine", &B::spine)
      .field("trim", &B::trim)
      .field("emblem", &B::emblem)
      .field("glow", &B::glow)
      .field("badgeNew", &B::badgeNew)
      .field("groupStateLocked", &B::groupStateLocked)
      .field("groupStateUnlocked", &B::groupStateUnlocked)
      .field("groupStateCompleted", &B::groupStateCompleted)
      .field("packTitleLabel", &B::packTitleLabel)
      .field("completionMeterLabel", &B::completionMeterLabel)
      .field("unlockCostLabel", &B::unlockCostLabel)
      .field("completionMeter", &B::completionMeter)
      .field("timer", &B::timer);
}
REGISTER(CategoryPackButton, Component);

void PackShelf::ScrollCellIndex(int index) {
  auto& sorted = CategoryPacksScreenMain::Instance()->SortedPackData();
  for (size_t i = 0; i < packs.size(); i++) {
    size_t place = static_cast<size_t>(index) * packs.size() + i;
    packs[i]->object->SetActive(place < sorted.size());
    if (place < sorted.size()) packs[i]->Initialize(*sorted[place]);
  }
}

void PackShelf::Describe(Members<PackShelf>& m) {
  m.field("packs", &PackShelf::packs).handler("ScrollCellIndex", &PackShelf::ScrollCellIndex);
}
REGISTER(PackShelf, Component);
