#include "net/Downloads.h"

#include "engine/log/Log.h"
#include "engine/net/HttpClient.h"
#include "engine/storage/Files.h"

namespace {
Files Pictures() { return Files::Lasting("scrapbooks"); }

class FileRequest : public DownloadRequest {
 public:
  FileRequest(const std::string& url, std::string fileName, std::string folder,
              Callback<bool, const std::string&> callback)
      : DownloadRequest(url, 30),
        fileName(std::move(fileName)),
        folder(std::move(folder)),
        callback(std::move(callback)) {}

 private:
  void Take(const HttpAnswer& answer) override {
    good = answer.IsGood();
    bytes = good ? answer.body : "";
    if (!good)
      Log::Warning("Download Error: " + (answer.status ? std::to_string(answer.status) : answer.message));
    else if (!fileName.empty())
      Files::Cache(folder).Replace(fileName, bytes);
  }
  void FireCallback() override { callback(good, bytes); }

  std::string fileName, folder, bytes;
  Callback<bool, const std::string&> callback;
  bool good = false;
};
}  // namespace

DownloadRequest::DownloadRequest(std::string url, float timeout)
    : url(std::move(url)), timeout(timeout), client(std::make_unique<HttpClient>()) {}

DownloadRequest::~DownloadRequest() = default;

void DownloadRequest::Execute() {
  client->Send({.url = url, .timeout = timeout, .digest = digest}, [this](const HttpAnswer& answer) {
    Take(answer);
    completed = true;
  });
}

ImageRequest::ImageRequest(const std::string& url, std::string fileName, Complete onComplete, Callback<> onError,
                           ImageOptions options)
    : DownloadRequest(url, 20),
      fileName(std::move(fileName)),
      onComplete(std::move(onComplete)),
      onError(std::move(onError)),
      options(options) {
  destroy = options.destroy;
  digest = [decoded = decoded](const std::string& body) { *decoded = Bitmap::Decode(body); };
}

std::shared_ptr<const ImageRequest> ImageRequest::Start(const std::string& url, const std::string& fileName,
                                                        Complete onComplete, Callback<> onError, ImageOptions options) {
  auto request = std::make_shared<ImageRequest>(url, fileName, std::move(onComplete), std::move(onError), options);
  NetworkThreadingHandler::Drive(url, request);
  return request;
}

void ImageRequest::Take(const HttpAnswer& answer) {
  connected = answer.error != HttpAnswer::Error::NameLookup && answer.error != HttpAnswer::Error::Connection;
  if (*decoded) picture = Picture(std::move(**decoded));
  if (picture && options.save) Pictures().Replace(fileName, answer.body);  // shown even where it cannot be kept
}

void ImageRequest::FireCallback() {
  Picture delivered = picture;
  if (!options.cached) picture = {};
  if (delivered || connected) onComplete(fileName, delivered);
  if (!delivered) onError();
}

bool ImageRequest::ImageInLocal(const std::string& fileName) { return Pictures().Has(fileName); }

Picture ImageRequest::LoadLocally(const std::string& fileName) {
  std::optional<Bitmap> bitmap = Bitmap::Decode(Pictures().Read(fileName).value_or(""));
  return bitmap ? Picture(std::move(*bitmap)) : Picture();
}

void RemoteResourcesLoadingController::DownloadItem(const std::string& url, const std::string& fileName,
                                                    const std::string& folder,
                                                    Callback<bool, const std::string&> callback) {
  NetworkThreadingHandler::Drive(url, std::make_shared<FileRequest>(url, fileName, folder, std::move(callback)));
}
