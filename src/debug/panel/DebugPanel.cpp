/*
 * Shows a page of debug entries as rows and carries out what is done with them. Open reads a page
 * into content, and Fill cuts its entries into groups, for which AddGroup makes headings, values,
 * switches, fields and buttons by copying template rows. Rows that show a value leave a function
 * in refreshers, which Update runs while the window is open. A press, a switch or typed text ends
 * in Use, which may open another page and so rebuild the rows. Callbacks therefore hold copies of
 * their entries, as content is replaced then.
 */
#include "debug/panel/DebugPanel.h"

#include <algorithm>

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "core/titles/HackBehavior.h"
#include "debug/overlays/DebugMessageDisplay.h"
#include "debug/overlays/MRFHUDWindow.h"
#include "engine/controls/InputField.h"
#include "engine/motion/Fades.h"
#include "ui/backkey/DeviceKeypressManager.h"

namespace {
constexpr size_t mostSteps = 6;  // that have room beside their value

// Takes a pointer, as it also serves as the sort key for a list of pointers in AddGroup. It starts
// from 0, which IsStep takes as no step.
double Amount(const DebugEntry* entry) {
  double amount = 0;
  Strings::Parse(entry->label, amount);
  return amount;
}

// "+10" or "-5", which belong beside the value that they change.
bool IsStep(const DebugEntry& entry) {
  char sign = entry.label.empty() ? ' ' : entry.label[0];
  // "-100" is short enough for a step, but "+10 Pears" is not and becomes a usual button.
  return entry.kind == DebugEntry::Kind::Press && entry.label.size() <= 5 && (sign == '+' || sign == '-') &&
         Amount(&entry) != 0;
}

size_t Columns(const std::vector<const DebugEntry*>& buttons) {
  size_t longest = 0;
  for (const DebugEntry* each : buttons) longest = std::max(longest, Strings::Length(each->label));
  // The longest label decides for all: with "+100% Pears" and its 11 characters among them, there
  // are 3 to a row.
  return longest <= 6 ? 5 : longest <= 10 ? 4 : longest <= 16 ? 3 : longest <= 32 ? 2 : 1;
}
}  // namespace

void DebugPanel::InitMonoSingleton() { DebugPage::hidePanel = {this, &DebugPanel::Hide}; }

std::string DebugPanel::FirstPage() { return App::GetBehavior().hackBehavior->GetGameSpecificSROptions(); }

DebugPage::Content DebugPanel::Read(const std::string& page) {
  DebugPage::Content read = DebugPage::Read(page);
  bool hasGames = page == FirstPage() && !App::Configuration().minigamesConfig.minigames.empty();
  if (hasGames && DebugPage::Exists("Minigames"))
    read.entries.push_back({DebugEntry::Kind::Open, "QA Hacks", "Minigames", 7, {}, {}, "Minigames"});
  // Comes after the entry added above, so that it gets its page's label too. DebugPage::Read is
  // asked, not this function, so that pages that link to each other do not call it in circles.
  for (DebugEntry& entry : read.entries)
    if (entry.kind == DebugEntry::Kind::Open && DebugPage::Exists(entry.title))
      entry.label = DebugPage::Read(entry.title).label;
  return read;
}

void DebugPanel::Open(const std::string& page) {
  content = Read(page);
  heading->text = content.heading;
  backButton->SetActive(page != FirstPage());
  Fill();
  scroll->ScrollToTop();
  Show();
}

void DebugPanel::OpenFirst() { Open(FirstPage()); }
// The conditional yields a copy of content.back. Open needs that, as it replaces content and still
// reads the name afterwards.
void DebugPanel::GoBack() { Open(content.back.empty() ? FirstPage() : content.back); }

void DebugPanel::Show() {
  if (window->IsActive()) return;
  window->SetActive(true);
  // The window is active by now, so the Show at the end of Open returns at once and the back
  // action is added a single time, below. A page without entries, opened while the panel is
  // closed, gives way to the first page here.
  if (content.entries.empty()) OpenFirst();
  DeviceKeypressManager::AddBackAction({this, &DebugPanel::Hide});
}

