#include "tests/engine/interface/InterfaceFixture.h"
#include "ui/lists/PanePageDisplay.h"
#include "ui/lists/UIListViewController.h"

namespace {
class PagesTest : public InterfaceFixture {
 protected:
  void SetUp() override {
    InterfaceFixture::SetUp();
    display = Make(R"({"PanePageDisplay": {
        "dotGrid": "dots", "buttonLeft": "left", "buttonRight": "right", "pageNumbering": "number", "pages": ["0", "1", "2"],
        "hideControls": true},
      "children": [{"name": "dots"}, {"name": "left", "Button": {}}, {"name": "right", "Button": {}},
                   {"name": "number", "Text": {}}, {"name": "0"}, {"name": "1"}, {"name": "2"}]})")
                  ->Get<PanePageDisplay>();
    display->pageIndexChanged = {[this](int index) { told += std::to_string(index); }};
  }
  SceneObject* At(const char* name) { return display->object->Find(name); }
  bool CanClick(const char* name) { return At(name)->Get<Button>()->IsInteractable(); }

  PanePageDisplay* display = nullptr;
  std::string told;
};

TEST_F(PagesTest, ShowOnePageAtATime) {
  auto& dots = At("dots")->Children();
  ASSERT_EQ(dots.size(), 3u);
  EXPECT_FALSE(dots[0]->Get<Button>()->IsInteractable());
  EXPECT_FALSE(CanClick("left"));
  for (int i = 0; i < 3; i++) At("right")->Get<Button>()->Click();
  EXPECT_FALSE(CanClick("right"));
  EXPECT_TRUE(At("2")->IsActive());
  EXPECT_FALSE(At("0")->IsActive());
  dots[1]->Get<Button>()->Click();
  display->SetToPage(-5);
  display->SetToPage(99);
  display->SetToPage(2);
  display->SetToPage(2, true);
  EXPECT_EQ(told, "121022");

  display->Load({At("0")});
  EXPECT_FALSE(dots[0]->IsActive());
  EXPECT_FALSE(At("left")->IsActive());
  display->Load({});
  EXPECT_EQ(display->CurrentPageIndex(), -1);
}

TEST_F(PagesTest, ManyPagesHaveNumbers) {
  display->SetNumPages(12);
  display->SetToPage(0, true);
  EXPECT_EQ(*At("number")->Get<Text>()->text, "01/12");
  display->SetToPage(20);
  EXPECT_EQ(*At("number")->Get<Text>()->text, "12/12");
  EXPECT_FALSE(At("dots")->IsActive());
  EXPECT_EQ(told, "011");
}

class Rows : public UIListViewController {
 public:
  void Show(int count) {
    currTotal = count;
    UpdateMembersGrid();
  }
  size_t Count() const { return memberGridItems.size(); }
  std::string told;

 private:
  void Created() override {
    onToggleLoadingUI = {[this](bool loading) { told += loading ? "<" : ">"; }};
    onFinishedUIUpdate = {[this] { told += "made"; }};
    onFinishedUISetup = {[this] { told += "filled"; }};
  }
  SceneObject* GetMemberItemPrefab() override { return Templates::FromJson(Json::Object({}), "Row"); }
  void SetupGridItem(int) override { told += "."; }
};
REGISTER(Rows, UIListViewController);

class ListTest : public InterfaceFixture {};

TEST_F(ListTest, RowsAreMadeOneAFrame) {
  Rows* rows = Make(R"({"Rows": {"gridRoot": "."}})")->Get<Rows>();
  rows->Show(5);
  Frames(2);
  EXPECT_EQ(rows->Count(), 3u);
  rows->Show(5);  // while they are under way
  Frames(9);
  EXPECT_EQ(std::exchange(rows->told, ""), "<.....made>");
  rows->Show(3);
  Frames(9);
  EXPECT_EQ(std::exchange(rows->told, ""), "<.....filled>");
  rows->Show(9);
  rows->object->SetActive(false);
  Frames(9);
  EXPECT_EQ(rows->told, "<......>");
  rows->Show(9);
  EXPECT_EQ(rows->Count(), 6u);
}
}  // namespace
