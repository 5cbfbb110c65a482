#pragma once

#include <httplib.h>

#include <functional>
#include <thread>

#include "engine/app/Frame.h"
#include "engine/net/HttpClient.h"

// A server that answers whatever a test wants, and frames to hear it.
class FakeServer {
 public:
  using Answer = std::function<void(const httplib::Request& request, httplib::Response& response)>;

  explicit FakeServer(Answer answer) {
    http.set_keep_alive_max_count(1);
    http.Get(".*", answer).Post(".*", answer).Put(".*", answer).Delete(".*", answer);
    url = "http://127.0.0.1:" + std::to_string(http.bind_to_any_port("127.0.0.1"));
    thread = std::thread([this] { http.listen_after_bind(); });
  }
  ~FakeServer() {
    while (!http.is_running()) std::this_thread::yield();
    http.stop();
    thread.join();
  }

  // What is asked meanwhile has its answer when this returns.
  static void Frames(int count) {
    for (int i = 0; i < count; i++) {
      HttpClient::Wait();
      Frame::Run(1 / 60.f);
    }
  }

  std::string url;

 private:
  httplib::Server http;
  std::thread thread;
};
