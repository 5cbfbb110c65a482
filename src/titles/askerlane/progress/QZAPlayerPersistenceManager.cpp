/*
 * Holds the progress of the subjects, the choice on offer, the omitted names and the time of the
 * last free life, all in one encrypted JSON object. The constructor lists the subjects and then
 * loads what was stored for them; the setters write the whole object back. Whoever changes a
 * subject through GetSubCatProgress has to call SaveProgress. Saving also withdraws the
 * notification for the free life once that is due or at most a minute away.
 */
#include "titles/askerlane/progress/QZAPlayerPersistenceManager.h"

#include <algorithm>

#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "phone/LocalNotificationsPlugin.h"

namespace {
constexpr const char* askerlanePersistanceKey = "askerlaneCatProgress";
// Beside the subjects, which stand there by their names.
constexpr const char* askerlaneAvailCategoriesKey = "askerlanelAvailCategories";
constexpr const char* lastFreeLifeUsedKey = "lflu";
constexpr const char* lastLevelRerollKey = "llrr";
constexpr const char* currentOmmittedCategoriesKey = "coc";

std::string Write(const std::vector<std::string>& names) { return Json::Array({names.begin(), names.end()}).Write(); }

// The list lies as JSON text inside the JSON object, hence a second parse. Text that doesn't parse
// gives no names.
std::vector<std::string> ReadNames(const Json& text) {
  Json list;
  std::vector<std::string> names;
  if (Json::Parse(text.AsText(), list))
    for (const Json& name : list.Items()) names.push_back(name.ToText());
  return names;
}
}  // namespace

QZAPlayerPersistenceManager::QZAPlayerPersistenceManager(const std::vector<QZADataParser::Category>& categories) {
  // The subjects must be listed before loading, which fills just the entries it finds here. A
  // stored subject that is in no category any more is passed over, and the save at the end of
  // loading drops it.
  for (auto& category : categories)
    for (auto& name : category.subCategories) catProgress.emplace_back(name, QZASubCategoryProgress());
  LoadProgress();
}

void QZAPlayerPersistenceManager::LoadProgress() {
  Json stored;
  Json::Parse(EncryptedStore::GetText(askerlanePersistanceKey), stored);
  for (auto& [name, progress] : catProgress)
    if (stored.Has(name)) progress.Decode(stored[name].AsText());
  availableCategories = ReadNames(stored[askerlaneAvailCategoriesKey]);
  omittedCategories = ReadNames(stored[currentOmmittedCategoriesKey]);
  Strings::Parse(stored[lastLevelRerollKey].ToText(), lastRerollLevel);
  // After the clock was set back it would lie far ahead, and so would the next life.
  if (DateTime::Parse(stored[lastFreeLifeUsedKey].AsText(), lastFreeLifeUsed))
    lastFreeLifeUsed = std::min(lastFreeLifeUsed, ServerHandler::ServerTime());
  SaveProgress();
}

void QZAPlayerPersistenceManager::SaveProgress() {
  Json stored = Json::Object();
  for (auto& [name, progress] : catProgress) stored.Set(name, progress.Encode());
  stored.Set(lastLevelRerollKey, lastRerollLevel);
  stored.Set(currentOmmittedCategoriesKey, Write(omittedCategories));
  stored.Set(askerlaneAvailCategoriesKey, Write(availableCategories));
  stored.Set(lastFreeLifeUsedKey, lastFreeLifeUsed.ToText());
  EncryptedStore::SetText(askerlanePersistanceKey, stored.Write());

  // The player is here and sees it.
  if (ServerHandler::ServerTime().AddSeconds(60) >= FreeLifeAvailableAt())
    LocalNotificationsPlugin::KillNotification(NotificationType::QZA_EXTRA_LIFE);
}

// The pointer leads into catProgress, which is not extended after the constructor, so it stays
// valid as long as the manager lives.
QZASubCategoryProgress* QZAPlayerPersistenceManager::GetSubCatProgress(const std::string& subCategory) {
  for (auto& [name, progress] : catProgress)
    if (name == subCategory) return &progress;
  return nullptr;
}

