/*
 * Carries out HTTP requests on one background thread through curl's multi interface. Start and
 * Abandon only queue their wish under the mutex and wake the thread. Run takes both queues, keeps
 * a Transfer for each request under way, lets curl drive them and puts finished answers in a list
 * that TakeAnswers empties. While the thread runs, other threads touch the multi handle only
 * through curl_multi_wakeup, which curl allows.
 */
#include "engine/net/Transfers.h"

#include <curl/curl.h>
#include <sodium.h>

#include <map>

#include "engine/log/Log.h"

namespace {
using Error = HttpAnswer::Error;

Error Kind(CURLcode code) {
  static const std::map<CURLcode, Error> kinds = {
      {CURLE_OPERATION_TIMEDOUT, Error::Timeout},
      {CURLE_COULDNT_RESOLVE_HOST, Error::NameLookup},
      {CURLE_COULDNT_RESOLVE_PROXY, Error::NameLookup},
      {CURLE_COULDNT_CONNECT, Error::Connection},
      {CURLE_SSL_CONNECT_ERROR, Error::Connection},
      {CURLE_SEND_ERROR, Error::Connection},
      {CURLE_RECV_ERROR, Error::Connection},
      {CURLE_GOT_NOTHING, Error::Connection},
      {CURLE_PARTIAL_FILE, Error::Connection},
      {CURLE_PEER_FAILED_VERIFICATION, Error::Certificate},
      {CURLE_SSL_CACERT_BADFILE, Error::Certificate},
      {CURLE_SSL_PINNEDPUBKEYNOTMATCH, Error::Certificate},
      {CURLE_WRITE_ERROR, Error::TooLarge},  // Transfer::Receive takes no more
  };
  auto known = kinds.find(code);
  return known == kinds.end() ? Error::Other : known->second;
}

// The key as curl wants it: by its hash. What is no key fits none.
std::string Pin(const std::string& key) {
  std::vector<unsigned char> bytes(key.size()), hash(crypto_hash_sha256_BYTES);
  size_t size = 0;
  sodium_base642bin(bytes.data(), bytes.size(), key.data(), key.size(), " \r\n", &size, nullptr,
                    sodium_base64_VARIANT_ORIGINAL);
  crypto_hash_sha256(hash.data(), bytes.data(), size);
  // The encoded length counts the closing zero: 32 hash bytes give 44 characters and the zero. The
  // pointer that sodium_bin2base64 returns is read up to that zero, so it does not end up in the
  // pin.
  std::string text(sodium_base64_ENCODED_LEN(crypto_hash_sha256_BYTES, sodium_base64_VARIANT_ORIGINAL), '\0');
  return std::string("sha256//") +
         sodium_bin2base64(text.data(), text.size(), hash.data(), hash.size(), sodium_base64_VARIANT_ORIGINAL);
}

// One request under way; gone, it is abandoned.
class Transfer {
 public:
  Transfer(CURLM* multi, Transfers::Order ordered) : multi(multi), order(std::move(ordered)), easy(curl_easy_init()) {
    const HttpRequest& request = order.request;
    // Run finds its way from a finished handle back to the Transfer by this pointer. Curl also
    // keeps the addresses of `reason` and of the write target, so the object must never move.
    Set(CURLOPT_PRIVATE, this);
    Set(CURLOPT_ERRORBUFFER, reason);
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_QUICK_EXIT, 1L);  // waits for no name look-up that nobody needs any more
    Set(CURLOPT_URL, request.url.c_str());
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_FOLLOWLOCATION, request.body.empty() ? 1L : 0L);
    Set(CURLOPT_MAXREDIRS, 5L);
    // Curl takes 0 as no time limit, so a tiny timeout must not round down to it: 0.0002 seconds
    // would give 0 and becomes 1 ms.
    Set(CURLOPT_TIMEOUT_MS, std::max(1L, std::lround(request.timeout * 1000)));
    // When an open connection breaks before the answer, curl asks once more by itself. A purchase would count twice.
    Set(CURLOPT_FRESH_CONNECT, request.method == "GET" ? 0L : 1L);
    // The share must outlive the handle. `order` holds it until the destructor's body has cleaned
    // up `easy`.
    Set(CURLOPT_SHARE, order.cookies.get());
    Set(CURLOPT_COOKIEFILE, "");  // switches cookies on
    Set(CURLOPT_ACCEPT_ENCODING, "");
    if (!order.rootCertificates.empty()) {
      Set(CURLOPT_CAINFO, order.rootCertificates.c_str());
      // Otherwise curl's built-in certificate directory could still vouch for a server that the
      // given file does not.
      Set(CURLOPT_CAPATH, nullptr);
    }
    // Curl copies string options, so this temporary may go at once.
    if (!request.pinnedKey.empty()) Set(CURLOPT_PINNEDPUBLICKEY, Pin(request.pinnedKey).c_str());
    Set(CURLOPT_WRITEFUNCTION, &Receive);
    Set(CURLOPT_WRITEDATA, this);
    if (request.onlyLookUp) {
      // By the time a socket is wanted the name is known.
      Set(
          CURLOPT_OPENSOCKETFUNCTION, +[](void*, curlsocktype, curl_sockaddr*) { return CURL_SOCKET_BAD; });
      // A kept connection needs no new socket, so the request would really be sent.
      Set(CURLOPT_FRESH_CONNECT, 1L);
    }
    SetBody();
    SetHeaders();
    curl_multi_add_handle(multi, easy);
  }

  // The handle leaves the multi handle before it is cleaned up. The header list goes last, because
  // curl uses it without copying it.
  ~Transfer() {
    curl_multi_remove_handle(multi, easy);
    curl_easy_cleanup(easy);
    curl_slist_free_all(headers);
  }

  Transfer(const Transfer&) = delete;
  Transfer& operator=(const Transfer&) = delete;

  int Number() const { return order.number; }

  // To be called once, as it moves the answer out. An error is set only when the transfer itself
  // fails: a 404 comes back with its status and body.
  HttpAnswer Finish(CURLcode code) {
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    answer.status = static_cast<int>(status);
    for (curl_header* at = nullptr; (at = curl_easy_nextheader(easy, CURLH_HEADER, -1, at));)
      answer.headers.emplace_back(at->name, at->value);
    // A look-up ends with CURLE_COULDNT_CONNECT because its socket is refused, and that is its
    // success. The digest runs on the transfer thread without the lock, so no other transfer
    // advances until it returns.
    if (code == CURLE_OK || (order.request.onlyLookUp && code == CURLE_COULDNT_CONNECT)) {
      if (answer.IsGood() && order.request.digest) order.request.digest(answer.body);
      return std::move(answer);
    }
    answer.error = Kind(code);
    answer.message = reason[0] ? reason : curl_easy_strerror(code);
    answer.body.clear();
    return std::move(answer);
  }

 private:
  template <class T>
  void Set(CURLoption option, T value) {
    curl_easy_setopt(easy, option, value);
  }

  void SetBody() {
    const std::string& method = order.request.method;
    if (method == "GET") return;
    if (method != "POST") Set(CURLOPT_CUSTOMREQUEST, method.c_str());
    if (method == "DELETE" && order.request.body.empty()) return;
    // With the size given, a body may contain zero bytes. Curl does not copy the body, so it has
    // to stay unchanged in `order` while the handle lives.
    Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(order.request.body.size()));
    Set(CURLOPT_POSTFIELDS, order.request.body.data());
  }

  void SetHeaders() {
    headers = curl_slist_append(headers, "Expect:");  // otherwise long bodies wait a second for leave to be sent
    for (auto& [name, value] : order.request.headers) {
      // Curl sends a header without a value only when it is written "Name;", while "Name:" would
      // remove the header.
      std::string line = name + (value.empty() ? ";" : ": " + value);
      // A line break would let a value start another header, and a zero would cut the line short.
      // The explicit length 3 makes the zero count among the characters searched for.
      if (line.find_first_of(std::string_view("\r\n\0", 3)) == line.npos)
        headers = curl_slist_append(headers, line.c_str());
      else
        Log::Warning("left out a header of several lines: " + name);
    }
    Set(CURLOPT_HTTPHEADER, headers);
  }

  // Taking fewer bytes than offered makes curl end the transfer. With `largest` 100 and 90 bytes
  // held, a piece of 10 still fits and one of 11 ends it.
  static size_t Receive(char* bytes, size_t, size_t count, void* self) {
    auto transfer = static_cast<Transfer*>(self);
    std::string& body = transfer->answer.body;
    if (body.size() + count > transfer->order.request.largest) return 0;
    body.append(bytes, count);
    return count;
  }

  CURLM* multi;
  Transfers::Order order;
  HttpAnswer answer;
  CURL* easy;
  curl_slist* headers = nullptr;
  char reason[CURL_ERROR_SIZE] = "";
};
}  // namespace

