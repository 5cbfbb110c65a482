/*
 * Edits a club's charter on one form, both for founding a club and for changing the player's own.
 * The inputs write into `charter`. With a club, a finished text or a new choice goes through
 * SubmitClubEdit, which sends the charter when it differs from `saved`. Without one, everything
 * waits for the create button. Start has to fill the controls before Listen attaches to them, and
 * the static `draft` carries an unfinished charter over a visit to the store.
 */
#include "economy/CurrencyController.h"
#include "engine/controls/InputField.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "social/accounts/AvatarConfig.h"
#include "social/leagues/LeaguesEconomy.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIRows.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "ui/Localization.h"
#include "ui/lists/Dropdown.h"
#include "ui/lists/Repeated.h"

// What a club is called, how it looks and who may join. Who has none founds one; a leader changes theirs, and each
// change counts at once.
class ClubEdit_Window : public LeaguesWindow {
 public:
  static void Describe(Members<ClubEdit_Window>& m) {
    using C = ClubEdit_Window;
    m.field("title", &C::title)
        .field("clubImage", &C::clubImage)
        .field("nameInputField", &C::nameInput)
        .field("mottoInputField", &C::mottoInput)
        .field("vipReqDropdown", &C::requirement)
        .field("inviteOnlyDropDown", &C::privacy)
        .field("createClubButton", &C::createButton)
        .field("createClubCostText", &C::cost)
        .field("message", &C::message)
        .field("emblems", &C::emblems)
        .field("emblemButtons", &C::emblemButtons)
        .handler("OnMyGuildUpdate", &C::OnMyGuildUpdate)
        .handler("ToggleEmblems", &C::ToggleEmblems)
        .handler("CreateClubButtonPressed", &C::CreateClubButtonPressed);
  }

 private:
  // The charter comes from the player's club, else from a draft left by an earlier window, else it
  // is blank with a random emblem. Taking the draft also empties it, so it fills one form only.
  // `saved` is set only for an existing club.
  void Start() override {
    const Guild* club = LeaguesManager::MyGuild();
    if (club)
      charter = saved = club->Charter();
    else if (draft)
      charter = *std::exchange(draft, {});
    else
      charter.avatarId = Random::Shared().Range(0, AvatarConfig::GuildSpritesCount);
    title->text = club ? Localization::Localize("league_edit_club", "Edit the club")
                       : Localization::Localize("league_new_club", "Start a club");
    createButton->object->SetActive(!club);
    cost->text = LeaguesNumber(LeaguesEconomy::costToCreate);
    clubImage->picture = AvatarConfig::GetGuildSpriteByID(charter.avatarId);
    nameInput->SetValue(charter.name);
    mottoInput->SetValue(charter.motto);
    OfferRules();
    OfferEmblems();
    // Comes after the controls are filled, so that nothing the first values may set off reaches
    // the listeners and submits an edit.
    Listen();
    NotificationCenter::AddObserver(this, "OnMyGuildUpdate");
  }

  // The club has been founded, also where the answer to that got lost.
  void OnMyGuildUpdate() {
    // The create button is active only if the window opened without a club. So this closes a
    // founding form once there is a club, while a form for editing stays open through updates.
    if (createButton->object->IsActive() && LeaguesManager::MyGuild()) CloseWindow();
  }

  void OfferRules() {
    std::vector<std::string> pears;
    // The list keeps the order of requirementOptions, because the dropdown's index is used to look
    // the amount up again. The first entry reads NONE whatever its amount: `pears` is empty only
    // then. With three options the player sees NONE and two numbers.
    for (const Decimal& option : LeaguesEconomy::requirementOptions)
      pears.push_back(pears.empty() ? Localization::Localize("none_upper", "NONE") : LeaguesNumber(option));
    requirement->SetOptions(pears, LeaguesEconomy::GetIndexOfRequirementOption(charter.requiredPears));
    privacy->SetOptions({Localization::Localize("anyone_can_join", "ANYONE CAN JOIN"),
                         Localization::Localize("invite_only", "INVITE ONLY")},
                        charter.inviteRequired ? 1 : 0);
  }
  void OfferEmblems() {
    emblemButtons.Show(AvatarConfig::GuildSpritesCount);
    // The id is at once the button's place and the emblem's number, from 0 to GuildSpritesCount -
    // 1. Each callback captures its own copy.
    for (int id = 0; id < AvatarConfig::GuildSpritesCount; id++) {
      SceneObject& button = emblemButtons[static_cast<size_t>(id)];
      button.name = "Avatar_" + std::to_string(id);
      button.Find("Emblem")->Get<Image>()->picture = AvatarConfig::GetGuildSpriteByID(id);
      button.Get<Button>()->clicked.Add({this, [this, id] { ChooseEmblem(id); }});
    }
  }

