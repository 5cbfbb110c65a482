/*
 * Builds the developers' pages. Each DebugPage registers a fill function under its name, and Read
 * runs those of one name on a single DebugEntries table, then sorts the entries by group. The
 * table's methods return it so that calls can be chained, and their order matters: As and Hide
 * change the entry added last, Group applies to what follows, and Steps works on the number given
 * last.
 */
#include "core/DebugPage.h"

#include <algorithm>
#include <map>

#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "engine/values/EnumNames.h"
#include "player/Player.h"

namespace {
// A static inside a function is made at its first use, so pages registered by globals in different
// source files don't depend on which file is initialized first.
std::map<std::string, std::vector<std::function<void(DebugEntries&)>>>& Pages() {
  static std::map<std::string, std::vector<std::function<void(DebugEntries&)>>> pages;  // filled before main
  return pages;
}

// A title's own page speaks of what only that title has.
bool IsOtherTitles(const std::string& page) {
  // A page name that is no title's in GameNames belongs to nobody in particular and gives false.
  auto title = EnumNames::Find<WordGames::GameNames>(page);
  return title && *title != App::Game();
}

struct Marked {
  void* owner;
  const Member* member;
};

// A title's own record derives from Player, so both are asked as what they really are.
std::vector<Marked> AllMarked() {
  std::vector<Marked> marked;
  auto collect = [&](void* owner, const ClassInfo* info) {
    for (const Member& member : info->members)
      if (!member.debugValue.label.empty()) marked.push_back({owner, &member});
  };
  Player& player = App::Player();
  // The cast to void* gives the start of the most derived object, which is what the members listed
  // for its real class must be applied to.
  collect(dynamic_cast<void*>(&player), ClassInfo::Find(typeid(player)));
  collect(&player.Properties(), &ClassDetail::Of<PlayerProperties>());
  return marked;
}
}  // namespace

DebugEntries& DebugEntries::Named(std::string newLabel, std::string newHeading) {
  label = std::move(newLabel);
  heading = std::move(newHeading);
  return *this;
}

// Entries added from here on belong to the group and are numbered upwards from firstSort, which
// also decides where the group comes on the page.
DebugEntries& DebugEntries::Group(std::string name, int firstSort) {
  group = std::move(name);
  sort = firstSort;
  return *this;
}

DebugEntries& DebugEntries::Add(DebugEntry::Kind kind, std::string entryLabel, std::function<std::string()> read,
                                std::function<std::string(const std::string&)> set) {
  entries.push_back({kind, group, std::move(entryLabel), sort++, std::move(read), std::move(set), {}, false});
  return *this;
}

DebugEntries& DebugEntries::Open(const std::vector<std::string>& pages) {
  for (const std::string& page : pages) {
    Add(DebugEntry::Kind::Open, page, {});
    entries.back().title = page;
  }
  return *this;
}

DebugEntries& DebugEntries::Hide() {
  // Needs an entry to have been added already, as does As.
  entries.back().hides = true;
  return *this;
}

DebugEntries& DebugEntries::As(std::string entryLabel) {
  entries.back().label = std::move(entryLabel);
  return *this;
}

DebugEntries& DebugEntries::Switch(std::string entryLabel, std::function<bool()> get, std::function<void(bool)> set) {
  // Anything but "True" switches off. The comma runs set first and then returns an empty text, as
  // there is nothing to report.
  return Add(
      DebugEntry::Kind::Switch, std::move(entryLabel), [get] { return ToText(get()); },
      [set](const std::string& value) { return set(value == "True"), ""; });
}

DebugEntries& DebugEntries::Type(std::string entryLabel, std::function<std::string()> get,
                                 std::function<std::string(const std::string&)> set) {
  return Add(DebugEntry::Kind::Type, std::move(entryLabel), std::move(get), std::move(set));
}

DebugEntries& DebugEntries::Add(const std::string& what, Number value) {
  // Kept so that a Steps call that follows knows which number to change.
  number = value;
  auto read = [value] { return value.get().ToText(); };
  Add(DebugEntry::Kind::Show, "current:", read);
  return Type("Set " + (group.empty() ? what : group), read, [what, value](const std::string& typed) -> std::string {
    Decimal wanted;
    // Text that is no number, a fraction such as 2.5 where only whole numbers fit, and the present
    // value all leave things as they are and give no message.
    if (!Decimal::Parse(typed, wanted) || (value.whole && wanted != wanted.Truncate()) || wanted == value.get())
      return "";
    value.Change(wanted);
    // Reads the value back instead of repeating what was typed, so the message tells what Change
    // has really left there.
    return "Set " + what + " to " + value.get().ToText();
  });
}

