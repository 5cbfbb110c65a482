#pragma once

#include "engine/drawing/Picture.h"
#include "engine/objects/Callback.h"
#include "net/NetworkThreadingHandler.h"

class HttpClient;
struct HttpAnswer;

// Fetches a file from any web address.
class DownloadRequest : public NetworkRequest {
 public:
  DownloadRequest(std::string url, float timeout);
  ~DownloadRequest() override;
  void Execute() override;

 protected:
  virtual void Take(const HttpAnswer& answer) = 0;

  std::string url;
  std::function<void(const std::string& body)> digest;  // of the HttpRequest

 private:
  float timeout;
  std::unique_ptr<HttpClient> client;
};

struct ImageOptions {
  bool destroy = false;  // another scene abandons it
  bool cached = true;    // `picture` stays readable after its delivery
  bool save = true;
};

// A picture from the web: an icon, a profile picture. Kept on the device under its file name, so that later screens
// have it at once:
//   if (ImageRequest::ImageInLocal(name)) image->Show(ImageRequest::LoadLocally(name)); else ImageRequest::Start(…);
class ImageRequest : public DownloadRequest {
 public:
  using Complete = Callback<const std::string&, const Picture&>;  // the file name; no picture when it failed

  // A failure is also told to `onError`, which alone hears of it when there is no connection.
  static std::shared_ptr<const ImageRequest> Start(const std::string& url, const std::string& fileName,
                                                   Complete onComplete, Callback<> onError = {},
                                                   ImageOptions options = {});

  static bool ImageInLocal(const std::string& fileName);
  static Picture LoadLocally(const std::string& fileName);

  Picture picture;

  ImageRequest(const std::string& url, std::string fileName, Complete onComplete, Callback<> onError,
               ImageOptions options);

 private:
  void Take(const HttpAnswer& answer) override;
  void FireCallback() override;

  std::string fileName;
  std::shared_ptr<std::optional<Bitmap>> decoded = std::make_shared<std::optional<Bitmap>>();
  Complete onComplete;
  Callback<> onError;
  ImageOptions options;
  bool connected = true;
};

// Any file, handed over as bytes and kept in the cache, from which the device may delete it.
class RemoteResourcesLoadingController {
 public:
  // Without a name nothing is kept. The folder is one of the cache's.
  static void DownloadItem(const std::string& url, const std::string& fileName, const std::string& folder,
                           Callback<bool, const std::string&> callback);
};
