/*
 * Checks in each update whether the store can save, and tells the player once per spell of
 * trouble. Update adds up how long the trouble has lasted and, after more than a second, has Tell
 * open a popup with the text for its cause. When the trouble ends, both the time and the flag are
 * reset, so a new spell is told again.
 */
#include "core/scenes/SceneDictator.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/storage/Store.h"
#include "engine/time/Time.h"
#include "ui/Localization.h"
#include "ui/windows/WGMessagePopup.h"

// Says so, and why, as soon as nothing can be saved any more: whoever plays on must know what is at stake.
class UnsavedNotice : public MonoSingleton<UnsavedNotice> {
  void Update() override {
    Store::Trouble trouble = Store::WhyUnsaved();
    lasted = trouble == Store::Trouble::None ? 0 : lasted + Time::delta;
    if (lasted == 0) told = false;
    bool isDue = lasted > 1 && !told;  // a moment's trouble passes by itself
    // If Show returns false, told stays false and the next update tries again; the Bootstrap scene
    // is waited out in the same way.
    if (isDue && SceneDictator::GetActiveSceneType() != SceneType::Bootstrap) told = Tell(trouble);
  }

  static bool Tell(Store::Trouble trouble) {
    // A cause without an entry would make at() throw. None needs no entry, as Update doesn't call
    // Tell for it.
    static const std::map<Store::Trouble, Phrase> reasons = {
        {Store::Trouble::NoRoom,
         Phrase{"unsaved_no_room",
                "There is no room left on this device, so your progress can't be saved.\n\nPlease make some room."}},
        {Store::Trouble::NoRight,
         Phrase{"unsaved_no_right",
                "The game isn't allowed to write to its folder, so your progress can't be saved."}},
        {Store::Trouble::Other,
         Phrase{"unsaved_other", "This device's storage isn't working, so your progress can't be saved."}}};
    return WGMessagePopup::Show({.title = Localization::Localize("not_saved_upper", "NOT SAVED"),
                                 .text = reasons.at(trouble).Localized(),
                                 .answers = {{Localization::Localize("ok_upper", "OK")}}},
                                true);
  }

  float lasted = 0;
  bool told = false;
};
REGISTER(UnsavedNotice, Component);