DebugEntries& DebugEntries::Value(const std::string& mark, std::function<void()> changed) {
  // Noted even if this title's player lacks the mark, since Read uses the list to find marks that
  // no page speaks of.
  mentioned.push_back(mark);
  for (auto& [owner, member] : AllMarked()) {
    if (member->debugValue.label != mark) continue;
    // Judged by what the member writes at present; a Decimal may hold fractions, so it isn't taken
    // as whole even when it writes an integer.
    bool whole = member->Write(owner).GetKind() == Json::Kind::Integer && member->type != typeid(Decimal);
    return Add(mark, {[owner, member] { return member->Write(owner).AsDecimal(); },
                      [owner, member, changed](const Decimal& value) {
                        member->Read(owner, value);
                        // The new value is saved at once, and the balance is announced as changed
                        // whichever member it was.
                        App::Player().SaveState();
                        CurrencyController::HandleBalanceChanged();
                        if (changed) changed();
                      },
                      whole, Decimal(member->debugValue.least), Decimal(member->debugValue.most)});
  }
  return Show("current:", [mark] { return "this title's player has no " + mark; });
}

DebugEntries& DebugEntries::Steps(const std::vector<double>& steps) {
  for (double step : steps) {
    Decimal by(step);
    // Each button captures its own copy of number, so a later Value in the same table doesn't
    // redirect it. A step of 10 is labelled "+10"; a negative one brings its own sign.
    Press((step > 0 ? "+" : "") + by.ToText(), [value = number, by] { value.Change(value.get() + by); });
  }
  return *this;
}

// Whatever is marked has a place, also when it belongs to a title that nobody has written a page for.
void DebugEntries::AddUnmentioned(const std::vector<std::string>& mentionedAnywhere) {
  for (auto& [owner, member] : AllMarked()) {
    const std::string& mark = member->debugValue.label;
    // Each gets a group of its own, and 1000 puts it behind the groups that start lower.
    if (std::ranges::find(mentionedAnywhere, mark) == mentionedAnywhere.end()) Group(mark, 1000).Value(mark);
  }
}

DebugPage::DebugPage(std::string name, std::function<void(DebugEntries&)> fill) {
  // Several pages may share a name; their fills are run one after another into the same table.
  Pages()[std::move(name)].push_back(std::move(fill));
}

bool DebugPage::Exists(const std::string& name) { return Pages().contains(name) && !IsOtherTitles(name); }

std::vector<std::string> DebugPage::Names() {
  std::vector<std::string> names;
  for (auto& [name, fills] : Pages())
    if (!IsOtherTitles(name)) names.push_back(name);
  return names;
}

DebugPage::Content DebugPage::Read(const std::string& name) {
  DebugEntries table;
  for (auto& fill : Pages()[name]) {
    // Ends the group that the previous fill may have left open, so the next one starts without a
    // name.
    table.Group("");
    fill(table);
  }
  if (name == "Player") {
    // This second table is filled only to learn which marks the pages mention, and its entries are
    // dropped. Fill functions thus run here without being shown, so they should do no more than
    // add entries.
    DebugEntries others;
    for (const std::string& other : Names())
      for (auto& fill : Pages()[other]) fill(others);
    table.AddUnmentioned(others.mentioned);
  }
  Content content{table.label.empty() ? name : table.label, table.heading, table.back, table.closed,
                  std::move(table.entries)};
  if (content.heading.empty()) content.heading = content.label;

  // Groups come as their first entries are numbered, those without a name before all others.
  std::map<std::string, int> first;
  for (const DebugEntry& entry : content.entries) {
    auto [known, isNew] = first.try_emplace(entry.group, entry.sort);
    // Keeps the lowest number in each group: entries numbered 7, 5 and 9 place it at 5, even if 7
    // was added first.
    if (!isNew) known->second = std::min(known->second, entry.sort);
  }
  // Groups that start at the same number are told apart by name, which keeps their entries from
  // mixing. Entries equal in everything stay in the order they were added.
  std::ranges::stable_sort(content.entries, {}, [&](const DebugEntry& entry) {
    return std::tuple(!entry.group.empty(), first[entry.group], entry.group, entry.sort);
  });
  return content;
}