Transfers& Transfers::Instance() {
  static Transfers transfers;
  return transfers;
}

// Only the one thread uses them, so they need no locks.
Transfers::Cookies Transfers::NewCookies() {
  CURLSH* share = curl_share_init();
  curl_share_setopt(share, CURLSHOPT_SHARE, CURL_LOCK_DATA_COOKIE);
  return {share, [](void* share) { curl_share_cleanup(share); }};
}

Transfers::Transfers() {
  curl_global_init(CURL_GLOBAL_DEFAULT);
  multi = curl_multi_init();
  thread = std::thread(&Transfers::Run, this);
}

// The lock is released before the join, since Run needs it to see `over`. Run's remaining
// transfers take themselves off the multi handle as it returns, so that handle is cleaned up last.
Transfers::~Transfers() {
  {
    std::lock_guard lock(mutex);
    over = true;
  }
  curl_multi_wakeup(multi);
  thread.join();
  curl_multi_cleanup(multi);
}

void Transfers::Start(Order order) {
  std::lock_guard lock(mutex);
  orders.push_back(std::move(order));
  // A wake-up sent while the thread is not polling makes its next poll return at once, so no order
  // is left lying.
  curl_multi_wakeup(multi);
}

// An answer that is already in the list stays there, so TakeAnswers may still return one for an
// abandoned number.
void Transfers::Abandon(int number) {
  std::lock_guard lock(mutex);
  abandoned.push_back(number);
  curl_multi_wakeup(multi);
}

