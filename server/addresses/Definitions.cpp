/*
 * Looks up the word of the path in the dictionary and answers with its kind and meaning, or with a
 * refusal if there is no entry.
 */
#include "server/Address.h"
#include "server/words/Dictionary.h"

namespace {
// "lookup" is the word as asked: the game waits for just that.
const Address define(
    "GET /api/word/definitions/{}",
    [](Call& call) -> Answer {
      auto entry = Dictionary::Find(call.parts[0]);
      // Must come before the answer, which reads the entry's fields.
      if (!entry) return Refuse("the dictionary lacks this word");
      return Json::Object({{"success", true},
                           {"definition", Json::Object({{"lookup", call.parts[0]},
                                                        {"word", entry->word},
                                                        {"lexical_category", entry->kind},
                                                        {"definition", entry->meaning}})}});
    },
    Address::For::Anyone);
}  // namespace
