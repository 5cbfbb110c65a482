/*
 * Open builds one row per option from a template row, places the list and scrolls to the chosen
 * option. A tap on a row goes through Take, which closes the list and reports a new choice through
 * changed. SetOptions and Choose set the choice without reporting it.
 */
#include "ui/lists/Dropdown.h"

#include "engine/interface/Canvas.h"
#include "engine/interface/layouts/Layout.h"
#include "ui/backkey/DeviceKeypressManager.h"

void Dropdown::Created() { clicked.Add(this, &Dropdown::Open); }

void Dropdown::SetOptions(std::vector<std::string> texts, int index) {
  Close();
  options = std::move(texts);
  Choose(index);
}

void Dropdown::Choose(int index) {
  // Index 7 of three options becomes 2. An empty list gives 0 and an empty label.
  chosen = options.empty() ? 0 : std::clamp(index, 0, static_cast<int>(options.size()) - 1);
  label->text = options.empty() ? "" : options[static_cast<size_t>(chosen)];
}

void Dropdown::Take(int index) {
  Close();
  // Picking the present option again only closes the list.
  if (index == chosen) return;
  Choose(index);
  changed.Run(chosen);
}

void Dropdown::Open() {
  if (IsOpen() || options.empty()) return;
  SceneObject* rows = row->Parent();
  // The children are copied first, since destroying them changes the list being walked. The
  // template row stays for the next opening.
  for (SceneObject* old : std::vector(rows->Children()))
    if (old != row.get()) old->DestroyNow();
  int count = static_cast<int>(options.size());
  for (int i = 0; i < count; i++) {
    SceneObject* one = row->Instantiate(rows, true);
    one->Find("Label")->Get<Text>()->text = options[static_cast<size_t>(i)];
    one->Find("Mark")->SetActive(i == chosen);
    one->Get<Button>()->clicked.Add({this, [this, i] { Take(i); }});
  }
  list->SetActive(true);
  Place(row->transform.Size().y * static_cast<float>(std::min(count, mostRows)));
  Layout::RebuildNow(list.get());
  // One row above the chosen one stays in view where possible. With ten options and six rows, 4
  // are hidden; choice 3 puts 2 above, and the position is 1 - 2/4 = 0.5, where 1 is the top.
  int hidden = std::max(0, count - mostRows), above = std::clamp(chosen - 1, 0, hidden);
  view->SetPosition({0, hidden > 0 ? 1 - static_cast<float>(above) / static_cast<float>(hidden) : 1});
  DeviceKeypressManager::AddBackAction({this, &Dropdown::Close});
}

// Below the field, or above it where the screen ends too soon.
void Dropdown::Place(float height) {
  Transform& place = view->transform();
  Transform& own = transform();
  Rect field = own.Rectangle();
  Canvas* canvas = Canvas::Above(object)->Root();
  Rect screen = canvas->transform().WorldBounds();
  // A list 300 high under a field whose lower edge is at -50 needs the screen to reach below -350.
  bool below = own.ToLocal(screen.Min()).y < field.Min().y - height;
  place.SetAnchors({0, below ? 0.f : 1.f}, {1, below ? 0.f : 1.f});
  // The pivot is on the edge next to the field, so the list grows away from it.
  place.SetPivot({0.5f, below ? 1.f : 0.f});
  place.SetAnchoredPosition({});
  place.SetSizeDelta({0, height});
}

void Dropdown::Close() {
  if (!list->IsActive()) return;
  list->SetActive(false);
  DeviceKeypressManager::RemoveBackAction({this, &Dropdown::Close});
}

void Dropdown::Disabled() {
  // Otherwise the back action would outlive the visible list.
  Close();
  Button::Disabled();
}

void Dropdown::Describe(Members<Dropdown>& m) {
  m.field("label", &Dropdown::label)
      .field("list", &Dropdown::list)
      .field("row", &Dropdown::row)
      .field("view", &Dropdown::view)
      .field("mostRows", &Dropdown::mostRows)
      .handler("Close", &Dropdown::Close);
}
REGISTER(Dropdown, Button);
