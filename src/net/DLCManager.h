#pragma once

#include <deque>
#include <string>

#include "engine/objects/Component.h"

// Downloads what the title does not come with, one bundle after another. A bundle that has arrived is a folder among
// the resources, and stays on the device for the next run.
class DLCManager : public Component {
 public:
  using OnDownloaded = Callback<const std::string&>;  // told the bundle's name; a failed download tells nobody

  // The folder is the one on the host. What is loaded in that version or a newer one is told at once.
  void DownloadResource(const std::string& folder, const std::string& bundle, int version, OnDownloaded onDownloaded);

  bool IsDownloading(const std::string& bundle) const;

  static bool IsAssetAvailable(const std::string& bundle);  // loaded in this run
  static std::string GetBundle(const std::string& bundle);  // its folder among the resources; "" until then
  static constexpr const char* usualFolder = "word_games";
  static std::string ContentHost();  // where all that can be downloaded lies

 private:
  struct Request {
    std::string folder, bundle;
    int version;
    std::vector<OnDownloaded> onDownloaded;
  };
  void Created() override;
  static void RemoveOutdated();
  void RequestConfigured();
  void Next();
  void OnAnswer(bool good, const std::string& archive);
  bool Load(const std::string& bundle, int version);

  std::deque<Request> requests;  // the first is under way
};
