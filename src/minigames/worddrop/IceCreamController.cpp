/*
 * Keeps a swinging tower of scoops under a point that the player moves sideways. A caught scoop
 * goes in at the top, between that point and the rest; a tumble takes scoops off the top at a
 * steady pace, and Update drives it. Scoops that are thrown off move to a parent of their own and
 * are destroyed once far below the sky. Init has to run before the rest, as it sizes and hangs the
 * cone.
 */
#include "minigames/worddrop/IceCreamController.h"

#include "engine/motion/Moves.h"
#include "engine/time/Time.h"
#include "minigames/worddrop/WordScoopBehavior.h"

void IceCreamController::Init() {
  tumbling = false;
  myTails.clear();
  tailparent->DestroyChildren();
  fallen->DestroyChildren();
  for (SceneObject* sized : {tailparent.get(), fallen.get(), cone->object})
    sized->transform.SetLocalScale(0.0053f * Unit());
  x = 0;
  catchPoint->transform().SetLocalPosition({0, catchHeight * Unit()});
  cone->transform().SetPosition(catchPoint->transform().Position());
  cone->transform().SetRotation(0);
  Hang(*cone, *catchPoint, distance);
}

void IceCreamController::Move(float share) {
  float width = sky->transform.Size().x;
  x = std::clamp(x + width * share, -width / 2, width / 2);
}

// Heavy, and so hard to turn that eight of them come to rest within two seconds, however large the screen is.
void IceCreamController::Hang(Hinge& below, const Body& from, float under) {
  // Gravity grows with the unit and inertia with its square. The pull on a hinge is gravity times
  // a length, so it grows with the square too, and the swing looks the same at any size.
  float unit = Unit() * sky->transform.WorldScale().x;
  auto* body = below.object->Get<Body>();
  body->gravity = 3 * unit;
  body->angularDrag = 30;
  body->inertia = 2 * unit * unit;
  below.SetEnabled(true);
  below.Hang(const_cast<Body*>(&from), {0, -under * unit});
}

SceneObject* IceCreamController::NewTail(const std::string& word, const std::string& picture) {
  SceneObject* tail = tailPrefab->Instantiate(tailparent.get(), true);
  tail->transform.SetPosition(catchPoint->transform().Position());
  tail->Get<WordScoopBehavior>()->Show(word, picture);
  return tail;
}

void IceCreamController::Refuse(const std::string& word, const std::string& picture) {
  Throw(*NewTail(word, picture)->Get<Hinge>(), 0);
}

void IceCreamController::AddTail(const std::string& word, const std::string& picture) {
  // A tumble still under way is finished at once, so that the new scoop isn't dropped with the old
  // ones.
  EndTumble();
  SceneObject* tail = NewTail(word, picture);
  auto* hinge = tail->Get<Hinge>();
  Hang(*hinge, *catchPoint, 0);
  // One new link is enough, as the scoops further down still hang from one another.
  Hang(myTails.empty() ? *cone : *myTails.front(), *tail->Get<Body>(), distance);
  myTails.insert(myTails.begin(), hinge);
  sprinkles->Emit(12);
  // The plop runs down the tower.
  for (size_t i = 0; i < myTails.size(); i++) {
    SceneObject* look = myTails[i]->object->Find("Look");
    look->transform.SetLocalScale(1);
    PunchScale(look, 0.4f, {.strength = {0.12f, -0.16f}, .vibrato = 6}).Delay(0.045f * static_cast<float>(i));
  }
}

void IceCreamController::DeleteWordScoops() {
  EndTumble();
  tumbling = true;
  // Even an empty cone is dropped for a moment.
  pace = myTails.empty() ? 0.5f : 1.f / static_cast<float>(myTails.size());
  untilNext = myTails.empty() ? pace : 0;
  if (myTails.empty()) cone->SetEnabled(false);
}

void IceCreamController::LetGo() {
  Hinge& top = *myTails.front();
  myTails.erase(myTails.begin());
  // The side goes by how many are left, so they fly left and right in turn.
  Throw(top, myTails.size() % 2 ? 1 : -1);
  if (!myTails.empty()) Hang(*myTails.front(), *catchPoint, 0);
}

void IceCreamController::Throw(Hinge& tail, float side) {
  Hang(tail, *catchPoint, 0);  // what hangs falls as heavily
  tail.SetEnabled(false);
  tail.object->Get<Body>()->velocity =
      Vec2{2.2f * side, side == 0 ? 7.f : 4.f} * Unit() * sky->transform.WorldScale().x;
  tail.object->SetParent(fallen.get());
}

void IceCreamController::EndTumble() {
  // The flag is cleared first, and without a tumble nothing happens, so any caller may ask.
  if (!std::exchange(tumbling, false)) return;
  while (!myTails.empty()) LetGo();
  Hang(*cone, *catchPoint, distance);
}

void IceCreamController::Halt(bool on) {
  halted = on;
  for (Body* body : sky->GetAllBelow<Body>()) body->SetEnabled(!on);
}

void IceCreamController::Update() {
  if (halted) return;
  catchPoint->MoveTo(sky->transform.ToWorld({x, catchHeight * Unit()}));
  for (SceneObject* scoop : fallen->Children())
    if (sky->transform.ToLocal(scoop->transform.Position().xy()).y < -height * Unit()) scoop->Destroy();
  if (!tumbling || (untilNext -= Time::delta) > 0) return;
  // Adding the pace, rather than setting it, keeps what the frame ran over. Four scoops go 0.25
  // seconds apart, the first at once.
  untilNext += pace;
  if (!myTails.empty()) LetGo();
  if (myTails.empty()) EndTumble();
}

void IceCreamController::Describe(Members<IceCreamController>& m) {
  using I = IceCreamController;
  m.field("sky", &I::sky)
      .field("tailparent", &I::tailparent)
      .field("tailPrefab", &I::tailPrefab)
      .field("fallen", &I::fallen)
      .field("catchPoint", &I::catchPoint)
      .field("cone", &I::cone)
      .field("catchArea", &I::catchArea)
      .field("sprinkles", &I::sprinkles);
}
REGISTER(IceCreamController, Component);
