#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "player/Player.h"
#include "ui/windows/DuePopup.h"

static const DuePopup story(PopupTurn::StoryMode, "WGStoryModePopup", [] {
  const MetaGameBehavior& title = App::Title();
  return title.StoryModeSupported() &&
         GameEcon::IsEnabledAndLevelMet(title.PlayerLevel(), App::GetGameEcon().storyPopupLevel) &&
         App::Player().Properties().storyModeVote == "None";
});
