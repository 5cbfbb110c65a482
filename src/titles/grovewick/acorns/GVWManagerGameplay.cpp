#include "titles/grovewick/acorns/GVWManagerGameplay.h"

#include <numeric>

#include "engine/storage/Stored.h"
#include "offers/WGSubscriptionManager.h"
#include "play/MainController.h"
#include "play/PlayingLevel.h"
#include "play/extrawords/ExtraWord.h"
#include "play/pears/GoldenPearsManager.h"
#include "play/pears/GoldenPearsStatView.h"
#include "play/pears/WordStreak.h"
#include "titles/grovewick/chest/GVWWordChestManager.h"

namespace Grovewick {
namespace {
constexpr const char* paidLettersKey = "pp_gvw_ltr_rs";
// Of the usual level and of a daily one.
constexpr Stored<int> keptStreak[]{Stored<int>{"gvw_streak"}, Stored<int>{"gvw_streak_dc"}};
constexpr Stored<int> keptTicket[]{Stored<int>{"gvw_ticket"}, Stored<int>{"gvw_ticket_dc"}};

int TicketFactor() { return std::max(0, static_cast<int>(WGSubscriptionManager::GetPointMultiplier() - 1)); }

std::string NameOf(GameplayMode mode) {
  switch (mode) {
    case GameplayMode::DailyChallenges:
      return "DailyChallenges";
    case GameplayMode::MissedDailyChallenges:
      return "MissedDailyChallenges";
    case GameplayMode::CategoryPacks:
      return "CategoryPacks";
    default:
      return "NormalProgression";
  }
}
}  // namespace

AcornFactors GVWManagerGameplay::Factors() {
  const MainController* level = MainController::Instance();
  if (level && level->IsComplete()) return {keptStreak[LevelScene::isDaily], keptTicket[LevelScene::isDaily]};
  return {WordStreak::CurrentStreak(), TicketFactor()};
}

void GVWManagerGameplay::KeepFactors(int streak) {
  keptStreak[LevelScene::isDaily] = streak;
  keptTicket[LevelScene::isDaily] = TicketFactor();
}

void GVWManagerGameplay::Start() {
  WordRegion* board = WordRegion::Instance();
  if (!board) return;
  board->onLevelLoaded.Add(this, &GVWManagerGameplay::OnLevelLoaded);
  board->onValidWordSubmitted.Add(this, &GVWManagerGameplay::OnValidWord);
  board->onHintedUsed.Add(this, &GVWManagerGameplay::OnHintUsed);
  board->onHintUsedAtLocation.Add(this, &GVWManagerGameplay::OnHintUsed);
  board->onLevelComplete.Add(this, &GVWManagerGameplay::OnLevelComplete);
  if (auto* counter = Objects::First<GoldenPearsStatView>()) counterIcon = counter->Icon();
  if (ExtraWord* extraWords = ExtraWord::Instance()) extraWordIcon = extraWords->object;
}

GVWManagerGameplay::PaidLetters GVWManagerGameplay::LoadPaid() {
  Json stored;
  PaidLetters letters;
  if (Json::Parse(Store::GetText(paidLettersKey), stored)) Field<PaidLetters>::Read(stored, letters, {});
  return letters;
}

void GVWManagerGameplay::SavePaid() const {
  if (paid.empty())
    Store::Delete(paidLettersKey);
  else
    Store::SetText(paidLettersKey, Field<PaidLetters>::Write(paid).Write());
}

// A level that was left goes on with its paid letters; another one begins without any.
void GVWManagerGameplay::OnLevelLoaded(GameLevel& level) {
  mode = NameOf(PlayingLevel::CurrentGameplayMode());
  paid = LoadPaid();
  auto& known = paid[mode];
  std::map<std::string, Positions> words;
  for (const std::string* list : {&level.answers, &level.extraWords})
    for (const std::string& word : Strings::Split(*list, "|"))
      if (!word.empty()) words[WordRegion::ScrubStar(word)];
  const bool same = std::ranges::all_of(words, [&](auto& word) { return known.contains(word.first); });
  if (!same) known = std::move(words);
}

GVWManagerGameplay::Positions GVWManagerGameplay::Pay(const std::string& word, const Positions& letters) {
  Positions &known = paid[mode][word], fresh;
  for (int letter : letters)
    if (!std::ranges::count(known, letter)) fresh.push_back(letter);
  known.insert(known.end(), fresh.begin(), fresh.end());
  return fresh;
}

// Letters, acorns and the word chest are saved together.
void GVWManagerGameplay::Earn(int acorns) {
  SavePaid();
  GVWPlayer::Instance().StarsLevelBalance() += acorns;
  App::Player().SaveState();
}

void GVWManagerGameplay::OnValidWord(std::string word, bool isExtra) {
  if (isExtra) {
    Earn(1);
    if (extraWordIcon) FlyFrom(*extraWordIcon);
    return;
  }
  LineWord* line = WordRegion::Instance()->FindLine(word);
  Positions all(word.size());
  std::iota(all.begin(), all.end(), 0);
  if (line) all.resize(line->cells.size(), 0);
  const Positions fresh = Pay(word, all);
  GVWWordChestManager::IncrementWord();
  Earn(static_cast<int>(fresh.size()));
  if (line && !fresh.empty()) Fly(line, fresh);
}

void GVWManagerGameplay::OnHintUsed() {
  int acorns = 0;
  for (auto& line : WordRegion::Instance()->GetLines()) {
    Positions shown;
    for (size_t i = 0; i < line->cells.size(); i++)
      if (line->cells[i]->isShown) shown.push_back(static_cast<int>(i));
    const Positions fresh = Pay(line->answer, shown);
    acorns += static_cast<int>(fresh.size());
    if (!fresh.empty()) Fly(line, fresh);
  }
  if (acorns > 0) Earn(acorns);
}

void GVWManagerGameplay::OnLevelComplete(GameLevel& level) {
  GVWPlayer& player = GVWPlayer::Instance();
  const int base = std::exchange(player.StarsLevelBalance(), 0);
  const auto [streak, ticket] = Factors();
  lastCompleted = {base, streak, ticket, base * (std::max(streak, 1) + ticket)};
  // A daily level notes it with the award.
  level.highestWordStreak = std::max(level.highestWordStreak, lastCompleted.streak);
  GoldenPearsManager::AwardPear(lastCompleted.total, "Level Complete",
                                {.ignoreSubscriptionBonus = true, .skipTrack = true});
  level.goldenPearsStreaks += lastCompleted.total;
  int& largest = player.Properties().lifetimeLargestStreak;
  largest = std::max(largest, lastCompleted.streak);
  paid.erase(mode);
  SavePaid();
  player.SaveState();
}

Routine GVWManagerGameplay::Fly(Ref<LineWord> line, Positions letters) {
  for (int letter : letters) {
    if (!line || letter >= static_cast<int>(line->cells.size())) co_return;
    FlyFrom(*line->cells[static_cast<size_t>(letter)]->object);
    co_await Seconds{0.1f};
  }
}

void GVWManagerGameplay::FlyFrom(const SceneObject& place) {
  if (!flight || !counterIcon) return;
  flight->transform().SetPosition(place.transform.Position());
  flight->PlayParticles(counterIcon->transform.Position(), 1);
}

void GVWManagerGameplay::Describe(Members<GVWManagerGameplay>& m) { m.field("flight", &GVWManagerGameplay::flight); }
REGISTER(GVWManagerGameplay, Component);
}  // namespace Grovewick
