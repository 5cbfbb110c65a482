#include "economy/CurrencyController.h"
#include "engine/interface/Text.h"
#include "engine/values/Format.h"
#include "menus/lives/LevelIntroPopup.h"
#include "titles/critterly/pets/CRVPetPortraits.h"
#include "titles/critterly/play/CRVLevelRun.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"
#include "ui/Localization.h"

namespace Critterly {
// Who is to be rescued.
class CRVLevelIntroPopup : public LevelIntroPopup {
 public:
  static void Describe(Members<CRVLevelIntroPopup>& m) {
    using W = CRVLevelIntroPopup;
    m.field("titleText", &W::titleText).field("infoText", &W::infoText).field("petsGrid", &W::petsGrid);
  }

 private:
  static constexpr size_t MAX_PORTRAITS = 8;

  void Start() override {
    const CRVLevelRun& run = CRVLevelRun::Current();
    const int count = run.currentLeveldata.PetsRequired();
    titleText->text = FormatText(Localization::Localize("level_number_upper", "LEVEL {0}"), App::Player().level);
    infoText->text =
        count == 1
            ? Localization::Localize("crv_rescue_one", "Rescue 1 Pet to complete the level!")
            : FormatText(Localization::Localize("crv_rescue_many", "Rescue {0} Pets to complete the level!"), count);

    std::vector<CritterType> pets;
    for (const ColData& column : run.currentLeveldata.colData)
      if (column.initialPet && IsPet(column.petType)) pets.push_back(column.petType);
    for (auto* more : {&run.petsSpawnList, &run.petsCapturedList}) pets.insert(pets.end(), more->begin(), more->end());
    pets.resize(std::min(pets.size(), MAX_PORTRAITS));
    for (CritterType pet : pets) petsGrid->Add(pet);
  }

  void OnBegun() override {
    App::Tracker().Track(Events::WG_LEVEL_START, Json::Object({{"Coin Balance", CurrencyController::GetBalance()}}));
  }

  Ref<Text> titleText, infoText;
  Ref<CRVPetPortraits> petsGrid;
};
REGISTER(CRVLevelIntroPopup, LevelIntroPopup);
}  // namespace Critterly
