#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/objects/Fields.h"

// One member of a class as its table declares it: readable and writable without knowing the class.
class Member {
 public:
  std::string name;
  std::type_index type;  // of the value
  bool computed = false;
  std::string storeKey;  // empty: not kept in the device store
  bool highPriority = false;
  std::string serverKey;  // empty: not part of the user record
  struct DebugValue {
    std::string label;  // empty: not for developers
    double least = 0, most = 0;
  } debugValue;

  Member(std::string name, std::type_index type) : name(std::move(name)), type(type) {}

  void Read(void* owner, const Json& value, const Links& links = {}) const { access->Read(At(owner), value, links); }
  Json Write(const void* owner) const { return access->Write(At(owner)); }
  std::any Get(const void* owner) const { return access->Get(At(owner)); }
  void Set(void* owner, const std::any& value) const { access->Set(At(owner), value); }
  void Copy(const void* from, void* to) const { access->Copy(At(from), At(to)); }
  void Relink(void* owner, const Copies& copies) const { access->Relink(At(owner), copies); }

  struct Access {
    virtual ~Access() = default;
    virtual void Read(void* owner, const Json& value, const Links& links) const = 0;
    virtual Json Write(const void* owner) const = 0;
    virtual std::any Get(const void* owner) const = 0;
    virtual void Set(void* owner, const std::any& value) const = 0;
    virtual void Copy(const void* from, void* to) const = 0;
    virtual void Relink(void* owner, const Copies& copies) const = 0;
  };
  std::shared_ptr<const Access> access;
  ptrdiff_t offset = 0;  // of the declaring class inside the owner

 private:
  void* At(void* owner) const { return static_cast<char*>(owner) + offset; }
  const void* At(const void* owner) const { return static_cast<const char*>(owner) + offset; }
};

// An operation that notifications, messages, buttons and delayed calls reach by its name.
struct Handler {
  std::string name;
  std::function<void(void* owner, const std::any& argument)> call;
  ptrdiff_t offset = 0;
};

// What is known of a class at run time: its name, base, members (inherited ones first, computed ones last) and
// handlers.
class ClassInfo {
 public:
  std::string name;
  std::type_index type;
  const ClassInfo* base = nullptr;
  std::vector<Member> members;
  std::vector<Handler> handlers;
  std::function<Component*()> create;  // empty for abstract classes and plain records

  explicit ClassInfo(std::type_index type) : type(type) {}

  // "MinigamePopup" also finds "Minigames::MinigamePopup". None for a name that no class bears.
  static const ClassInfo* Find(std::string_view name);
  static const ClassInfo* Find(std::type_index type);

  bool Is(std::string_view className) const;  // that class or one derived from it
  const Member* FindMember(std::string_view name) const;
  const Handler* FindHandler(std::string_view name) const;  // the most derived one

  // Fills the members named by `values`; a name without a member is logged.
  void Read(void* owner, const Json& values, const Links& links = {}) const;
  Json Write(const void* owner) const;
};

template <class T>
concept Described = requires {
  &T::Describe;
};

namespace ClassDetail {
template <class T>
const ClassInfo& Of();
}

// A plain record with a table of its own.
template <Described T>
struct Field<T> {
  static void Read(const Json& value, T& field, const Links& links) { ClassDetail::Of<T>().Read(&field, value, links); }
  static Json Write(const T& field) { return ClassDetail::Of<T>().Write(&field); }
  static void Relink(T& field, const Copies& copies) {
    for (const Member& member : ClassDetail::Of<T>().members) member.Relink(&field, copies);
  }
};

// Collects a class's table: static void Describe(Members<Type>& m) { m.field("title", &Type::title); }
template <class Owner>
class Members {
 public:
  explicit Members(ClassInfo& info) : info(info) {}

  template <class C, class T>
  Members& field(std::string name, T C::*pointer) {
    struct FieldAccess : Member::Access {
      T C::*pointer;
      T& Of(void* owner) const { return static_cast<Owner*>(owner)->*pointer; }
      const T& Of(const void* owner) const { return static_cast<const Owner*>(owner)->*pointer; }
      void Read(void* owner, const Json& value, const Links& links) const override {
        Field<T>::Read(value, Of(owner), links);
      }
      Json Write(const void* owner) const override { return Field<T>::Write(Of(owner)); }
      std::any Get(const void* owner) const override { return Of(owner); }
      void Set(void* owner, const std::any& value) const override { Of(owner) = std::any_cast<const T&>(value); }
      void Copy(const void* from, void* to) const override { Of(to) = Of(from); }
      void Relink(void* owner, const Copies& copies) const override { Field<T>::Relink(Of(owner), copies); }
    };
    auto access = std::make_shared<FieldAccess>();
    access->pointer = pointer;
    return Add(Member(std::move(name), typeid(T)), std::move(access));
  }

