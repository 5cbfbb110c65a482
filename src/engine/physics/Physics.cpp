/*
 * Steps a Box2D world along with the objects of the game. Components enter themselves in the lists
 * of the one Physics while they are enabled, and make their Box2D parts only in BeforeStep. A step
 * readies bodies, colliders and joints in this order, moves the world, reads the bodies back and
 * then tells colliders whom they met. Show places the objects between the last two steps.
 * CircleCast asks the same world, so it finds the fixtures as the last step left them or as they
 * were released since.
 */
#include "engine/physics/Physics.h"

#include <box2d/b2_distance.h>
#include <box2d/box2d.h>

#include <algorithm>
#include <array>
#include <numbers>

#include "engine/app/Frame.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"

namespace {
constexpr float degree = std::numbers::pi_v<float> / 180;
// So heavy that thirty others cannot pull it aside.
constexpr float ledMass = 100000;

b2Vec2 To(Vec2 v) { return {v.x, v.y}; }
Vec2 From(b2Vec2 v) { return {v.x, v.y}; }
}  // namespace

class Physics : b2ContactListener {
 public:
  static Physics& Instance() {
    static Physics physics;
    return physics;
  }

  b2World world{{0, -9.81f}};
  std::vector<Body*> bodies;
  std::vector<Collider*> colliders;
  std::vector<Joint*> joints;

  void Step() {
    // Counted even without bodies, since Show measures from here how far the picture is past the
    // last step.
    stepped += Time::delta;  // as the frame counts it
    if (bodies.empty()) return;
    // Bodies come first: colliders fasten their fixtures to the b2Body made here, and joints need
    // both of theirs.
    for (Body* body : bodies) body->BeforeStep();
    for (Collider* collider : colliders) collider->BeforeStep();
    for (Joint* joint : joints) joint->BeforeStep();
    world.Step(Time::delta, 8, 3);
    for (Body* body : bodies) body->AfterStep();
    // Only now may what hears of it change the world.
    for (auto& [one, other] : std::exchange(contacts, {})) {
      if (one && other) one->touched.Run(*other);
      // Asked again, since the first call may have removed either of them.
      if (one && other) other->touched.Run(*one);
    }
  }

  void Show() {
    // A quarter of a fixed step after the last one gives 0.25; the clamp below keeps the picture
    // from running ahead of the last step.
    float part = static_cast<float>((Time::game - stepped) / Time::fixedStep);
    for (Body* body : bodies) body->Show(std::clamp(part, 0.f, 1.f));
  }

 private:
  Physics() { world.SetContactListener(this); }
  void BeginContact(b2Contact* contact) override {
    auto collider = [](b2Fixture* fixture) { return reinterpret_cast<Collider*>(fixture->GetUserData().pointer); };
    contacts.emplace_back(collider(contact->GetFixtureA()), collider(contact->GetFixtureB()));
  }

  std::vector<std::pair<Ref<Collider>, Ref<Collider>>> contacts;
  double stepped = 0;  // game time of the last step
};

static const Frame::Hook physicsStep(Frame::Step::Fixed, [] { Physics::Instance().Step(); });
static const Frame::Hook physicsPicture(Frame::Step::Tweens, [] { Physics::Instance().Show(); });

Body::Stand Body::StandOfObject() const { return {transform().Position().xy(), transform().Rotation()}; }

// Compares with what Show last wrote and not with now, as a drawn object may lie between two
// steps.
bool Body::WasMoved() const {
  Stand stand = StandOfObject();
  return stand.place != shown.place || stand.degrees != shown.degrees;
}

Vec2 Body::Place() const { return body && !WasMoved() ? now.place : StandOfObject().place; }

void Body::Enabled() {
  Physics::Instance().bodies.push_back(this);
  if (body) body->SetEnabled(true);
}

void Body::Disabled() {
  std::erase(Physics::Instance().bodies, this);
  if (body) body->SetEnabled(false);
}

// Box2D destroys a body's fixtures and joints along with it, so colliders and joints must give up
// their pointers first.
void Body::Destroyed() {
  if (!body) return;
  for (Collider* collider : Physics::Instance().colliders)
    if (collider->fixture && collider->fixture->GetBody() == body) collider->Release();
  for (Joint* tie : Physics::Instance().joints)
    if (tie->joint && (tie->joint->GetBodyA() == body || tie->joint->GetBodyB() == body)) tie->Release();
  Physics::Instance().world.DestroyBody(std::exchange(body, nullptr));
}

