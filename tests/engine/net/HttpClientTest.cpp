/*
 * Runs the HTTP client against real servers in the same process, each listening on a thread of its
 * own at a port chosen by the system. Requests are sent from the test's thread, and their answers
 * come back to that same thread when HttpClient::Deliver is called, as a frame would do. Ask turns
 * this into a plain call that waits for one answer. The tests cover what is sent, how failures are
 * told apart, what happens to abandoned requests, and what belongs to one client or to all of
 * them.
 */
#include "engine/net/HttpClient.h"

#include <gtest/gtest.h>
#include <httplib.h>

#include <thread>

#include "engine/storage/Disk.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
using Error = HttpAnswer::Error;
using std::chrono::milliseconds;
using std::chrono::steady_clock;

// A server on this machine with every kind of bad behaviour.
template <class Base>
class TestServer : public Base {
 public:
  // The arguments go on to the base, so the same class serves plain HTTP without any and HTTPS
  // with a certificate and a key.
  template <class... Arguments>
  explicit TestServer(Arguments... arguments) : Base(arguments...) {
    // A slow request holds its thread for 300 ms. One test has more than twenty open together, and
    // fewer threads would make them queue here and spoil its timing.
    this->new_task_queue = [] { return new httplib::ThreadPool(32); };
    this->set_keep_alive_max_count(1);  // otherwise it waits for its clients when it stops
    auto echo = [](const httplib::Request& request, httplib::Response& response) {
      // Method, content type and agent header are separated by single spaces, so a missing one
      // leaves a gap: "GET  |" has neither header nor body.
      response.set_content(request.method + " " + request.get_header_value("Content-Type") + " " +
                               request.get_header_value("X-User-Agent") + "|" + request.body,
                           "text/plain");
      response.set_header("X-Answer", "Yes");
    };
    this->Get("/echo", echo).Post("/echo", echo).Put("/echo", echo).Delete("/echo", echo);
    this->Get("/slow", [](auto&, auto&) { std::this_thread::sleep_for(milliseconds(300)); });
    this->Get("/cut", [](auto&, auto& response) {
      // Announces 1000 bytes but breaks off after 4, so the client has a good status and an
      // incomplete body.
      response.set_content_provider(1000, "text/plain", [](size_t, size_t, httplib::DataSink& sink) {
        sink.write("half", 4);
        return false;
      });
    });
    this->Get("/huge", [](auto&, auto& response) {
      // Chunked and without end: no length is announced, so the client has to notice by counting
      // what arrives. The write fails once the client hangs up, which ends the loop.
      response.set_chunked_content_provider("text/plain", [](size_t, httplib::DataSink& sink) {
        static const std::string chunk(100'000, 'x');
        return sink.write(chunk.data(), chunk.size());
      });
    });
    this->Get("/loop", [](auto&, auto& response) { response.set_redirect("/loop"); });
    this->Get("/away", [](auto&, auto& response) { response.set_redirect("/echo"); });
    // Status 307 asks for the same method and body at the new address, unlike the redirect for GET
    // above.
    this->Post("/away", [](auto&, auto& response) { response.set_redirect("/echo", 307); });
    this->Get("/file", [](auto&, auto& response) { response.set_redirect("file:///etc/hostname"); });
    this->Get("/cookie", [](const httplib::Request& request, httplib::Response& response) {
      response.set_header("Set-Cookie", "player=7");
      response.set_content(request.get_header_value("Cookie"), "text/plain");
    });
    // Bound before the thread starts, so the port is known and Url() can be used as soon as the
    // constructor returns.
    port = this->bind_to_any_port("127.0.0.1");
    listen(this->svr_sock_, 100);  // it lets only five wait at the door
    thread = std::thread([this] { this->listen_after_bind(); });
  }

  // Stopping has an effect only on a server that already runs. Without the wait a very short test
  // could stop it too early, and join would then not return.
  ~TestServer() override {
    while (!this->is_running()) std::this_thread::yield();
    this->stop();
    thread.join();
  }

  std::string Url(const std::string& path) const { return "127.0.0.1:" + std::to_string(port) + path; }

 private:
  int port;
  std::thread thread;
};

// Lets frames pass until the condition holds, at most 10 s.
bool Wait(const std::function<bool()>& condition) {
  for (auto end = steady_clock::now() + std::chrono::seconds(10); steady_clock::now() < end;) {
    // Callbacks run inside this call, on the thread of the test, so the conditions need no lock.
    HttpClient::Deliver();
    if (condition()) return true;
    std::this_thread::sleep_for(milliseconds(1));
  }
  return false;
}

HttpAnswer Ask(HttpClient& client, HttpRequest request) {
  std::vector<HttpAnswer> answers;
  // The answer is collected in a local, which is why Ask does not return before it is there or the
  // wait has failed. In the latter case an empty answer is returned and the test is marked as
  // failed.
  client.Send(std::move(request), [&](const HttpAnswer& answer) { answers.push_back(answer); });
  EXPECT_TRUE(Wait([&] { return !answers.empty(); }));
  return answers.empty() ? HttpAnswer() : answers[0];
}

class HttpClientTest : public testing::Test {
 protected:
  std::string Url(const std::string& path) { return "http://" + server.Url(path); }

