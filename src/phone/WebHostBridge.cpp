/*
 * Calls functions of the surrounding page and brings its answers back to whoever asked. NameFor
 * makes up a name for each question and keeps the callback under it in waiting; Receive looks the
 * name up and runs the callback. Payments go another way: a single slot holds the latest callback,
 * and Consume runs it with the result.
 */
#include "phone/WebHostBridge.h"

#include <map>

#include "device/HostingPage.h"
#include "engine/values/Random.h"

namespace {
std::map<std::string, WebHostBridge::OnAnswer> waiting;
WebHostBridge::OnAnswer purchase;

std::string NameFor(WebHostBridge::OnAnswer onAnswer) {
  constexpr std::string_view letters = "0123456789abcdefghijklmnopqrstuvwxyz";
  std::string name = "nthread_";
  // There are 36 signs, with indices from 0 to 35, so the bound has to change along with the list.
  for (int i = 0; i < 16; i++) name += letters[static_cast<size_t>(Random::Shared().Range(0, 36))];
  // Without a callback the name is still sent, but an answer to it finds nothing in waiting and is
  // dropped.
  if (onAnswer) waiting[name] = std::move(onAnswer);
  return name;
}
}  // namespace

void WebHostBridge::Send(const std::string& url, const std::string& requestType, const Json& data, OnAnswer onAnswer) {
  HostingPage::Ask("window.WebHostBridge.Send", {url, requestType, data.Write(), NameFor(std::move(onAnswer))});
}

void WebHostBridge::Purchase(const std::string& packageTag, OnAnswer onResult) {
  // Set before the page is asked, so the callback is in place however soon the result comes.
  purchase = std::move(onResult);
  HostingPage::Ask("window.WebHostBridge.Purchase", {packageTag, NameFor({})});
}

void WebHostBridge::FbRequest(const Json& data, OnAnswer onAnswer) {
  HostingPage::Ask("window.Facebook.request", {data.Write(), NameFor(std::move(onAnswer))});
}

void WebHostBridge::FbFeed(const std::string& url, const std::string& to, OnAnswer onAnswer) {
  HostingPage::Ask("window.Facebook.fbFeed", {url, to, NameFor(std::move(onAnswer))});
}

void WebHostBridge::FBShare(const std::string& url, OnAnswer onAnswer) {
  HostingPage::Ask("window.Facebook.fbShare", {url, url, NameFor(std::move(onAnswer))});
}

void WebHostBridge::InitEasyBuyBar(const Json& packageData, const std::string& objectName) {
  HostingPage::Ask("window.EasyBuyModule.OnGameLoad", {packageData, objectName});
}

void WebHostBridge::OpenUrl(const std::string& url, const std::string& text, const std::string& title) {
  HostingPage::Ask("window.WebHostBridge.OpenNewTab", {url, text, title});
}

void WebHostBridge::HideLoadingScreen() { HostingPage::Ask("window.WebHostBridge.HideLoadingScreen"); }

void WebHostBridge::CopyToClipboard(const std::string& text) {
  HostingPage::Ask("window.WebHostBridge.CopyToClipboard", {text});
}

void WebHostBridge::Receive(const std::string& name, const std::string& answer) {
  // Taken out before it runs, so a second answer to the same name does nothing, and the callback
  // may ask new questions without disturbing its own entry.
  auto asked = waiting.extract(name);
  if (asked) asked.mapped()(answer);
}

void WebHostBridge::Consume(const std::string& result) { purchase(result); }
