/*
 * Queues words and hands them out one at a time, oldest first, whenever the shared place in the
 * level calls for the next.
 */
#include "iq/WordIQFeedbackWord.h"

void WordIQFeedbackWord::ShowIQWord(const std::string& word) {
  queuedWords.push_back(word);
  if (auto* place = object->Get<GoldenPearsFeedbackWord>()) place->ShowSoon();
}

void WordIQFeedbackWord::UpdateDisplay() {
  // Needs a queued word: ask WantsToShow first, since front and pop_front are undefined on an
  // empty queue.
  wordText->text = queuedWords.front();
  queuedWords.pop_front();
}

void WordIQFeedbackWord::Describe(Members<WordIQFeedbackWord>& m) {
  m.field("displayGroup", &WordIQFeedbackWord::displayGroup).field("wordText", &WordIQFeedbackWord::wordText);
}
REGISTER(WordIQFeedbackWord, PraiseGuest);