  // A value behind a getter and a setter.
  template <class C, class D, class T, class U>
  Members& computed(std::string name, T (C::*get)() const, void (D::*set)(U)) {
    using Value = std::remove_cvref_t<T>;
    struct ComputedAccess : Member::Access {
      T (C::*get)() const;
      void (D::*set)(U);
      Value Of(const void* owner) const { return (static_cast<const Owner*>(owner)->*get)(); }
      void Put(void* owner, Value value) const {
        if (set) (static_cast<Owner*>(owner)->*set)(std::move(value));
      }
      void Read(void* owner, const Json& json, const Links& links) const override {
        Value value = Of(owner);
        Field<Value>::Read(json, value, links);
        Put(owner, std::move(value));
      }
      Json Write(const void* owner) const override { return Field<Value>::Write(Of(owner)); }
      std::any Get(const void* owner) const override { return Of(owner); }
      void Set(void* owner, const std::any& value) const override { Put(owner, std::any_cast<Value>(value)); }
      void Copy(const void* from, void* to) const override { Put(to, Of(from)); }
      void Relink(void* owner, const Copies& copies) const override {
        Value value = Of(owner);
        Field<Value>::Relink(value, copies);
        Put(owner, std::move(value));
      }
    };
    auto access = std::make_shared<ComputedAccess>();
    access->get = get;
    access->set = set;
    Member member(std::move(name), typeid(Value));
    member.computed = true;
    return Add(std::move(member), std::move(access));
  }

  // One that can only be read.
  template <class C, class T>
  Members& computed(std::string name, T (C::*get)() const) {
    return computed(std::move(name), get, static_cast<void (C::*)(T)>(nullptr));
  }

  // Where the member just declared is kept in the device store, and in the server's user record.
  Members& saved(std::string key, bool highPriority = false) {
    info.members.back().storeKey = std::move(key);
    info.members.back().highPriority = highPriority;
    return *this;
  }
  Members& server(std::string key) {
    info.members.back().serverKey = std::move(key);
    return *this;
  }

  // Developers may look at the member just declared and change it, numbers within this range.
  Members& debug(std::string label, double least = 0, double most = 1e9) {
    info.members.back().debugValue = {std::move(label), least, most};
    return *this;
  }

  // The operation takes nothing or one argument. An argument that comes as text from a template is converted.
  template <class C, class Result, class... Taken>
  Members& handler(std::string name, Result (C::*operation)(Taken...)) {
    static_assert(sizeof...(Taken) <= 1, "an operation reached by name takes nothing or one argument");
    info.handlers.push_back({std::move(name), [operation](void* owner, const std::any& argument) {
                               Owner* object = static_cast<Owner*>(owner);
                               if constexpr (sizeof...(Taken) == 0)
                                 (object->*operation)();
                               else
                                 (object->*operation)(Argument<std::remove_cvref_t<Taken>...>(argument));
                             }});
    return *this;
  }

 private:
  template <class T>
  static T Argument(const std::any& argument) {
    if (const T* exact = std::any_cast<T>(&argument)) return *exact;
    T value{};
    if constexpr (requires(const Json& json) { Field<T>::Read(json, value, Links{}); })
      if (const Json* json = std::any_cast<Json>(&argument)) Field<T>::Read(*json, value, {});
    return value;
  }

  Members& Add(Member member, std::shared_ptr<const Member::Access> access) {
    member.access = std::move(access);
    info.members.push_back(std::move(member));
    return *this;
  }
  ClassInfo& info;
};

namespace ClassDetail {
struct Entry {
  std::string name;
  std::type_index type;
  std::type_index base;
  ptrdiff_t baseOffset;
  void (*describe)(ClassInfo&);
  Component* (*create)();
};
bool Register(Entry entry);

template <class T>
void Describe(ClassInfo& info) {
  if constexpr (Described<T>) {
    Members<T> members(info);
    // A class without a table of its own inherits the function, which then does not take its Members.
    if constexpr (requires { T::Describe(members); }) T::Describe(members);
  }
}

template <class T, class Base = void>
bool Register(std::string name) {
  Entry entry{std::move(name), typeid(T), typeid(Base), 0, Describe<T>, nullptr};
  if constexpr (!std::is_void_v<Base>) {
    auto* somewhere = reinterpret_cast<T*>(0x10000);
    entry.baseOffset = reinterpret_cast<char*>(static_cast<Base*>(somewhere)) - reinterpret_cast<char*>(somewhere);
  }
  if constexpr (std::derived_from<T, Component> && !std::is_abstract_v<T>)
    entry.create = []() -> Component* { return new T; };
  return Register(std::move(entry));
}

// Small records are known from their first use on and need no registration.
template <class T>
const ClassInfo& Of() {
  static const ClassInfo& info = [&]() -> const ClassInfo& {
    if (!ClassInfo::Find(typeid(T))) Register<T>(typeid(T).name());
    return *ClassInfo::Find(typeid(T));
  }();
  return info;
}
}  // namespace ClassDetail

// The last line of a class's source file: REGISTER(WGMysteryGiftPopup, WGWindow), with the nearest base that is itself
// registered; records without a base name only themselves.
#define REGISTER_JOIN(a, b) a##b
#define REGISTER_AT(number, Type, ...)                                   \
  [[maybe_unused]] static const bool REGISTER_JOIN(registered, number) = \
      ClassDetail::Register<Type __VA_OPT__(, ) __VA_ARGS__>(#Type)
#define REGISTER(...) REGISTER_AT(__COUNTER__, __VA_ARGS__)
