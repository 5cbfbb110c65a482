#include "engine/physics/Physics.h"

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
  std::vector<Hinge*> hinges;

  void Step() {
    stepped += Time::fixedStep;  // as the frame counts it
    if (bodies.empty()) return;
    for (Body* body : bodies) body->BeforeStep();
    for (Collider* collider : colliders) collider->BeforeStep();
    for (Hinge* hinge : hinges) hinge->BeforeStep();
    world.Step(Time::fixedStep, 8, 3);
    for (Body* body : bodies) body->AfterStep();
    // Only now may what hears of it change the world.
    for (auto& [one, other] : std::exchange(contacts, {})) {
      if (one && other) one->touched.Run(*other);
      if (one && other) other->touched.Run(*one);
    }
  }

  void Show() {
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

void Body::Destroyed() {
  if (!body) return;
  for (Collider* collider : Physics::Instance().colliders)
    if (collider->fixture && collider->fixture->GetBody() == body) collider->Release();
  for (Hinge* hinge : Physics::Instance().hinges)
    if (hinge->joint && (hinge->joint->GetBodyA() == body || hinge->joint->GetBodyB() == body)) hinge->Release();
  Physics::Instance().world.DestroyBody(std::exchange(body, nullptr));
}

void Body::BeforeStep() {
  if (!body) {
    b2BodyDef definition;
    definition.type = b2_dynamicBody;
    definition.allowSleep = false;
    body = Physics::Instance().world.CreateBody(&definition);
    shown = {{NAN, NAN}};
  }
  if (WasMoved()) {
    before = now = shown = StandOfObject();
    body->SetTransform(To(now.place), now.degrees * degree);
  }
  if (led) velocity = way ? (*way - now.place) / Time::fixedStep : Vec2{};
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
  transform().SetRotation(Lerp(before.degrees, now.degrees, part));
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
  if (fixture) fixture->GetBody()->DestroyFixture(std::exchange(fixture, nullptr));
  if (own) Physics::Instance().world.DestroyBody(std::exchange(own, nullptr));
}

void Collider::BeforeStep() {
  Body* above = object->GetAbove<Body>();
  b2Body* holder = above ? above->body : own;
  float size = transform().WorldScale().x;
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

void Hinge::Hang(Body* from, Vec2 at) {
  Release();
  to = from;
  anchor = at;
}

void Hinge::Enabled() { Physics::Instance().hinges.push_back(this); }

void Hinge::Disabled() {
  std::erase(Physics::Instance().hinges, this);
  Release();
}

void Hinge::Release() {
  if (joint) Physics::Instance().world.DestroyJoint(std::exchange(joint, nullptr));
}

void Hinge::BeforeStep() {
  Body* hanging = object->Get<Body>();
  if (joint || !to || !to->body || !hanging || !hanging->body) return;
  b2RevoluteJointDef definition;
  definition.bodyA = to->body;
  definition.bodyB = hanging->body;
  definition.localAnchorA = To(anchor);
  definition.localAnchorB = {0, 0};
  joint = Physics::Instance().world.CreateJoint(&definition);
}
REGISTER(Hinge, Component);