void DebugPanel::Hide() {
  window->SetActive(false);
  DeviceKeypressManager::RemoveBackAction({this, &DebugPanel::Hide});
}

void DebugPanel::Toggle() { window->IsActive() ? Hide() : Show(); }

std::string DebugPanel::Use(const DebugEntry& entry, const std::string& value) {
  std::string told;
  if (entry.kind == DebugEntry::Kind::Open) {
    // A page that is closed gives its reason, which is told instead of opening it; an empty reason
    // lets it open.
    told = DebugPage::Exists(entry.title) ? DebugPage::Read(entry.title).closed : "There is no page " + entry.title;
    if (told.empty()) Open(entry.title);
  } else if (entry.kind == DebugEntry::Kind::Watch) {
    MRFHUDWindow::SetupHUD(entry.title, entry.read);
  } else if (entry.set) {
    told = entry.set(value);
  }
  if (!told.empty()) DebugMessageDisplay::DisplayMessage(told, 3);
  if (entry.hides) Hide();
  return told;
}

void DebugPanel::Update() {
  if (!window->IsActive()) return;
  // A refresher must not open a page, since Fill clears the list that is walked here. It also runs
  // again at each Update, so what it reads should be quick to get.
  for (auto& refresh : refreshers) refresh();
}

void DebugPanel::Follow(Text* text, std::function<std::string()> read) {
  refreshers.push_back([text = Ref<Text>(text), read] {
    // The text may have been destroyed with its row, so the Ref is checked.
    if (text) text->text = read();
  });
  // Run once right away, so that the row has its text before the next Update.
  refreshers.back()();
}

void DebugPanel::Fill() {
  // Goes first, as the functions in it belong to the rows that are destroyed next.
  refreshers.clear();
  list->DestroyChildren();
  Entries group;
  for (const DebugEntry& entry : content.entries) {
    // Entries of one group are expected side by side: for A, A, B, the B sends off both A's and
    // starts a new list, while A, B, A gives three groups.
    if (!group.empty() && group.back()->group != entry.group) AddGroup(std::exchange(group, {}));
    group.push_back(&entry);
  }
  if (!group.empty()) AddGroup(group);
}

// A group's own value stands in place of its heading, with the steps that change it on the right.
void DebugPanel::AddGroup(const Entries& group) {
  bool hasValue =
      group[0]->kind == DebugEntry::Kind::Show && (group[0]->label == "current:" || group[0]->label.empty());
  if (!hasValue && !group[0]->group.empty()) AddHeading(group[0]->group);

  Entries steps, buttons;
  for (const DebugEntry* entry : group)
    if (IsStep(*entry)) steps.push_back(entry);
  std::ranges::stable_sort(steps, {}, Amount);
  // Up to 6 steps stand beside the value, in an order such as -10, -1, +1, +10. With 7, or without
  // such a value, they become the first buttons of the group.
  bool beside = hasValue && steps.size() <= mostSteps;
  if (!beside) buttons = steps;

  for (const DebugEntry* entry : group) {
    if (IsStep(*entry)) continue;
    // A watch can be read, but it is pressed to open its HUD, so it counts as a button.
    bool isButton = !entry->read || entry->kind == DebugEntry::Kind::Watch;
    // Buttons gathered so far go out before any other row, which keeps the page's order.
    if (!isButton) AddButtons(buttons);
    if (isButton)
      buttons.push_back(entry);
    else if (entry->kind == DebugEntry::Kind::Show)
      AddValue(*entry, beside ? std::exchange(steps, {}) : Entries());
    else if (entry->kind == DebugEntry::Kind::Switch)
      AddSwitch(*entry);
    else
      AddTyped(*entry);
  }
  AddButtons(buttons);
}

SceneObject* DebugPanel::AddRow(const Ref<SceneObject>& kind) { return kind->Instantiate(list.get(), true); }

void DebugPanel::AddHeading(const std::string& text) { AddRow(headingRow)->GetBelow<Text>()->text = text; }