std::vector<std::pair<int, HttpAnswer>> Transfers::TakeAnswers() {
  std::lock_guard lock(mutex);
  return std::exchange(answers, {});
}

// Leaves the answer in the list. The number must belong to a started order that is neither
// abandoned nor already taken, or the wait does not end.
void Transfers::WaitFor(int number) {
  std::unique_lock lock(mutex);
  answered.wait(lock, [&] {
    return std::any_of(answers.begin(), answers.end(), [&](auto& answer) { return answer.first == number; });
  });
}

void Transfers::Run() {
  std::map<int, std::unique_ptr<Transfer>> transfers;
  while (true) {
    std::unique_lock lock(mutex);
    if (over) return;
    auto newOrders = std::exchange(orders, {});
    auto newlyAbandoned = std::exchange(abandoned, {});
    lock.unlock();
    for (Order& order : newOrders) {
      int number = order.number;
      transfers[number] = std::make_unique<Transfer>(multi, std::move(order));
    }
    // Comes after the new orders, so that a request started and abandoned within one round is
    // dropped before curl performs it.
    for (int number : newlyAbandoned) transfers.erase(number);

    int running, left;
    curl_multi_perform(multi, &running);
    while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
      Transfer* transfer = nullptr;
      curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
      // The result is read before the transfer is erased, because removing its handle makes
      // `message` invalid.
      HttpAnswer answer = transfer->Finish(message->data.result);
      lock.lock();
      answers.emplace_back(transfer->Number(), std::move(answer));
      lock.unlock();
      answered.notify_one();
      transfers.erase(transfer->Number());
    }
    // Sleeps for at most a minute; network activity, curl's own timers and curl_multi_wakeup end
    // it sooner.
    curl_multi_poll(multi, nullptr, 0, 60'000, nullptr);
  }
}
