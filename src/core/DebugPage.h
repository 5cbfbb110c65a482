#pragma once  // answered by debug/DebugPage.cpp, as that asks the player

#include <concepts>
#include <functional>
#include <ranges>
#include <string>
#include <vector>

#include "core/Hook.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Fields.h"

// One line or button of a page.
struct DebugEntry {
  enum class Kind { Open, Press, Show, Switch, Type, Watch };
  Kind kind;
  std::string group, label;  // together they are unique on a page
  int sort = 0;
  std::function<std::string()> read;                   // what it shows; of a switch "True" or "False"
  std::function<std::string(const std::string&)> set;  // gives what is to be told about it
  std::string title;                                   // above the text that Watch opens; the page that Open leads to
  bool hides = false;                                  // the panel, so that what follows can be seen
};

// What a page's table is written with. Entries stand in their group as they are written. Where several files add to one
// group, the numbers behind its name keep them in order.
class DebugEntries {
 public:
  // What others write on the button that leads here, and what stands above this page.
  DebugEntries& Named(std::string label, std::string heading = {});
  void BackTo(std::string page) { back = std::move(page); }  // otherwise "Back" leads to the title's first page
  // Instead of opening, the page tells why it can't be.
  void Closed(std::string reason) { closed = std::move(reason); }

  DebugEntries& Group(std::string name, int sort = 0);  // of the entries that follow
  DebugEntries& Open(const std::vector<std::string>& pages);

  // A button. What its action returns, if anything, is shown for three seconds.
  template <std::invocable Call>
  DebugEntries& Press(std::string label, Call call) {
    return Add(DebugEntry::Kind::Press, std::move(label), {}, [call](const std::string&) -> std::string {
      if constexpr (std::is_void_v<std::invoke_result_t<const Call&>>)
        return call(), "";
      else
        return call();
    });
  }
  DebugEntries& Hide();                 // the panel, after the press of the last entry
  DebugEntries& As(std::string label);  // what the last entry is called, where it isn't what it would be

  // Values: they are read anew in each frame.
  template <std::invocable Get>
  DebugEntries& Show(std::string label, Get get) {
    return Add(DebugEntry::Kind::Show, std::move(label), [get] { return ToText(get()); });
  }
  DebugEntries& Switch(std::string label, std::function<bool()> get, std::function<void(bool)> set);
  // Any text that is typed.
  DebugEntries& Type(std::string label, std::function<std::string()> get,
                     std::function<std::string(const std::string&)> set);

  // A number with the entries "current:" and "Set " + the group's name. Typing says "Set Player Level to 50".
  //   entries.Group("Level").Value("Player Level", &GetLevel, &SetLevel, 1, 1e6).Steps({-10, -1, 1, 10});
  template <std::invocable Get, class Set>
  DebugEntries& Value(const std::string& what, Get get, Set set, double least = 0, double most = 1e9) {
    using Number = std::remove_cvref_t<std::invoke_result_t<const Get&>>;
    return Add(what,
               {[get] { return Decimal(get()); }, [set](const Decimal& value) { set(static_cast<Number>(value)); },
                std::integral<Number>, Decimal(least), Decimal(most)});
  }
  // One whose member says .debug("Pet Food") in the player's table. It is saved, and the counters are told; `changed`
  // is for what else must follow.
  DebugEntries& Value(const std::string& marked, std::function<void()> changed = {});
  // Buttons such as "-10" that change the value before them, within its range.
  DebugEntries& Steps(const std::vector<double>& steps);

  // Opens a live text over the game: a function that gives a text or lines.
  template <std::invocable Get>
  DebugEntries& Watch(std::string label, Get get, std::string title = {}) {
    Add(DebugEntry::Kind::Watch, label, [get] { return ToText(get()); });
    entries.back().title = title.empty() ? label : std::move(title);
    return Hide();
  }

  // As the pages write it: True, 0.5, and each of several texts on a line of its own.
  template <class T>
  static std::string ToText(const T& value) {
    if constexpr (std::convertible_to<T, std::string>) {
      return value;
    } else if constexpr (std::ranges::range<T>) {
      std::string lines;
      for (const auto& line : value) lines += ToText(line) + "\n";
      return lines;
    } else {
      return Field<T>::Write(value).ToText();
    }
  }

 private:
  friend class DebugPage;
  struct Number {
    std::function<Decimal()> get;
    std::function<void(const Decimal&)> set;
    bool whole = true;
    Decimal least, most;

    void Change(const Decimal& value) const { set(std::clamp(value, least, most)); }
  };

  DebugEntries& Add(DebugEntry::Kind kind, std::string label, std::function<std::string()> read,
                    std::function<std::string(const std::string&)> set = {});
  DebugEntries& Add(const std::string& what, Number value);
  void AddUnmentioned(const std::vector<std::string>& mentionedAnywhere);

  std::vector<DebugEntry> entries;
  std::string label, heading, back, closed;
  std::string group;
  int sort = 0;
  Number number;                       // the last one
  std::vector<std::string> mentioned;  // the marks that have their place
};

// A page of the developers' panel. It is one short table and stands where the thing is that it is about:
//
//   static const DebugPage page("Grovewick", [](DebugEntries& entries) {
//     entries.Open({"General", "Player", "DateTime", "Store"});
//     entries.Group("Seeds").Show("current:", [] { return Seeds::Count(); }).Press("+10", [] { Seeds::Add(10); });
//   });
//
// A name that exists adds to that page, from any file. The page called like a title is that title's first one; the
// others begin at "Main". The table is read anew each time the page opens, so it may ask what there is just then.
// Scripts press the same entries, also while the panel is closed: debug Grovewick Seeds/+10.
class DebugPage {
 public:
  DebugPage(std::string name, std::function<void(DebugEntries&)> fill);

  struct Content {
    std::string label, heading, back;
    std::string closed;               // why it can't be opened now
    std::vector<DebugEntry> entries;  // by group
  };
  static bool Exists(const std::string& name);
  static std::vector<std::string> Names();  // without other titles' own pages, which ask for what isn't here
  static Content Read(const std::string& name);

  static inline Action hidePanel;  // for those who only know later whether there is something to see
};

// The developers' test of reminders: whoever sets some joins in, and lets them come within seconds.
struct AllReminders : Hook<AllReminders> {
  using Hook::Hook;
};