void DebugPanel::AddValue(const DebugEntry& entry, const Entries& steps) {
  bool own = entry.label == "current:" || entry.label.empty();
  // Judged by the text at filling time; the kind of row stays even if the value gains or loses
  // lines later.
  bool isLong = steps.empty() && entry.read().find('\n') != std::string::npos;
  SceneObject* row = AddRow(isLong ? textRow : valueRow);
  row->Find("Name")->Get<Text>()->text = own ? entry.group : entry.label;
  Follow(row->Find("Value")->Get<Text>(), entry.read);
  for (const DebugEntry* step : steps) AddButton(row->Find("Steps"), *step);
}

void DebugPanel::AddSwitch(const DebugEntry& entry) {
  SceneObject* row = AddRow(switchRow);
  row->Find("Name")->Get<Text>()->text = entry.label;
  refreshers.push_back([on = Ref<SceneObject>(row->Find("On")), off = Ref<SceneObject>(row->Find("Off")), entry] {
    bool isOn = entry.read() == "True";
    if (on) on->SetActive(isOn);
    if (off) off->SetActive(!isOn);
  });
  refreshers.back()();
  // Read again at the click, so that the present value is turned around, not the one last drawn.
  row->Get<Button>()->clicked.Add({this, [this, entry] { Use(entry, entry.read() == "True" ? "False" : "True"); }});
}

void DebugPanel::AddTyped(const DebugEntry& entry) {
  SceneObject* row = AddRow(typedRow);
  row->Find("Name")->Get<Text>()->text = entry.label;
  Ref<InputField> field = row->GetBelow<InputField>();
  refreshers.push_back([field, entry] {
    // Left alone during typing, or the next refresh would overwrite the half-typed text.
    if (field && !field->IsEditing()) field->SetValue(entry.read());
  });
  refreshers.back()();
  field->ended.Add({this, [this, entry](const std::string& typed) {
                      // Leaving the field without a change sets nothing.
                      if (typed != entry.read()) Use(entry, typed);
                    }});
}

void DebugPanel::AddButtons(Entries& buttons) {
  // Seven short buttons give rows of 5 and 2. An empty list makes columns 0, but then the loop
  // with its division does not run.
  size_t columns = std::min(Columns(buttons), buttons.size());
  SceneObject* row = nullptr;
  for (size_t i = 0; i < buttons.size(); i++) {
    if (i % columns == 0) row = AddRow(buttonsRow);
    AddButton(row, *buttons[i]);
  }
  // Emptied for the caller, who goes on gathering in the same list.
  buttons.clear();
}

// It flashes, so that nobody wonders whether it has worked.
void DebugPanel::AddButton(SceneObject* row, const DebugEntry& entry) {
  SceneObject* made = button->Instantiate(row, true);
  made->name = entry.label;
  made->GetBelow<Text>()->text = entry.label;
  Ref<Graphic> face = made->Get<Graphic>();
  // calm is taken when the button is made, so a second press during the flash still fades back to
  // the usual colour.
  made->Get<Button>()->clicked.Add({this, [this, entry, face, calm = *face->color] {
                                      Use(entry);
                                      // Use may have opened a page and destroyed this button, so
                                      // its face is checked before it is coloured.
                                      if (!face) return;
                                      face->color = Color{1, 0.8f, 0.3f, 1};
                                      ColorTo(face, calm, 0.4f);
                                    }});
}

void DebugPanel::Describe(Members<DebugPanel>& m) {
  using P = DebugPanel;
  m.field("window", &P::window).field("backButton", &P::backButton).field("list", &P::list);
  m.field("heading", &P::heading).field("scroll", &P::scroll);
  m.field("headingRow", &P::headingRow).field("valueRow", &P::valueRow).field("textRow", &P::textRow);
  m.field("switchRow", &P::switchRow).field("typedRow", &P::typedRow);
  m.field("buttonsRow", &P::buttonsRow).field("button", &P::button);
  // GoBack here and OpenPage below are private; they can be handed out because Describe is itself
  // a member.
  m.handler("GoBack", &P::GoBack).handler("Toggle", &P::Toggle).handler("Hide", &P::Hide);
  m.handler("OpenFirst", &P::OpenFirst).handler("OpenPage", &P::OpenPage);
}
REGISTER(DebugPanel, Component);
