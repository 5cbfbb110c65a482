#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"
#include "social/leagues/Guild.h"
#include "ui/widgets/ExtraProgress.h"

std::string LeaguesNumber(const Decimal& number);  // as the title writes amounts
std::string LeaguesFactor(const Decimal& factor);  // such as 1.5
std::string LeaguesCurrency();                     // what counts for the club, as "golden pears"
std::string LeaguesPrizePicture();                 // of what the title pays in
void ShowMedal(Image& medal, Text& numeral, int tier);
void ShowClubLevel(Text& level, ExtraProgress& bar, const Guild& club);  // and how far the next one is

// A club: one to join, one that invites, or one in the week's race. A tap tells more about it.
class LeaguesUIGuildGridItem : public Component {
 public:
  void UpdateUIFromGuild(const Guild& guild, bool ranking);

  static void Describe(Members<LeaguesUIGuildGridItem>& m);

 private:
  void OnClickGuildItem();
  void OnClick_JoinButton();
  void OnClick_IgnoreButton();

  Ref<Image> guildImage;
  Ref<Text> guildNameText, note, rank, points;
  Ref<SceneObject> pointsSection, rankObject, yourClubObject, up, down, inviteOnly;
  int guildDisplaying = -1;
};

// A member of a club, with what they have brought this week and given to the club; or somebody who would like to join.
// A tap shows who it is.
class LeaguesUIMemberGridItem : public Component {
 public:
  void UpdateUIFromMember(const Profile& member, int place);

  static void Describe(Members<LeaguesUIMemberGridItem>& m);

 private:
  void OnClick();
  void Answer(bool accepted);
  void AcceptRequest() { Answer(true); }
  void RejectRequest() { Answer(false); }

  Ref<Image> face;
  Ref<Text> rank, profileName, points, coins, role;
  Ref<SceneObject> mine, roleObject, goldenTicket;
  Ref<Button> acceptButton;  // of a request
  int member = -1;
};

// Shows one row for each entry, made from a template beside them.
template <class Row, class List, class Fill>
void FillRows(std::vector<Ref<SceneObject>>& rows, const SceneObject& row, const List& list, Fill fill) {
  while (rows.size() < list.size()) {
    SceneObject* before = rows.empty() ? const_cast<SceneObject*>(&row) : rows.back().get();
    rows.push_back(row.Instantiate(row.Parent(), true));
    rows.back()->SetSiblingIndex(before->SiblingIndex() + 1);
  }
  for (size_t at = 0; at < rows.size(); at++) {
    rows[at]->SetActive(at < list.size());
    if (at < list.size()) fill(*rows[at]->template Get<Row>(), list[at], static_cast<int>(at));
  }
}
