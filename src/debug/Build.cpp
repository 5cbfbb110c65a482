/*
 * Takes the build's time and branch from the settings, or else from the running program's file and
 * the project's git folder.
 */
#include "debug/Build.h"

#include <sys/stat.h>

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/records/JsonDictionary.h"
#include "engine/storage/Disk.h"
#include "engine/values/DateTime.h"
#include "engine/values/Strings.h"

std::string Build::Time() {
  const std::string& known = App::Configuration().appConfig.buildTime;
  struct stat program {};
  // If the program's file can't be examined either, the empty setting is returned.
  if (!known.empty() || stat("/proc/self/exe", &program) != 0) return known;
  return (JsonDictionary::UnixTimeZero() + TimeSpan::FromSeconds(static_cast<double>(program.st_mtime)))
      .ToText("yyyy-MM-dd HH:mm");
}

std::string Build::Branch() {
  const std::string& known = App::Configuration().appConfig.gitBranch;
  if (!known.empty()) return known;
  std::filesystem::path git = Disk::ProjectFolder() / ".git";
  auto first = [](const std::filesystem::path& file) {
    std::string text = std::filesystem::is_regular_file(file) ? Disk::Read(file).value_or("") : "";
    return text.substr(0, text.find('\n'));
  };
  // In a worktree .git is a file whose line names the real folder after a space. In an ordinary
  // checkout it is a folder, first gives an empty text and git stays as it is.
  if (std::string linked = first(git); !linked.empty()) git = linked.substr(linked.find(' ') + 1);  // a worktree
  // "ref: refs/heads/main" becomes "main"; a detached HEAD holds a commit's hash, which is
  // returned unchanged.
  return Strings::Replace(first(git / "HEAD"), "ref: refs/heads/", "");
}
