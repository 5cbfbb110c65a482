/*
 * Times the work on levels and words: choosing levels one after another, judging words on a board,
 * finding the words that seven letters spell, and reading the data from its files. The benchmarks
 * share one LevelData, except the last, which makes a new one in each round because the reading
 * itself is what it times.
 */
#include "Limit.h"
#include "engine/values/Random.h"
#include "levels/LevelData.h"
#include "play/board/BoardWords.h"

namespace {
LevelData& Data() {
  static LevelData data("game/Quillora/");
  return data;
}

void Build_a_level(benchmark::State& state) {
  // Carries the words of the levels so far into the next choice, so later rounds work with a
  // longer list.
  std::vector<std::string> playedWords;
  int number = 0;
  for (auto _ : state) {
    GameLevel level = Data().Choose(LevelRequest::For(1 + number++ % 5000, "en"), playedWords);
    LevelData::AddPlayedWords(level, playedWords);
  }
  Limit(state, 5);
}
BENCHMARK(Build_a_level)->Unit(benchmark::kMillisecond);

void Judge_a_swiped_word(benchmark::State& state) {
  std::vector<std::string> playedWords;
  // Made before the loop, so that only the judging is timed.
  const BoardWords board(Data().Choose(LevelRequest::For(995, "en"), playedWords), {}, 0);
  for (auto _ : state)
    for (const char* word : {"REST", "SECRET", "PERT", "TRECS"}) benchmark::DoNotOptimize(board.Judge(word));
  // A round judges four words, each of which may take 0.002 ms.
  Limit(state, 4 * 0.002);
}
BENCHMARK(Judge_a_swiped_word)->Unit(benchmark::kMillisecond);

void Find_all_words_of_seven_letters(benchmark::State& state) {
  const WordLists& words = Data().Words("A");
  for (auto _ : state)
    for (const WordsByLength* list : {&words.common, &words.uncommon, &words.rare})
      benchmark::DoNotOptimize(list->Spelled("TRAINED", 2, 7));
  Limit(state, 0.1);
}
BENCHMARK(Find_all_words_of_seven_letters)->Unit(benchmark::kMillisecond);

void Read_levels_and_words(benchmark::State& state) {
  for (auto _ : state) {
    LevelData data("game/Quillora/");
    data.Levels("en", "A");
    data.Words("A");
  }
  Limit(state, 50);
}
BENCHMARK(Read_levels_and_words)->Unit(benchmark::kMillisecond);
}  // namespace
