/*
 * Deals prizes onto the wedges of a wheel, picks one at random and turns the wheel until that one
 * is on top. prizeList and wedges run in parallel, so prizeIndex names both the prize and its
 * wedge; Start fills both and has to come first. Spin grants the prize before the motion begins,
 * which only shows a settled result. OnSpinComplete then trades the spin button for the one that
 * collects.
 */
#include "events/games/BonusGameWheelPopup.h"

#include "collections/pets/QLRPetsManager.h"
#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"

namespace {
using Type = BonusGameWindow::AwardType;

struct Look {
  const char *icon, *face;
};
// The rows follow the order of AwardType, whose number is the index; the empty first row stands
// for None.
constexpr Look looks[] = {
    {}, {"rewards/coin", "violet"}, {"rewards/pear", "teal"}, {"pets/potion", "rose"}, {"pets/food", "moss"}};

constexpr float timeBetweenLights = 0.4f;
}  // namespace

std::vector<WheelPrizeData> WheelPrizeData::Draw(size_t wedges) {
  struct Source {
    Type type;
    std::vector<int> amounts;
  };
  const GameEcon& econ = App::GetGameEcon();
  std::vector<Source> sources;
  if (QLRPetsManager::IsFeatureUnlocked())
    sources = {{Type::Coin, econ.bonusGameWheelAwardCoins},
               {Type::GoldenCurrency, econ.bonusGameWheelAwardGoldenCurrency},
               {Type::PetPotion, econ.bonusGameWheelAwardPetPotions},
               {Type::PetFood, econ.bonusGameWheelAwardPetFood}};
  else
    sources = {{Type::Coin, econ.bonusGameWheelAwardCoinsNoPets},
               {Type::GoldenCurrency, econ.bonusGameWheelAwardGoldenCurrencyNoPets}};
  size_t most = 0;
  for (Source& source : sources) {
    std::erase_if(source.amounts, [](int amount) { return amount <= 0; });
    Random::Shared().Shuffle(source.amounts);
    most = std::max(most, source.amounts.size());
  }

  // Takes one prize of each kind in turn, so that no kind fills the wheel alone: coins of 25 and
  // 50 with pears of 5 give 25 coins, 5 pears, 50 coins.
  std::vector<WheelPrizeData> prizes;
  for (size_t i = 0; i < most; i++)
    for (const Source& source : sources)
      if (i < source.amounts.size() && prizes.size() < wedges) prizes.push_back({source.type, source.amounts[i]});
  // Where the server names too few, some are there twice.
  if (prizes.empty()) prizes = {{Type::Coin, 25}};
  // The list grows along with i, so i stays inside it. Three prizes on eight wedges go on as 0, 1,
  // 2, 0, 1.
  for (size_t i = 0; prizes.size() < wedges; i++) prizes.push_back(WheelPrizeData(prizes[i]));
  return prizes;
}

void BonusGameWheelPopup::Start() {
  wedges = spinContainer->GetAllBelow<BonusGameWheelWedge>();
  prizeList = WheelPrizeData::Draw(wedges.size());
  // Compares the bare numbers across all kinds. The first of equal ones is taken, so a single
  // wedge turns gold.
  const WheelPrizeData* best = &*std::ranges::max_element(prizeList, {}, &WheelPrizeData::prizeAmount);
  for (size_t i = 0; i < wedges.size(); i++) {
    const WheelPrizeData& prize = prizeList[i];
    const Look& look = looks[static_cast<int>(prize.prizeType)];
    wedges[i]->Init(FormatNumber(prize.prizeAmount, "0"), look.icon, look.face, &prize == best);
    // The waits before and after add up to the same for each wedge, with eight of them 7 x 0.4 =
    // 2.8 seconds, so the endless flashes keep their order round the wheel.
    wedges[i]->Flash({1, 1, 1, 0.3f}, 0.45f, i * timeBetweenLights, (wedges.size() - 1 - i) * timeBetweenLights);
  }
  buttonCollect->object->SetActive(false);
}

void BonusGameWheelPopup::Spin() {
  buttonSpin->interactable = false;
  for (BonusGameWheelWedge* wedge : wedges) wedge->StopFlash();
  int count = static_cast<int>(prizeList.size());
  prizeIndex = Random::Shared().Range(0, count);
  // Walks on to the next prize of the forced kind. If the wheel has none, count steps lead back to
  // the one drawn by chance.
  for (int tries = 0; tries < count && ForcedAwardType(Game::Wheel) != Type::None; tries++) {
    if (prizeList[prizeIndex].prizeType == ForcedAwardType(Game::Wheel)) break;
    prizeIndex = (prizeIndex + 1) % count;
  }
  Grant(prizeList[prizeIndex].prizeType, prizeList[prizeIndex].prizeAmount, "Bonus Game Wheel");
  Turn();
}

// A little backwards, like an arm that takes a swing, and then round and round until the prize is on top.
void BonusGameWheelPopup::Turn() {
  SceneObject* whole = spinContainer->Parent();
  float step = 360.f / prizeList.size();
  float turns = Random::Shared().Range(minSpinCount, maxSpinCount + 1);
  // Undoes the pullback and ends at the angle of the prize. With eight wedges, prize 2 and 5 turns
  // it is -1800 - 270 - 15 = -2085; after the 15 forward that leaves -2070, the same as 90
  // degrees, which is how far wedge 2 stands from the top.
  float way = -360 * turns - (360 - step * prizeIndex) - pullbackDegree;
  Sequence(this)
      .Append(RotateBy(spinContainer, pullbackDegree, 0.85f))
      .Join(ScaleTo(whole, 0.96f, 0.35f))
      .Append(RotateBy(spinContainer, way, spinDuration).Ease(Ease::CubicOut))
      .Join(ScaleTo(whole, 1, 0.2f).Ease(Ease::CubicOut))
      .OnComplete(this, &BonusGameWheelPopup::OnSpinComplete);
}

void BonusGameWheelPopup::OnSpinComplete() {
  wedges[prizeIndex]->Flash({1, 1, 1, 1}, 0.5f, 0, 0);
  buttonSpin->object->SetActive(false);
  buttonCollect->object->SetActive(true);
}

void BonusGameWheelPopup::Collect() {
  buttonCollect->interactable = false;
  wedges[prizeIndex]->StopFlash();
  ShowCollected();
}

void BonusGameWheelPopup::Describe(Members<BonusGameWheelPopup>& m) {
  using W = BonusGameWheelPopup;
  m.field("buttonSpin", &W::buttonSpin)
      .field("buttonCollect", &W::buttonCollect)
      .field("spinContainer", &W::spinContainer)
      .field("minSpinCount", &W::minSpinCount)
      .field("maxSpinCount", &W::maxSpinCount)
      .field("spinDuration", &W::spinDuration)
      .field("pullbackDegree", &W::pullbackDegree)
      .handler("Spin", &W::Spin)
      .handler("Collect", &W::Collect);
}
REGISTER(BonusGameWheelPopup, BonusGameWindow);
