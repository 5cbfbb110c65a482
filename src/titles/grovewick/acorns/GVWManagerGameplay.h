#pragma once

#include "core/singletons/MonoSingleton.h"
#include "economy/counters/CurrencyParticles.h"
#include "play/board/WordRegion.h"

namespace Grovewick {
// What multiplies the acorns of a level.
struct AcornFactors {
  int streak, ticket;
};

// What a finished level has brought.
struct AcornsEarned {
  int base, streak, otherMultipliers, total;
};

// Acorns in a level: one for each letter of an answer once it can be seen, and one for an extra word. They wait in the
// level's balance; its end multiplies and pays them.
class GVWManagerGameplay : public MonoSingleton<GVWManagerGameplay> {
 public:
  static constexpr const char* acornLevelBalanceUpdated = "OnAcornLevelBalanceUpdated";  // counters follow it

  static inline AcornsEarned lastCompleted{};
  // From the last answer on they stay as it left them: a call, a full chest or a new start takes nothing away.
  static AcornFactors Factors();
  static void KeepFactors(int streak);  // after each answer

  static void Describe(Members<GVWManagerGameplay>& m);

 private:
  using Positions = std::vector<int>;
  // By the way to play, then by word: the letters that have been paid.
  using PaidLetters = std::map<std::string, std::map<std::string, Positions>>;

  void Start() override;
  void OnLevelLoaded(GameLevel& level);
  void OnValidWord(std::string word, bool isExtra);
  void OnHintUsed();
  void OnLevelComplete(GameLevel& level);

  static PaidLetters LoadPaid();
  void SavePaid() const;
  Positions Pay(const std::string& word, const Positions& letters);
  void Earn(int acorns);
  Routine Fly(Ref<LineWord> line, Positions letters);
  void FlyFrom(const SceneObject& place);

  PaidLetters paid;
  std::string mode;
  Ref<SceneObject> counterIcon, extraWordIcon;
  Ref<CurrencyParticles> flight;
};
}  // namespace Grovewick
