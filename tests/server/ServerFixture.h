#pragma once

#include <gtest/gtest.h>

#include "engine/net/HttpClient.h"
#include "engine/values/Json.h"
#include "server/GameServer.h"
#include "tests/engine/storage/TestFolder.h"

// A game server of the test's own, and devices that talk to it.
class ServerFixture : public testing::Test {
 protected:
  struct Device {
    std::string id;
    HttpClient client = {};
    int status = 0;  // of the last answer
    std::string player = {};
    std::string title = "Quillora";
  };

  Json Ask(Device& device, const std::string& method, const std::string& path, const std::string& body = {}) {
    HttpRequest request{.method = method, .url = server.Url() + path, .headers = {{"X-User-Agent", device.title}}};
    if (!body.empty()) request.Json(body);
    Json reply;
    device.client.Send(request, [&](const HttpAnswer& answer) {
      device.status = answer.status;
      Json::Parse(answer.body, reply);
    });
    HttpClient::Wait();
    HttpClient::Deliver();
    return reply;
  }

  // Makes the device's player.
  Json Join(Device& device) {
    Json reply = Ask(device, "POST", "/api/users", R"({"device": ")" + device.id + R"("})");
    device.player = reply["user"]["id"].AsText();
    return reply["user"];
  }

  // Sends the record; gives the one that counts.
  Json Play(Device& device, const std::string& record, const std::string& more = {}) {
    return Ask(device, "PUT", "/api/users/" + device.player,
               R"({"device": ")" + device.id + R"(", "user": )" + record + more + "}")["user"];
  }

  Json Import(Device& device, const std::string& method, const std::string& what, const std::string& body = {}) {
    return Ask(device, method, "/api/imports/" + device.player + "/" + what, body);
  }
  std::string Code() const { return mail.substr(mail.size() - 5); }
  Json SignIn(Device& device) {
    Import(device, "POST", "login", R"({"email": "Ann@example.com"})");
    return Import(device, "PUT", "verification", R"({"email": "ann@example.com", "code": ")" + Code() + "\"}");
  }

  TestFolder folder;
  std::string mail;
  GameServer server{{.folder = folder.path / "state",
                     .settings = folder.path / "settings.json",
                     .mail = [this](const std::string& text) { mail = text; }}};
  Device ann{"an-00000000000000aa"}, bob{"an-00000000000000bb"};
};
