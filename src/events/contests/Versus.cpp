/*
 * Shows a contest between two sides that collect crowns. The crowns of both together decide which
 * prize tier is reached, while their proportion moves the bar and the scales. VersusEvent works
 * out both from the sides' present counts. The entry in the list of events is filled when it is
 * loaded, whereas the window's component reads the event anew each second until it is completed.
 */
#include "events/contests/Versus.h"

#include "core/MetricSystem.h"
#include "core/resources/PrefabsFromFolder.h"
#include "engine/motion/Tween.h"
#include "engine/values/Strings.h"
#include "events/WordGameEventsController.h"
#include "events/ui/EventPages.h"
#include "social/accounts/SocialPicture.h"

namespace {
// The place needs children named Face and Crowns, as neither is tested.
void Show(SceneObject& place, const VersusEvent::Side& side) {
  Image* face = place.Find("Face")->Get<Image>();
  face->picture = side.picture;
  // Comes after the side's own picture, which it is meant to cover.
  SocialPicture::LayOver(*face, side.socialId);
  place.Find("Crowns")->Get<Text>()->text = MetricSystem::Abbreviate(side.crowns);
}

void ShowShare(Image& bar, float share) {
  bar.amount = share;
  // The cut is anchored at the same fraction as the filled part, so it stays on the border between
  // the sides.
  bar.object->Find("Cut")->transform.SetAnchor({share, 0.5f});
}
}  // namespace

float VersusEvent::GetProgress() const {
  int mine = Mine().crowns, both = mine + Theirs().crowns;
  // Without any crowns the sides are even, which also avoids dividing by 0. The limits leave the
  // weaker side visible: 30 against 10 gives 0.75, but 1 against 99 gives 0.1 and not 0.01. So
  // compare crowns, not this value, for exact results.
  return both ? std::clamp(Share(mine, both), 0.1f, 0.9f) : 0.5f;
}

std::vector<EventPrize> VersusEvent::GetPrizes() const {
  const auto tiers = GetTiers();
  // Finds the first tier above the common sum, so the one before it is the highest reached. With
  // tiers at 100 and 300, a sum of 100 finds 300 and gives the prizes of 100; a sum of 99 finds
  // the first tier and gives none. The tiers must be in rising order, as ReadTiers leaves them.
  auto next = std::ranges::upper_bound(tiers, Mine().crowns + Theirs().crowns, {}, &Tier::crowns);
  if (next == tiers.begin()) return {};
  std::vector<EventPrize> prizes = std::prev(next)->prizes;
  // More crowns can only help while a higher tier is left and the event runs.
  for (EventPrize& prize : prizes) prize.canGrow = next != tiers.end() && !IsOver();
  return prizes;
}

// The keys of the coin table are the crowns needed, and they alone make the tiers: pears under a
// key that coins lacks are ignored.
std::vector<VersusEvent::Tier> VersusEvent::ReadTiers(const Json& coins, const Json& pears) {
  std::vector<Tier> tiers;
  for (auto& [key, amount] : coins.Members()) {
    Tier tier;
    // A key that is not a number is skipped, and the others still count.
    if (!Strings::Parse(key, tier.crowns)) continue;
    for (auto [kind, table] : {std::pair{EventPrize::Kind::Coins, &coins}, {EventPrize::Kind::GoldenCurrency, &pears}})
      if (int won = Value(*table, key, 0)) tier.prizes.push_back({kind, won});
    tiers.push_back(std::move(tier));
  }
  // GetPrizes searches by number, and keys ordered as text would put "1000" before "200".
  std::ranges::sort(tiers, {}, &Tier::crowns);
  return tiers;
}

// Both sides in the list of events, with a bar between them.
class EventListItemContentVersus : public Component {
 public:
  void Setup(const VersusEvent& event) {
    Show(*mine, event.Mine());
    Show(*theirs, event.Theirs());
    ShowShare(*share, event.GetProgress());
  }

  static void Describe(Members<EventListItemContentVersus>& m) {
    using E = EventListItemContentVersus;
    m.field("mine", &E::mine).field("theirs", &E::theirs).field("share", &E::share);
  }

 private:
  Ref<SceneObject> mine, theirs;
  Ref<Image> share;
};
REGISTER(EventListItemContentVersus, Component);

void VersusEvent::LoadEventListItemContent(PrefabsFromFolder& loader) {
  if (auto* content = loader.LoadStrictlyTypeNamedPrefab<EventListItemContentVersus>()) content->Setup(*this);
}

