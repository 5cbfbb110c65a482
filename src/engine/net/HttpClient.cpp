/*
 * Matches answers from Transfers to the handlers that wait for them. All clients share one table
 * keyed by request number: Send enters the handler and starts the transfer, and Deliver, hooked
 * into the frame, takes the answers and calls the handlers.
 */
#include "engine/net/HttpClient.h"

#include "engine/app/Frame.h"
#include "engine/log/Guard.h"

namespace {
struct Waiting {
  const HttpClient* client;
  HttpClient::Handler handler;
};
std::map<int, Waiting> waiting;
int last = 0;
std::string rootCertificates;
}  // namespace

HttpClient::~HttpClient() {
  // Gathered first, because Abandon erases from the map being walked.
  std::vector<int> own;
  for (auto& [number, request] : waiting) {
    if (request.client == this) own.push_back(number);
  }
  for (int number : own) Abandon(number);
}

int HttpClient::Send(HttpRequest request, Handler handler) {
  waiting[++last] = {this, std::move(handler)};
  Transfers::Instance().Start({last, std::move(request), cookies, rootCertificates});
  return last;
}

void HttpClient::Abandon(int number) {
  if (waiting.erase(number)) Transfers::Instance().Abandon(number);
}

void HttpClient::Deliver() {
  if (waiting.empty()) return;
  for (auto& [number, answer] : Transfers::Instance().TakeAnswers()) {
    // Looked up one by one: a handler may abandon others.
    auto request = waiting.extract(number);
    // The entry is already out of the map, so the handler runs once and may send again; an
    // abandoned number finds none.
    if (request) Guard([&] { request.mapped().handler(answer); });
  }
}

void HttpClient::Wait() {
  for (auto& [number, request] : waiting) Transfers::Instance().WaitFor(number);
}

void HttpClient::SetRootCertificates(std::string file) { rootCertificates = std::move(file); }

static const Frame::Hook deliver(Frame::Step::Events, HttpClient::Deliver);
