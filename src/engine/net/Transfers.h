#pragma once

#include <condition_variable>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <utility>
#include <vector>

#include "engine/net/Http.h"

// The thread that carries out what all clients ask for. The main thread hands it orders and takes answers.
class Transfers {
 public:
  using Cookies = std::shared_ptr<void>;
  struct Order {
    int number;
    HttpRequest request;
    Cookies cookies;
    std::string rootCertificates;  // a file, or empty for the device's own
  };

  static Transfers& Instance();
  static Cookies NewCookies();
  void Start(Order order);
  void Abandon(int number);
  std::vector<std::pair<int, HttpAnswer>> TakeAnswers();
  void WaitFor(int number);  // until its answer can be taken

 private:
  Transfers();
  ~Transfers();
  void Run();

  void* multi;
  std::mutex mutex;
  bool over = false;
  std::vector<Order> orders;
  std::vector<int> abandoned;
  std::vector<std::pair<int, HttpAnswer>> answers;
  std::condition_variable answered;
  std::thread thread;  // last: it uses all of the above
};
