/*
 * Adds the script command "debug", which drives the debug panel by words instead of touches. It
 * checks the device, waits for the panel, then runs Press once; that opens a page, uses or prints
 * an entry, or with the page "*" starts PressAll. PressAll returns Work, a function that is called
 * again until it returns true, so that the game runs on between presses.
 */
#include "core/Command.h"
#include "core/config/CompanyDevices.h"
#include "debug/panel/DebugPanel.h"
#include "device/Phone.h"
#include "engine/log/LogContext.h"
#include "engine/values/Strings.h"

using namespace Script;

namespace {
std::string Name(const DebugEntry& entry) {
  return entry.group.empty() ? entry.label : entry.group + "/" + entry.label;
}

// By its label, or with its group where several are called alike.
const DebugEntry& Find(const DebugPage::Content& page, const std::string& name) {
  const DebugEntry* found = nullptr;
  bool several = false;
  std::vector<std::string> all;
  for (const DebugEntry& entry : page.entries) {
    // The full name wins at once, even if a bare label has matched before.
    if (Name(entry) == name) return entry;
    // exchange returns the former match: null the first time, an entry the second, which sets
    // several. Two groups with a "+10" each thus fail unless the group is named.
    if (entry.label == name) several |= std::exchange(found, &entry) != nullptr;
    all.push_back(Name(entry));
  }
  if (!found || several)
    throw Failure("the page " + page.label + " has " + (found ? "several entries" : "no entry") + " \"" + name +
                  "\", but " + Strings::Join(all, ", "));
  return *found;
}

// Every entry of every page, but for those that end the game. Each gets a moment to show what it does.
Work PressAll(DebugPanel& panel) {
  // Names are kept, not entries, as each page is read again right before its press.
  std::vector<std::pair<std::string, std::string>> all;
  for (const std::string& page : DebugPage::Names())
    for (const DebugEntry& entry : DebugPanel::Read(page).entries)
      if (!std::ranges::count(std::array{"!CRASH!", "Reset Player"}, entry.label)) all.emplace_back(page, Name(entry));
  Phone::person = [](const Phone::Sheet& sheet) { return sheet.choices.size() - 1; };  // the way out
  return [all, frame = size_t(0), panel = Ref<DebugPanel>(&panel)]() mutable {
    constexpr size_t moment = 6;  // frames
    size_t next = frame / moment;
    if (next == all.size()) return Phone::person = {}, true;
    // With 6 frames to a moment, entries are pressed on calls 0, 6, 12 and so on. Two entries are
    // pressed at 0 and 6, and call 12 ends the work, so the last one gets its moment too.
    if (frame++ % moment != 0) return false;
    auto& [page, name] = all[next];
    LogContext here("debug " + page + " \"" + name + "\"");
    Log::Info("pressed");
    // Held in a local, since the entry found is a reference into it and Use may replace the
    // panel's own content.
    DebugPage::Content read = DebugPanel::Read(page);
    const DebugEntry& entry = Find(read, name);
    if (entry.kind == DebugEntry::Kind::Show)
      entry.read();
    else
      panel->Use(entry, entry.kind == DebugEntry::Kind::Switch ? "True" : "7");
    return false;
  };
}

Work Press(const Words& words) {
  DebugPanel& panel = *DebugPanel::Instance();
  std::string name = words.size() > 1 ? words[1] : DebugPanel::FirstPage();
  if (name == "*") return PressAll(panel);
  if (!DebugPage::Exists(name))
    throw Failure("there is no page " + name + ", but " + Strings::Join(DebugPage::Names(), ", "));
  DebugPage::Content page = DebugPanel::Read(name);
  if (!page.closed.empty()) throw Failure(page.closed);
  if (words.size() < 3) return panel.Open(name), Work();

  const DebugEntry& entry = Find(page, words[2]);
  using Kind = DebugEntry::Kind;
  bool takesValue = entry.kind == Kind::Type || entry.kind == Kind::Switch;
  // Fails both ways: a missing value for a typed entry or a switch, and a superfluous one for any
  // other.
  if (takesValue != words.size() > 3) throw Failure(Name(entry) + (takesValue ? " wants a value" : " takes no value"));
  if (entry.kind == Kind::Show)
    std::printf("%s = %s\n", Name(entry).c_str(), entry.read().c_str());
  else if (std::string told = panel.Use(entry, takesValue ? words[3] : ""); !told.empty())
    std::printf("%s\n", told.c_str());
  // Output to a pipe is buffered while the game runs on, so the text is pushed out now.
  std::fflush(stdout);
  return Work();
}

// "debug Theme" opens a page of the developers' panel, "debug Player +10" presses an entry there, and
// "debug Player "Set Level" 50" types into one. What can only be read is printed.
const Command debug("debug", [](const Words& words) -> Work {
  if (!CompanyDevices::Instance().CompanyDevice())
    throw Failure("debug works on developers' devices only: say \"set device_system_id developer\" before a start");
  Work ready = Patiently([] { return DebugPanel::Instance() != nullptr; }, [] { return "there is no debug panel"; });
  return [words, ready, work = std::optional<Work>()]() mutable {
    if (!work && !ready()) return false;
    // Filled once, so later calls go on with the Work in it and do not press again. An empty Work
    // counts as finished.
    if (!work) work = Press(words);
    return !*work || (*work)();
  };
});
}  // namespace
