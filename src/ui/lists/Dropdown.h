#pragma once

#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "engine/interface/Text.h"

// One choice out of some: shows the chosen option, and a tap unfolds the others. A tap elsewhere and the back key close
// them again.
//
//   {"include": "ui/Dropdown", "name": "Requirement"}
//   requirement->SetOptions({"NONE", "500", "1000"});
//   requirement->changed.Add(this, &LeaguesUICreateGuildView::OnClubReqChanged);
class Dropdown : public Button {
 public:
  CallbackList<int> changed;  // the player has chosen another one

  void SetOptions(std::vector<std::string> texts, int index = 0);
  int Chosen() const { return chosen; }
  const std::string& ChosenText() const { return *label->text; }
  void Choose(int index);  // tells nobody
  bool IsOpen() const { return list->IsActive(); }
  void Open();
  void Close();

  static void Describe(Members<Dropdown>& m);

 protected:
  void Created() override;
  void Disabled() override;

 private:
  void Take(int index);
  void Place(float height);

  std::vector<std::string> options;
  int chosen = 0;
  int mostRows = 6;  // further ones are scrolled to
  Ref<Text> label;
  Ref<SceneObject> list, row;  // a row has a Button, a Text "Label" and a "Mark" for the chosen one
  Ref<ScrollView> view;
};