void Body::BeforeStep() {
  if (!body) {
    b2BodyDef definition;
    definition.type = b2_dynamicBody;
    definition.allowSleep = false;
    body = Physics::Instance().world.CreateBody(&definition);
    // NAN equals nothing, so WasMoved is true just below and the new body is put where the object
    // is.
    shown = {{NAN, NAN}};
  }
  if (WasMoved()) {
    // All three are set alike, so that Show does not glide from the old place to the new one.
    before = now = shown = StandOfObject();
    body->SetTransform(To(now.place), now.degrees * degree);
  }
  // A led body gets the speed that covers the way in one step: 1 unit in 0.02 seconds makes 50.
  // Without a new MoveTo it stands still, since way is cleared each time.
  if (led) velocity = way ? (*way - now.place) / Time::delta : Vec2{};
  way.reset();
  body->SetLinearVelocity(To(velocity));
  body->SetGravityScale(led ? 0 : gravity);
  body->SetLinearDamping(drag);
  body->SetAngularDamping(angularDrag);
  b2MassData weight{led ? ledMass : mass, {0, 0}, led ? ledMass : inertia};
  body->SetMassData(&weight);
}

void Body::AfterStep() {
  before = now;
  now = {From(body->GetPosition()), body->GetAngle() / degree};
  velocity = From(body->GetLinearVelocity());
}

void Body::Show(float part) {
  if (!body || WasMoved()) return;
  transform().SetPosition(Vec3(Lerp(before.place, now.place, part), transform().Position().z));
  // Box2D's angle runs on past 360 degrees instead of wrapping, so this does not turn back the
  // long way round.
  transform().SetRotation(Lerp(before.degrees, now.degrees, part));
  // Read back from the object rather than kept as computed, so that rounding does not look like a
  // move.
  shown = StandOfObject();
}

void Body::Describe(Members<Body>& m) {
  m.field("led", &Body::led)
      .field("gravity", &Body::gravity)
      .field("drag", &Body::drag)
      .field("angularDrag", &Body::angularDrag)
      .field("mass", &Body::mass)
      .field("inertia", &Body::inertia)
      .field("velocity", &Body::velocity);
}
REGISTER(Body, Component);

void Collider::Enabled() { Physics::Instance().colliders.push_back(this); }

void Collider::Disabled() {
  std::erase(Physics::Instance().colliders, this);
  Release();
}

void Collider::Release() {
  // The fixture goes before its own body, which would take it along and leave a dead pointer.
  if (fixture) fixture->GetBody()->DestroyFixture(std::exchange(fixture, nullptr));
  if (own) Physics::Instance().world.DestroyBody(std::exchange(own, nullptr));
}

void Collider::BeforeStep() {
  Body* above = object->GetAbove<Body>();
  b2Body* holder = above ? above->body : own;
  float size = transform().WorldScale().x;
  // A fixture stays on its body and its shape is in world units, so another holder or scale needs
  // a new one. Release also destroys own, which is why holder is set again below.
  if (fixture && (fixture->GetBody() != holder || size != scale)) Release();
  if (above && !holder) return;  // not switched on yet
  b2Vec2 place = To(transform().Position().xy());
  float angle = transform().Rotation() * degree;
  if (!above) {
    if (!own) {
      b2BodyDef definition;  // a static one
      own = Physics::Instance().world.CreateBody(&definition);
    }
    holder = own;
    if (own->GetPosition() != place || own->GetAngle() != angle) own->SetTransform(place, angle);
  }
  if (fixture) return;

  scale = size;
  Rect area = transform().Rectangle();
  // From the object through the world into the holder's coordinates, which takes in the place,
  // turn and scale of the objects between.
  auto inHolder = [&](Vec2 point) { return holder->GetLocalPoint(To(transform().ToWorld(point))); };
  b2CircleShape circle;
  b2PolygonShape box;
  b2FixtureDef definition;
  definition.isSensor = true;
  definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
  if (round) {
    circle.m_p = inHolder(area.Center());
    circle.m_radius = std::min(area.width, area.height) / 2 * scale;
    definition.shape = &circle;
  } else {
    Vec2 least = area.Min(), most = least + area.Size();
    std::array corners{inHolder(least), inHolder({most.x, least.y}), inHolder(most), inHolder({least.x, most.y})};
    box.Set(corners.data(), corners.size());
    definition.shape = &box;
  }
  fixture = holder->CreateFixture(&definition);
}