int QZAPlayerPersistenceManager::GetCrownsCollected() const {
  int crowns = 0;
  for (auto& [name, progress] : catProgress) crowns += progress.crownsCollected;
  return crowns;
}

const QuestionData& QZAPlayerPersistenceManager::GetQuestion(const QZASubCategoryData& subject, int desiredDifficulty) {
  // A subject without an entry gets a blank record that is gone after the call, so nothing is
  // remembered for it.
  QZASubCategoryProgress unknown;
  QZASubCategoryProgress* known = GetSubCatProgress(subject.subCategory);
  auto& seen = (known ? known : &unknown)->seenQuestions;

  // Rather too hard than too easy, and only when all were asked the easiest come again.
  std::vector<int> order;
  for (auto& [difficulty, questions] : subject.questionData) order.push_back(difficulty);
  // False sorts before true, so the difficulties from the desired one upwards come first, nearest
  // first, and then the easier ones. With 0 to 3 on hand and 2 desired the order is 2, 3, 1, 0.
  std::ranges::sort(order, {}, [&](int difficulty) {
    return std::pair(difficulty < desiredDifficulty, std::abs(difficulty - desiredDifficulty));
  });
  // The number seen of a difficulty is also the index of its next question, so the order of the
  // questions in the data matters.
  auto left = [&](int difficulty) { return seen[difficulty] < static_cast<int>(subject.questionData.at(difficulty).size()); };
  auto difficulty = std::ranges::find_if(order, left);
  if (difficulty == order.end()) {
    // This forgets what was seen of the whole subject, not of one difficulty, and so each of them
    // starts again at its first question.
    seen.clear();
    difficulty = std::ranges::min_element(order);
  }
  // After three seen questions this takes index 3 and leaves the count at 4. The reference leads
  // into the subject passed in, which has to outlive it.
  const QuestionData& question = subject.questionData.at(*difficulty)[static_cast<size_t>(seen[*difficulty]++)];
  SaveProgress();
  return question;
}

void QZAPlayerPersistenceManager::SetCurrentAvailableCategories(std::vector<std::string> names) {
  availableCategories = std::move(names);
  SaveProgress();
}

// The names hold for the level they were omitted at. After a level-up they still lie in the store
// but no longer count.
std::vector<std::string> QZAPlayerPersistenceManager::OmittedCategories() const {
  return lastRerollLevel == App::Player().level ? omittedCategories : std::vector<std::string>();
}

void QZAPlayerPersistenceManager::Omit(const std::vector<std::string>& names) {
  // Has to come before lastRerollLevel changes, or names from an earlier level would pass for
  // omitted at this one. Names omitted at level 4 are dropped by the first call at level 5.
  omittedCategories = OmittedCategories();
  omittedCategories.insert(omittedCategories.end(), names.begin(), names.end());
  lastRerollLevel = App::Player().level;
  SaveProgress();
}

DateTime QZAPlayerPersistenceManager::FreeLifeAvailableAt() const {
  return lastFreeLifeUsed + TimeSpan::FromMinutes(App::GetGameSpecificEcon<QZAEcon>().extraLifeCoolDown);
}

bool QZAPlayerPersistenceManager::FreeLifeAvailable() const {
  return ServerHandler::ServerTime() > FreeLifeAvailableAt();
}

void QZAPlayerPersistenceManager::SetFreeLifeUsedAt(DateTime moment) {
  lastFreeLifeUsed = moment;
  SaveProgress();
  // With the first moment as the time used, the life is available at once and nothing is posted.
  if (!FreeLifeAvailable())
    LocalNotificationsPlugin::PostNotification(
        NotificationType::QZA_EXTRA_LIFE, FreeLifeAvailableAt(), "EXTRA LIFE AVAILABLE!",
        {.extraData = Json::Object({{"notification_type", "QZA_EXTRA_LIFE"}})});
}
