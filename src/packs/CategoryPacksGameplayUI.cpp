#include "core/themes/UIThemes.h"
#include "engine/interface/layouts/Layout.h"
#include "engine/values/Format.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"

// In a level of a pack: tells which one it is, and colours the row of the pack's word, which is the one to look for.
class CategoryPacksGameplayUI : public Component {
  void Start() override {
    if (!CategoryPacksManager::IsPlaying()) return;
    const CategoryPackInfo& pack = *CategoryPackInfo::Find(CategoryPacksManager::CurrentPackId());
    // Longer than the number of a usual level.
    SceneObject* name = MainController::Instance()->LevelNameGroup();
    name->GetOrAdd<LayoutElement>()->width = 500;
    name->Get<Text>()->largest = name->Get<Text>()->size;
    MainController::Instance()->SetLevelName(
        FormatText("{0} - {1}/{2}", pack.FullTitle(), CategoryPacksManager::GetPackProgress() + 1,
                   CategoryPacksManager::GetPackSize()),
        true);
    WordRegion::Instance()->onLevelLoaded.Add(this, &CategoryPacksGameplayUI::OnLevelLoaded);
  }

  void OnLevelLoaded() {
    auto& rows = WordRegion::Instance()->GetLines();
    std::string word = WordRegion::Instance()->GetLevel()->MainWord();
    auto row = std::ranges::find(rows, word, [](auto& line) { return WordRegion::ScrubStar(line->answer); });
    const CategoryPackInfo* pack = CategoryPackInfo::Find(CategoryPacksManager::CurrentPackId());
    if (row == rows.end() || !pack) return;
    for (auto& cell : (*row)->cells) {
      SceneObject* tile = UITheme::CategoryLetterCell()->Instantiate(cell->object);
      tile->SetSiblingIndex(0);  // behind the letter
      tile->Get<Image>()->color = pack->color;
    }
  }
};
REGISTER(CategoryPacksGameplayUI, Component);
