/*
 * Keeps the list of everything the server can be asked and finds the entry for a request. Each
 * Address cuts its method and path into pieces when it is made and puts a copy of itself on the
 * list. Find cuts a request in the same way and takes the first entry that fits, so where two
 * would fit, the one registered earlier wins.
 */
#include "server/Address.h"

#include "engine/values/Strings.h"

namespace {
std::vector<Address>& All() {
  // Made at the first call, so addresses in other source files can register in whatever order
  // those are initialized.
  static std::vector<Address> all;  // filled while the program's static objects are made
  return all;
}

std::vector<std::string> Pieces(const std::string& method, const std::string& path) {
  auto pieces = Strings::Split(path, "/");
  pieces[0] = method;  // in the place of nothing before the first slash
  return pieces;
}
}  // namespace

Json Refuse(const std::string& reason) { return Json::Object({{"success", false}, {"errors", Json::Array({reason})}}); }

Address::Address(const std::string& methodAndPath, Function answer, For whom) : answer(std::move(answer)), whom(whom) {
  size_t blank = methodAndPath.find(' ');
  // "GET /api/word/definitions/{}" becomes GET, api, word, definitions and {}.
  pieces = Pieces(methodAndPath.substr(0, blank), methodAndPath.substr(blank + 1));
  All().push_back(*this);
}

const Address* Address::Find(const std::string& method, const std::string& path, std::vector<std::string>& parts) {
  auto asked = Pieces(method, path);
  // The result points into the list, so an address registered later could leave it dangling.
  for (const Address& address : All())
    if (address.Fits(asked, parts)) return &address;
  return nullptr;
}

bool Address::Fits(const std::vector<std::string>& asked, std::vector<std::string>& parts) const {
  if (asked.size() != pieces.size()) return false;
  std::vector<std::string> found;
  for (size_t i = 0; i < pieces.size(); i++) {
    // A {} takes any piece but an empty one, which fails the comparison below.
    if (pieces[i] == "{}" && !asked[i].empty())
      found.push_back(asked[i]);
    else if (pieces[i] != asked[i])
      return false;
  }
  parts = std::move(found);
  return true;
}
