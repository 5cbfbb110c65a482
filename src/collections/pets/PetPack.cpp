#include "collections/pets/PetPack.h"

#include "core/app/App.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"

void PetPack::Show(const PurchaseModel& pack, const std::string& picture) {
  purchase = pack;
  Decimal given = pack.PetsFood() > 0 ? pack.PetsFood() : pack.PetsPotions();
  object->name = "PackItem_" + given.ToText();
  thing->picture = picture;
  amount->text = FormatNumber(given, App::GetGameEcon().numberFormatInt);
  price->text = pack.LocalPrice();
  object->Get<PaneNetworkedButton>()->onConnectionClick = onClick;
}

void PetPack::Describe(Members<PetPack>& m) {
  m.field("thing", &PetPack::thing).field("amount", &PetPack::amount).field("price", &PetPack::price);
}
REGISTER(PetPack, Component);