// Puts both sides on a pair of scales, which leans to the one that is ahead, and tells what more crowns would bring.
// Stands beside the EventPages of the window.
class Versus : public Component {
 public:
  static void Describe(Members<Versus>& m) {
    m.field("beam", &Versus::beam)
        .field("mine", &Versus::mine)
        .field("theirs", &Versus::theirs)
        .field("share", &Versus::share)
        .field("card", &Versus::card)
        .field("pool", &Versus::pool)
        .field("infoPanel", &Versus::infoPanel)
        .field("tier", &Versus::tier)
        .handler("ToggleInfo", &Versus::ToggleInfo);
  }

 private:
  void Enabled() override {
    auto* events = WordGameEventsController::Instance();
    // The event is found by the class name of the window this stands in. Any other kind of event,
    // or none, gives null, and then Start and Follow do nothing.
    event = dynamic_cast<VersusEvent*>(events ? events->FindByWindow(object->Get<MRFWindow>()->Class().name) : nullptr);
    // Puts the beam where its last tween was heading, 0 at first. Follow moves it only when the
    // aim changes, so a tween cut off halfway would otherwise leave it askew.
    SetLean(aim);
    Follow();
  }

  void Start() override {
    // Relies on Enabled having looked up the event.
    if (!event) return;
    for (const VersusEvent::Tier& each : event->GetTiers()) {
      // A tier that needs no crowns is reached from the start and gets no row.
      if (each.crowns <= 0) continue;
      SceneObject* row = tier->Instantiate(tier->Parent(), true);
      row->Find("Crowns")->Get<Text>()->text = MetricSystem::Abbreviate(each.crowns);
      row->GetBelow<EventOffer>(true)->Show(each.prizes);
    }
  }

  Routine Follow() {
    for (; event && !event->EventCompleted(); co_await Seconds{1}) {
      VersusEvent::Side left = event->Mine(), right = event->Theirs();
      // A tie counts as won by the player's side, so once it is decided exactly one pan gets the
      // rays.
      bool isDecided = event->IsRewardReadyToCollect(), isAhead = left.crowns >= right.crowns;
      Weigh(*mine, left, isDecided && isAhead);
      Weigh(*theirs, right, isDecided && !isAhead);
      float part = event->GetProgress();
      ShowShare(*share, part);
      // A share of 0.55 leans by 4.5 degrees; 0.75 would give 22.5 and is held at 10. Comparing
      // with the aim keeps the tween from starting over each second while nothing changes.
      if (float end = std::clamp((part - 0.5f) * 90, -10.f, 10.f); end != aim) {
        aim = end;
        // Starts from the present lean, so a new aim during a tween causes no jump. BackOut swings
        // a little past the aim before it settles.
        Tween::To(
            this, lean, [this](float degrees) { SetLean(degrees); }, aim, 0.9f)
            .Ease(Ease::BackOut);
      }
      object->Get<EventPages>()->Refresh();
      bool isEmpty = event->GetPrizes().empty();
      pool->SetActive(!isEmpty);
      // Without prizes the pool is hidden, and the card shrinks to match.
      card->transform.SetSize({card->transform.Size().x, isEmpty ? 400.f : 500.f});
    }
  }

  // Besides what Show needs, the pan must have children named Rays and Name.
  static void Weigh(SceneObject& pan, const VersusEvent::Side& side, bool hasWon) {
    Show(pan, side);
    pan.Find("Rays")->SetActive(hasWon);
    pan.Find("Name")->Get<Text>()->text = Strings::Cut(side.name, 0, 24);  // others choose theirs
  }

  // The pans hang from the ends of the beam.
  void SetLean(float degrees) {
    lean = degrees;
    beam->transform.SetLocalRotation(degrees);
    constexpr float reach = 292;
    float angle = degrees * std::numbers::pi_v<float> / 180;
    // At 0 degrees the pans are at -292 and 292 on the x axis. At 10 degrees the end is about
    // (287.6, 50.7), and mine takes the opposite point. The pans are only moved here, not turned
    // with the beam.
    Vec2 end = Vec2(std::cos(angle), std::sin(angle)) * reach;
    mine->transform.SetAnchoredPosition(Vec2() - end);
    theirs->transform.SetAnchoredPosition(end);
  }

  void ToggleInfo() { infoPanel->SetActive(!infoPanel->IsActive()); }

  Ref<VersusEvent> event;
  Ref<SceneObject> beam, mine, theirs, card, pool, infoPanel, tier;
  Ref<Image> share;
  // What the beam shows now, and where the last tween leads; they differ while it runs.
  float lean = 0, aim = 0;
};
REGISTER(Versus, Component);