void Collider::Describe(Members<Collider>& m) { m.field("round", &Collider::round); }
REGISTER(Collider, Component);

// The new joint is made by the next BeforeStep that finds both bodies.
void Joint::Tie(Body* other) {
  Release();
  to = other;
}

void Joint::Enabled() { Physics::Instance().joints.push_back(this); }

void Joint::Disabled() {
  std::erase(Physics::Instance().joints, this);
  Release();
}

void Joint::Release() {
  if (joint) Physics::Instance().world.DestroyJoint(std::exchange(joint, nullptr));
}

void Joint::BeforeStep() {
  Body* own = object->Get<Body>();
  if (!joint && to && to->body && own && own->body) joint = Make(Physics::Instance().world, to->body, own->body);
}

void Hinge::Hang(Body* from, Vec2 at) {
  Tie(from);
  anchor = at;
}

b2Joint* Hinge::Make(b2World& world, b2Body* to, b2Body* own) const {
  b2RevoluteJointDef definition;
  definition.bodyA = to;
  definition.bodyB = own;
  definition.localAnchorA = To(anchor);
  definition.localAnchorB = {0, 0};
  return world.CreateJoint(&definition);
}
REGISTER(Hinge, Component);

void Rope::Tie(Body* other, float length) {
  Joint::Tie(other);
  longest = length;
}

b2Joint* Rope::Make(b2World& world, b2Body* to, b2Body* own) const {
  b2DistanceJointDef definition;
  definition.bodyA = to;
  definition.bodyB = own;
  // The least length and the stiffness keep their default of 0, so the bodies may come nearer
  // freely and only the greatest length holds them.
  definition.length = definition.maxLength = longest;
  return world.CreateJoint(&definition);
}
REGISTER(Rope, Component);

namespace {
struct Near : b2QueryCallback {
  std::vector<b2Fixture*> fixtures;
  bool ReportFixture(b2Fixture* fixture) override {
    fixtures.push_back(fixture);
    return true;
  }
};

// The way from the circle to what it touches already; none where they are apart.
std::optional<b2Vec2> Towards(const b2ShapeCastInput& cast) {
  // The last argument leaves the radii out of the distance, so they are part of the limit below.
  b2DistanceInput pair{cast.proxyA, cast.proxyB, cast.transformA, cast.transformB, false};
  b2SimplexCache cache{};
  b2DistanceOutput nearest;
  b2Distance(&nearest, &cache, &pair);
  // What a cast takes for touching.
  float touching = cast.proxyA.m_radius + cast.proxyB.m_radius - b2_polygonRadius + b2_linearSlop / 2;
  if (nearest.distance > touching) return {};
  return nearest.pointA - nearest.pointB;
}

// 0.05 is the cosine of about 87 degrees, so what lies right beside does not count. A circle whose
// middle is inside a shape gets a way of zero and does not meet it either.
bool LiesAhead(b2Vec2 towards, b2Vec2 way) { return b2Dot(towards, way) > 0.05f * towards.Length() * way.Length(); }
}  // namespace

std::vector<Touch> CircleCast(Vec2 from, float radius, Vec2 way) {
  b2CircleShape circle;
  circle.m_radius = radius;
  b2Vec2 start = To(from), end = To(from + way), reach{radius, radius};
  Near near;
  Physics::Instance().world.QueryAABB(&near, {b2Min(start, end) - reach, b2Max(start, end) + reach});
  std::vector<Touch> touches;
  for (b2Fixture* fixture : near.fixtures) {
    b2ShapeCastInput cast;
    cast.proxyA.Set(fixture->GetShape(), 0);
    cast.proxyB.Set(&circle, 0);
    cast.transformA = fixture->GetBody()->GetTransform();
    cast.transformB.Set(start, 0);
    cast.translationB = To(way);
    b2ShapeCastOutput met{};
    std::optional<b2Vec2> towards = Towards(cast);
    // b2ShapeCast reports no hit for shapes that touch at the start, so those are judged by
    // direction instead and keep the lambda of 0.
    if (towards ? !LiesAhead(*towards, cast.translationB) : !b2ShapeCast(&met, &cast)) continue;
    touches.push_back({reinterpret_cast<Collider*>(fixture->GetUserData().pointer), met.lambda * way.Length()});
  }
  std::ranges::stable_sort(touches, {}, &Touch::way);
  return touches;
}