  // Declared before the client, so it is destroyed after it and still listens while the client
  // shuts down.
  TestServer<httplib::Server> server;
  HttpClient client;
};

TEST_F(HttpClientTest, SendsEveryKindOfRequest) {
  // The value with a line break must not turn into a header of its own: the echo would then show
  // "b" as content type, where the first case expects a gap.
  HttpRequest get{.url = Url("/echo"), .headers = {{"X-User-Agent", "Quillora"}, {"X-Bad", "a\r\nContent-Type: b"}}};
  struct {
    HttpRequest request;
    const char* body;
  } cases[] = {
      {get, "GET  Quillora|"},
      {{.method = "DELETE", .url = Url("/echo")}, "DELETE  |"},
      {HttpRequest{.method = "POST", .url = Url("/echo")}.Json("{\"ñ\":1}"),
       "POST application/json; charset=utf-8 |{\"ñ\":1}"},
      {HttpRequest{.method = "PUT", .url = Url("/echo")}.Bytes("a", "image/png"), "PUT image/png |a"},
      {HttpRequest{.method = "POST", .url = Url("/echo")}.Form({{"a b", "1&2"}, {"c", "ñ"}}),
       "POST application/x-www-form-urlencoded |a%20b=1%262&c=%C3%B1"},
      {{.url = Url("/away")}, "GET  |"},
  };
  for (auto& [request, body] : cases) {
    HttpAnswer answer = Ask(client, request);
    EXPECT_TRUE(answer.IsGood()) << answer.message;
    EXPECT_EQ(answer.body, body);
    // Asked for in lower case although the server sends "X-Answer", since header names do not
    // depend on case.
    EXPECT_EQ(answer.Header("x-answer"), "Yes");
  }
  // What is told of the player is for one server alone.
  EXPECT_EQ(Ask(client, HttpRequest{.method = "POST", .url = Url("/away")}.Json("{}")).status, 307);
  // Too much for one piece on the network, so both sending and receiving have to go on across many
  // parts.
  std::string picture(3'000'000, 'x');
  EXPECT_EQ(Ask(client, HttpRequest{.method = "POST", .url = Url("/echo")}.Bytes(picture, "x")).body,
            "POST x |" + picture);
}

TEST_F(HttpClientTest, TellsWhyNoAnswerCame) {
  struct {
    std::string url;
    Error error;
    // The status is that of the last answer whose head arrived, and 0 where none did. A 404 is an
    // answer like others and no error.
    int status;
  } cases[] = {
      {Url("/missing"), Error::None, 404},
      {Url("/slow"), Error::Timeout, 0},
      {Url("/cut"), Error::Connection, 200},
      {Url("/huge"), Error::TooLarge, 200},
      {Url("/loop"), Error::Other, 302},
      {Url("/file"), Error::Other, 302},
      {"http://127.0.0.1:1/", Error::Connection, 0},
      {"http://" + std::string(64, 'x') + ".invalid/", Error::NameLookup, 0},  // too long a name to ask anyone
      {"file:///etc/hostname", Error::Other, 0},
      {"no address", Error::Other, 0},
  };
  for (auto& [url, error, status] : cases) {
    // A tenth of a second is less than the 300 ms of /slow, while the others have time enough to
    // fail for their own reason. The limit of 1,000,000 bytes is passed by the eleventh chunk of
    // /huge.
    HttpAnswer answer = Ask(client, {.url = url, .timeout = url == Url("/slow") ? 0.1f : 10, .largest = 1'000'000});
    EXPECT_EQ(answer.error, error) << url << ": " << answer.message;
    EXPECT_EQ(answer.status, status) << url;
    // What had arrived before a failure, such as the "half" of /cut, is not handed out.
    EXPECT_EQ(answer.body, "") << url;
    EXPECT_EQ(answer.message.empty(), error == Error::None) << url;
  }
}

TEST_F(HttpClientTest, LooksUpAServerWithoutAskingIt) {
  bool asked = false;
  server.Get("/asked", [&](auto&, auto&) { asked = true; });
  Ask(client, {.url = Url("/echo")});  // leaves a connection open
  EXPECT_TRUE(Ask(client, {.url = Url("/asked"), .onlyLookUp = true}).error == Error::None);
  // Nothing listens at this port, so it would fail if a connection were tried; looking up the host
  // alone succeeds.
  EXPECT_TRUE(Ask(client, {.url = "http://127.0.0.1:1/", .onlyLookUp = true}).error == Error::None);
  EXPECT_EQ(Ask(client, {.url = "http://" + std::string(64, 'x') + ".invalid/", .onlyLookUp = true}).error,
            Error::NameLookup);
  EXPECT_FALSE(asked);
}

TEST_F(HttpClientTest, AnswersManyAtOnceAndNoneThatIsAbandoned) {
  int answered = 0, quick = 0;
  auto start = steady_clock::now();
  for (int i = 0; i < 20; i++) client.Send({.url = Url("/slow")}, [&](const HttpAnswer&) { answered++; });
  // Notes how many slow answers were told before this one: 1 means none, although this request was
  // sent after twenty others.
  client.Send({.url = Url("/echo")}, [&](const HttpAnswer&) { quick = answered + 1; });
  int late = client.Send({.url = Url("/slow")}, [](const HttpAnswer&) { FAIL(); });
  {
    // Its request is still on the way when the client goes at the end of the block; the callback
    // must not be called after that.
    HttpClient other;
    other.Send({.url = Url("/slow")}, [](const HttpAnswer&) { FAIL(); });
  }
  std::this_thread::sleep_for(milliseconds(500));  // all have arrived, and none is handed over before its frame
  EXPECT_EQ(answered, 0);
  // The answer has already arrived and waits to be delivered, the latest moment at which it can
  // still be given up.
  HttpClient::Abandon(late);
  EXPECT_TRUE(Wait([&] { return answered == 20; }));
  // One after the other, twenty answers of 300 ms would take 6 s.
  EXPECT_LT(steady_clock::now() - start, std::chrono::seconds(3));
  EXPECT_EQ(quick, 1);  // the first to arrive is the first to be told
  HttpClient::Deliver();
  EXPECT_EQ(answered, 20);
}

// curl would ask again by itself when a connection that it has kept breaks.
TEST(HttpClientConnections, WhatChangesSomethingIsSentOnce) {
  // A bare socket, because the test needs a server that takes a request and hangs up without a
  // word. Port 0 lets the system choose, and getsockname reads the choice back.
  const int door = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
  socklen_t size = sizeof address;
  ASSERT_EQ(bind(door, reinterpret_cast<sockaddr*>(&address), size), 0);
  listen(door, 10);
  getsockname(door, reinterpret_cast<sockaddr*>(&address), &size);
  std::atomic<int> posts = 0;
  std::thread server([&] {
    // One connection at a time: GETs are answered and the line is kept, anything else ends the
    // loop and closes it unanswered. accept fails once the socket is shut down, and the thread
    // ends.
    for (int line; (line = accept(door, nullptr, nullptr)) >= 0; close(line)) {
      char heard[2000] = "";
      const timeval patience{0, 200'000};  // a kept connection may stay silent
      setsockopt(line, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
      while (recv(line, heard, sizeof heard, 0) > 0 && heard[0] == 'G')
        send(line, "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", 38, MSG_NOSIGNAL);
      // After silence the buffer still holds the last GET, or nothing at all, and neither counts.
      posts += heard[0] == 'P';
    }
  });
  {
    HttpClient client;
    const std::string url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    EXPECT_TRUE(Ask(client, {.url = url}).IsGood());
    // The GET before has left a connection to reuse, and it breaks under this POST. The caller
    // must learn of it, as the server may already have acted on what it received.
    EXPECT_EQ(Ask(client, HttpRequest{.method = "POST", .url = url}.Json("{}")).error, Error::Connection);
    EXPECT_EQ(posts, 1);
  }
  // On Linux this wakes the thread that waits in accept; close alone would leave it waiting and
  // join would hang.
  shutdown(door, SHUT_RDWR);
  close(door);
  server.join();
}

TEST_F(HttpClientTest, KeepsCookiesToItself) {
  HttpClient other;
  EXPECT_EQ(Ask(client, {.url = Url("/cookie")}).body, "");
  EXPECT_EQ(Ask(client, {.url = Url("/cookie")}).body, "player=7");
  // The server sets the cookie with each answer, but a second client has not had one yet and must
  // not know that of the first.
  EXPECT_EQ(Ask(other, {.url = Url("/cookie")}).body, "");
}

TEST(HttpClientCertificates, AreChecked) {
  TestFolder folder;
  std::string certificate = folder.path / "certificate", key = folder.path / "key";
  std::string make =
      "openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:prime256v1 -nodes -days 2 -subj /CN=test"
      " -addext subjectAltName=IP:127.0.0.1 -keyout " +
      key + " -out " + certificate + " 2>/dev/null";
  ASSERT_EQ(std::system(make.c_str()), 0);
  TestServer<httplib::SSLServer> server(certificate.c_str(), key.c_str());
  std::string url = "https://" + server.Url("/echo");
  // The same server and port under a name that the certificate does not list.
  std::string otherName = "https://localhost" + url.substr(url.rfind(':'));

  HttpClient client;
  EXPECT_EQ(Ask(client, {.url = url}).error, Error::Certificate);
  HttpClient::SetRootCertificates(certificate);
  EXPECT_EQ(Ask(client, {.url = url}).body, "GET  |");
  EXPECT_EQ(Ask(client, {.url = otherName}).error, Error::Certificate);

  // Whoever names the server's key trusts no other, however valid.
  std::string print = "openssl x509 -pubkey -noout -in " + certificate + " | sed '/-----/d' > " + key;
  // Writes the public key, without its first and last line, over the private key. The server has
  // read that file when it was constructed and does not need it again.
  ASSERT_EQ(std::system(print.c_str()), 0);
  std::string pin = Disk::Read(key).value_or("");
  EXPECT_EQ(Ask(client, {.url = url, .pinnedKey = pin}).body, "GET  |");
  // One changed letter is still valid base64 but another key, so the request fails although the
  // certificate itself is accepted.
  pin[50] = pin[50] == 'A' ? 'B' : 'A';
  EXPECT_EQ(Ask(client, {.url = url, .pinnedKey = pin}).error, Error::Certificate);
  // Roots that cannot be read must lead to a refusal, not to a connection without a check.
  HttpClient::SetRootCertificates(folder.path / "missing");
  EXPECT_EQ(Ask(client, {.url = url}).error, Error::Certificate);
  // The setting is static and would otherwise stay in force for the tests that follow.
  HttpClient::SetRootCertificates("");
}
}  // namespace
