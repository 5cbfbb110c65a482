#include "titles/foilrush/windows/IdentityForm.h"

#include "engine/values/Strings.h"
#include "social/accounts/EmailAddress.h"
#include "ui/Localization.h"

namespace {
const char* const states =
    "Alabama|Alaska|Arizona|Arkansas|California|Colorado|Connecticut|Delaware|Florida|Georgia|Hawaii|Idaho|Illinois|"
    "Indiana|"
    "Iowa|Kansas|Kentucky|Louisiana|Maine|Maryland|Massachusetts|Michigan|Minnesota|Mississippi|Missouri|Montana|"
    "Nebraska|"
    "Nevada|New Hampshire|New Jersey|New Mexico|New York|North Carolina|North Dakota|Ohio|Oklahoma|Oregon|Pennsylvania|"
    "Rhode Island|South Carolina|South Dakota|Tennessee|Texas|Utah|Vermont|Virginia|Washington|West Virginia|Wisconsin|"
    "Wyoming|Elsewhere";
}  // namespace

void IdentityForm::Created() {
  auto options = Strings::Split(states, "|");
  options.insert(options.begin(), Localization::Localize("frx_state", "State"));
  state->SetOptions(options);
  payMethod->SetOptions({Localization::Localize("frx_method", "How to get paid"),
                         Localization::Localize("frx_scratch_cash", "Scratch cash")});
}

PayoutDetails IdentityForm::Details() const {
  auto text = [](const Ref<InputField>& field) { return std::string(Strings::Trim(field->Value())); };
  int64_t number = 0;
  Strings::Parse(text(phone), number);
  return {.email = text(email),
          .firstName = text(firstName),
          .lastName = text(lastName),
          .addressOne = text(addressOne),
          .addressTwo = text(addressTwo),
          .city = text(city),
          .state = state->Chosen() ? state->ChosenText() : "",
          .zip = text(zip),
          .phone = static_cast<uint64_t>(std::max<int64_t>(0, number)),
          .birthdate = text(birthDate),
          .method = payMethod->Chosen() ? "entries" : ""};
}

bool IdentityForm::IsComplete(const PayoutDetails& details) {
  for (const std::string* text : {&details.firstName, &details.lastName, &details.addressOne, &details.city})
    if (text->empty() || Strings::Length(*text) >= 255) return false;
  return details.addressTwo.size() < 255 && !details.state.empty() && details.zip.size() >= 5 &&
         details.phone >= 1'000'000'000 && !details.birthdate.empty() && !details.method.empty() &&
         IsEmailAddress(details.email);
}

void IdentityForm::Clear() {
  for (InputField* field : object->GetAllBelow<InputField>(true)) field->SetValue("");
  for (auto* choice : {&state, &payMethod}) (*choice)->Choose(0);
  scroll->ScrollToTop();
}

// A phone's keyboard covers the lower half of the screen.
void IdentityForm::Update() {
  for (InputField* field : object->GetAllBelow<InputField>()) {
    if (!field->IsEditing() || inSight.get() == field) continue;
    inSight = field;
    SceneObject* list = scroll->Content();
    float room = list->transform.Size().y - scroll->transform().Size().y;
    float above = list->transform.Rectangle().height * (1 - list->transform.Pivot().y) -
                  list->transform.ToLocal(field->transform().Position().xy()).y;
    constexpr float fromTop = 200;
    if (room > 0) scroll->SetPosition({0, std::clamp(1 - (above - fromTop) / room, 0.f, 1.f)});
  }
}

void IdentityForm::Describe(Members<IdentityForm>& m) {
  using F = IdentityForm;
  m.field("firstName", &F::firstName)
      .field("lastName", &F::lastName)
      .field("email", &F::email)
      .field("addressOne", &F::addressOne)
      .field("addressTwo", &F::addressTwo)
      .field("city", &F::city)
      .field("state", &F::state)
      .field("zip", &F::zip)
      .field("payMethod", &F::payMethod)
      .field("phone", &F::phone)
      .field("birthDate", &F::birthDate)
      .field("scroll", &F::scroll);
}
REGISTER(IdentityForm, Component);