  void Listen() {
    // Typing only updates the charter and clears the last message, such as the demand for a name.
    // Sending waits until the input has ended, so that not every letter becomes a request.
    nameInput->changed.Add({this, [this](const std::string&) {
                              charter.name = Strings::Trim(nameInput->Value());
                              Say("");
                            }});
    mottoInput->changed.Add({this, [this](const std::string&) { charter.motto = Strings::Trim(mottoInput->Value()); }});
    nameInput->ended.Add({this, [this](const std::string&) { SubmitClubEdit(); }});
    mottoInput->ended.Add({this, [this](const std::string&) { SubmitClubEdit(); }});
    // Only what is chosen anew counts: the club may have an amount that is offered no more.
    requirement->changed.Add({this, [this](int index) {
                                charter.requiredPears =
                                    static_cast<int>(LeaguesEconomy::requirementOptions[static_cast<size_t>(index)]);
                                SubmitClubEdit();
                              }});
    privacy->changed.Add({this, [this](int index) {
                            // Follows the order given in OfferRules: 0 is open to anyone, 1 is by
                            // invitation.
                            charter.inviteRequired = index != 0;
                            SubmitClubEdit();
                          }});
  }

  void ToggleEmblems() { emblems->SetActive(!emblems->IsActive()); }
  void ChooseEmblem(int id) {
    // The new emblem shows at once, before any answer. Without a club the choice simply stays in
    // the charter until the club is founded.
    charter.avatarId = id;
    clubImage->picture = AvatarConfig::GetGuildSpriteByID(id);
    emblems->SetActive(false);
    SubmitClubEdit();
  }

  // Does nothing without a club, or when nothing differs from what was last accepted, so leaving a
  // field untouched sends no request. An empty name holds back every other change too, since the
  // charter is sent as a whole.
  void SubmitClubEdit() {
    if (!LeaguesManager::MyGuild() || charter == saved) return;
    if (charter.name.empty()) return Say(Localization::Localize("club_name_required", "Club requires a name."));
    // `sent` is a copy, as the player may go on editing before the answer comes. If "A" is under
    // way while "B" is typed, `saved` becomes "A", and "B" still counts as a change. After a
    // failure `saved` stays as it was, so the next submit sends the charter again.
    LeaguesManager::Instance()->data.UpdateMyGuildInfo(charter,
                                                       {this, [this, sent = charter](bool success) {
                                                          if (!success) return;
                                                          saved = sent;
                                                          Say(Localization::Localize("changes_saved", "CHANGES SAVED"));
                                                        }});
  }

  void CreateClubButtonPressed() {
    if (charter.name.empty()) return Say(Localization::Localize("club_name_required", "Club requires a name."));
    // A balance equal to the cost is enough. With less, the charter is kept in `draft` before the
    // store is offered, so that the next founding form starts with what was already entered.
    if (CurrencyController::GetBalance() < LeaguesEconomy::costToCreate) {
      draft = charter;
      return OfferCoins(TrackerPurchasePoints::Club_Create_OOC);
    }
    // Locked until the answer, so that a second press can't buy a second time. The callback
    // unlocks it whatever the result; closing the window is left to OnMyGuildUpdate.
    createButton->interactable = false;
    LeaguesManager::Instance()->data.PurchaseGuild(charter,
                                                   {this, [this](bool) { createButton->interactable = true; }});
  }

  void Say(const std::string& text) { message->text = text; }

  static inline std::optional<GuildCharter> draft;  // while the player is in the store
  // `charter` is what the form holds now, `saved` what the club is known to have.
  GuildCharter charter, saved;
  Ref<Text> title, cost, message;
  Ref<Image> clubImage;
  Ref<InputField> nameInput, mottoInput;
  Ref<Dropdown> requirement, privacy;
  Ref<Button> createButton;
  Ref<SceneObject> emblems;
  Repeated<SceneObject> emblemButtons;
};
REGISTER(ClubEdit_Window, LeaguesWindow);
