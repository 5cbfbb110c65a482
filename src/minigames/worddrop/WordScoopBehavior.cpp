/*
 * Fills a scoop with its word and picture: a falling one gets a random picture and its fall time,
 * a caught one is shown with what it is given.
 */
#include "minigames/worddrop/WordScoopBehavior.h"

#include "engine/values/Random.h"

void WordScoopBehavior::SetScoop(DroppedWord newWord, float secondsToFall) {
  word = std::move(newWord);
  fallTime = secondsToFall;
  Show(word.word, "minigames/catch/scoop" + std::to_string(Random::Shared().Range(0, flavours)));
}

void WordScoopBehavior::Show(const std::string& text, const std::string& picture) {
  myText->text = text;
  sr->picture = picture;
}

void WordScoopBehavior::Describe(Members<WordScoopBehavior>& m) {
  m.field("myText", &WordScoopBehavior::myText).field("sr", &WordScoopBehavior::sr);
}
REGISTER(WordScoopBehavior, Component);
