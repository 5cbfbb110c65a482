/*
 * Shows two outer words and has the player spell the one between them. Start loads the word
 * triples and fills a random set with their places; each new puzzle rolls a place, labels the two
 * words and hands the answer to the spelling screen, which this class extends.
 */
#include "core/RandomSet.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"
#include "minigames/spelling/SpellingScreen.h"

struct WordChainLevel {
  std::string word1, answer, word2;
};

// Word chain: between two words hangs the one that joins both, as in RAIN BOW TIE.
class WordChainManager : public SpellingScreen {
 public:
  static void Describe(Members<WordChainManager>& m) {
    m.field("word1", &WordChainManager::word1)
        .field("word2", &WordChainManager::word2)
        .field("upperChain", &WordChainManager::upperChain)
        .field("ring", &WordChainManager::ring)
        .field("lowerChain", &WordChainManager::lowerChain);
  }

 private:
  void Start() override {
    SpellingScreen::Start();
    // A row with fewer than three words is left out, so the places count the levels kept, not the
    // rows.
    for (const Json& row : Resources::Json("minigames/WordChain/word_data").Items())
      if (row.Count() >= 3)
        allLevels.push_back(
            {Strings::Upper(row[0].ToText()), Strings::Upper(row[1].ToText()), Strings::Upper(row[2].ToText())});
    randomSet.AddIntRange(0, static_cast<int>(allLevels.size()) - 1);
  }

  std::unique_ptr<SpelledWord> NewPuzzle(int level) override {
    // A set that has run out is filled again before the roll, so the puzzles never end.
    if (randomSet.Count() == 0) randomSet.Reset();
    const WordChainLevel& next = allLevels[randomSet.Roll()];
    word1->text = next.word1;
    word2->text = next.word2;
    // Cheer punches the scale of both chains, so each puzzle puts them back to full size.
    for (SceneObject* chain : {upperChain.get(), lowerChain.get()}) chain->transform.SetLocalScale({1, 1, 1});
    // The ring grows with the answer: five letters make it 5 * 130 + 50 = 700 wide.
    ring->transform.SetSize({static_cast<float>(next.answer.size()) * 130 + 50, 176});
    return std::make_unique<SpelledWord>(next.answer, SpelledWord::TraySize(level));
  }

  // The word clicks in, and the chain draws taut.
  void Cheer() override {
    for (SceneObject* chain : {upperChain.get(), lowerChain.get()})
      PunchScale(chain, 0.4f, {.strength = {-0.06f, 0.1f, 0}, .vibrato = 4, .elasticity = 0.5f});
  }

  TrackerPurchasePoints HintPoint() const override { return TrackerPurchasePoints::MG_WordChain_Hint_OOC; }

  std::vector<WordChainLevel> allLevels;
  RandomSet randomSet;  // places in that list
  Ref<Text> word1, word2;
  Ref<SceneObject> upperChain, lowerChain, ring;
};
REGISTER(WordChainManager, SpellingScreen);
