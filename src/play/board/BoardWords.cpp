#include "play/board/BoardWords.h"

#include <algorithm>

#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "ui/CUtils.h"

namespace {
bool IsNone(const std::string& word) { return word == "n/a" || word == "N/A"; }

bool Has(const std::vector<std::string>& words, const std::string& word) {
  return std::find(words.begin(), words.end(), word) != words.end();
}
}  // namespace

BoardWords::BoardWords(const GameLevel& level, std::vector<std::string> chosen, int needed)
    : extra(CUtils::BuildListFromString<std::string>(level.extraWords, '|')), required(std::move(chosen)) {
  auto isRow = [&](const std::string& word) {
    return std::any_of(rows.begin(), rows.end(), [&](const Row& row) { return row.answer == word; });
  };
  for (const std::string& word : CUtils::BuildListFromString<std::string>(level.answers, '|')) {
    bool starred = word.starts_with('*');
    rows.push_back({Strings::Upper(word.substr(starred)), starred});
  }

  auto candidates = CUtils::BuildListFromString<std::string>(level.availExtraReq, '|');
  // Whatever the draw brings, the accepted words are the same: a level opened again must get the same rows.
  for (const std::string& word : candidates)
    if (!Has(extra, word)) extra.push_back(word);
  if (required.empty()) {
    for (; needed > 0 && !candidates.empty(); needed--) {
      auto drawn = candidates.begin() + Random::Shared().Range(0, static_cast<int>(candidates.size()));
      required.push_back(*drawn);
      candidates.erase(drawn);
    }
  }

  for (const std::string& word : required) {
    if (IsNone(word) || !Has(extra, word) || isRow(word)) continue;
    rows.push_back({word, true});
    std::erase(extra, word);
  }
  std::stable_sort(rows.begin(), rows.end(), [](const Row& a, const Row& b) {
    return a.answer.size() != b.answer.size() ? a.answer.size() < b.answer.size() : a.answer < b.answer;
  });
}

BoardWords::Verdict BoardWords::Judge(const std::string& word) const {
  if (std::any_of(rows.begin(), rows.end(), [&](const Row& row) { return row.answer == word; })) return Verdict::Answer;
  return Has(extra, word) ? Verdict::Extra : Verdict::Wrong;
}

int BoardWords::RequiredCount() const {
  return static_cast<int>(required.size() - std::count_if(required.begin(), required.end(), IsNone));
}
