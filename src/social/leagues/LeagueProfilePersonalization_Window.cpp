#include "social/leagues/LeagueProfilePersonalization_Window.h"

#include "engine/interface/Image.h"
#include "engine/values/Strings.h"
#include "social/accounts/AvatarConfig.h"
#include "social/accounts/FacebookPlugin.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesTracker.h"
#include "social/leagues/Objectionable.h"
#include "ui/Localization.h"

void LeagueProfilePersonalization_Window::ShowAvatarWindow() {
  changeNameWindow->SetActive(false);
  changeImageWindow->SetActive(true);
  title->text = Localization::Localize("league_how_you_look", "How you look");
  avatarButtons.Show(AvatarConfig::AvatarSpritesCount);
  for (int id = 0; id < AvatarConfig::AvatarSpritesCount; id++) {
    SceneObject& button = avatarButtons[static_cast<size_t>(id)];
    button.name = "Avatar_" + std::to_string(id);
    button.Find("Face")->Get<Image>()->picture = AvatarConfig::GetAvatarSpriteByID(id);
    button.SetActive(id != LeaguesManager::MyProfile().avatarId);
    button.Get<Button>()->clicked.Add({this, [this, id] { OnAvatarClicked(id); }});
  }
}

void LeagueProfilePersonalization_Window::OnAvatarClicked(int avatarId) {
  const Profile& me = LeaguesManager::MyProfile();
  if (me.avatarId != avatarId) {
    LeaguesManager::Instance()->data.ChangeProfile(me.name, avatarId);
    LeaguesTracker::AvatarChanged();
  }
  CloseWindow();
}

void LeagueProfilePersonalization_Window::ShowNameWindow() {
  changeImageWindow->SetActive(false);
  changeNameWindow->SetActive(true);
  title->text = Localization::Localize("league_your_name", "Your name");
  nameChangeInputField->changed.Add(this, &LeagueProfilePersonalization_Window::OnInputUpdated);
  nameChangeInputField->SetValue("");
  OnInputUpdated();
}

void LeagueProfilePersonalization_Window::OnInputUpdated() {
  confirmNameButton->interactable = !nameChangeInputField->Value().empty();
  randomName = false;
}

void LeagueProfilePersonalization_Window::RollRandomName() {
  nameChangeInputField->SetValue(SocialManager::GetRandomProfileName());
  confirmNameButton->interactable = true;
  randomName = true;
}

void LeagueProfilePersonalization_Window::ConfirmNameChange() {
  std::string name = nameChangeInputField->Value();
  if (!randomName) name = Objectionable::Clean(name);
  const Profile& me = LeaguesManager::MyProfile();
  if (!Strings::Trim(name).empty() && name != me.name) {
    FacebookPlugin::KeepChosenName();
    LeaguesManager::Instance()->data.ChangeProfile(name, me.avatarId);
    LeaguesTracker::NameChanged();
  }
  CloseWindow();
}

void LeagueProfilePersonalization_Window::Describe(Members<LeagueProfilePersonalization_Window>& m) {
  using L = LeagueProfilePersonalization_Window;
  m.field("title", &L::title)
      .field("changeNameWindow", &L::changeNameWindow)
      .field("changeImageWindow", &L::changeImageWindow)
      .field("avatarButtonTemplate", &L::avatarButtons)
      .field("nameChangeInputField", &L::nameChangeInputField)
      .field("confirmNameButton", &L::confirmNameButton)
      .handler("ConfirmNameChange", &L::ConfirmNameChange)
      .handler("RollRandomName", &L::RollRandomName);
}
REGISTER(LeagueProfilePersonalization_Window, MRFWindow);
