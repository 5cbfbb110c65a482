#include "social/leagues/AwaitedPrize.h"

#include "engine/storage/Store.h"
#include "engine/values/Strings.h"

// An earlier prize may still wait on one device when another one, which never heard of it, has collected a later one.
// So the last fifty have a mark each.
Synced AwaitedPrize::Mark(int number) const { return Synced(name + " " + std::to_string(number % 50)); }
bool AwaitedPrize::IsPaid(int number) const { return number <= std::max<int>(paidBefore, Mark(number)); }

std::map<int, int> AwaitedPrize::Waiting() const {
  std::map<int, int> waiting;
  Json stored;
  Json::Parse(Store::GetText(waitingKey), stored);
  for (auto& [text, coins] : stored.Members())
    if (int number = 0; Strings::Parse(text, number) && !IsPaid(number)) waiting[number] = coins.AsInt();
  return waiting;
}

int AwaitedPrize::Last() const {
  const std::map<int, int> waiting = Waiting();
  return std::max({int{paid}, Store::GetInt(heardKey), waiting.empty() ? 0 : waiting.rbegin()->first});
}

bool AwaitedPrize::Hear(int number, int coins) const {
  if (number <= Last()) return false;
  Json stored = Json::Object();
  for (auto& [earlier, amount] : Waiting()) stored.Set(std::to_string(earlier), amount);
  stored.Set(std::to_string(number), coins);
  Store::SetText(waitingKey, stored.Write());
  return true;
}

int AwaitedPrize::Amount() const {
  int64_t sum = 0;
  for (auto& [number, coins] : Waiting()) sum += coins;
  return static_cast<int>(std::min<int64_t>(sum, std::numeric_limits<int>::max()));
}

// Each under its own number, as another device may know only some of them.
int AwaitedPrize::Collect(const std::function<void(int coins)>& pay) const {
  const int amount = Amount();
  for (auto& [number, coins] : Waiting()) {
    Mark(number) = number;
    paid.Pay(number, [&] { pay(coins); });
  }
  Store::Delete(waitingKey);
  return amount;
}

void AwaitedPrize::Forget() const { Store::Delete(waitingKey); }

void AwaitedPrize::Begin(int heard, bool hasPaid) const {
  if (hasPaid) {
    paidBefore = heard;
    paid.NotePaid(heard);
  }
  TakeRecord(heard, true);
}

void AwaitedPrize::TakeRecord(int heard, bool onlyMore) const {
  if (!onlyMore) Forget();
  Store::SetInt(heardKey, onlyMore ? std::max(heard, Store::GetInt(heardKey)) : heard);
}
