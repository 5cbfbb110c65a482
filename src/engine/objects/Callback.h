#pragma once

#include <concepts>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

#include "engine/log/Guard.h"
#include "engine/objects/Ref.h"

// An operation of somebody's object. Two callbacks made from the same object and member function are equal, so that a
// freshly made one removes an old one. Once the object has gone, calling does nothing.
template <class... Args>
class Callback {
 public:
  Callback() = default;

  template <class T, class C, class... Taken>
  requires std::derived_from<T, Tracked> && std::derived_from<T, C> Callback(T* target, void (C::*operation)(Taken...))
      : target(target), body(std::make_shared<Body>()) {
    static_assert(sizeof(operation) <= sizeof(body->identity));
    std::memcpy(body->identity, &operation, sizeof(operation));
    body->call = [operation](Tracked* tracked, Args... args) {
      T* object = static_cast<T*>(tracked);
      // A member may take nothing although the caller has something to give.
      if constexpr (sizeof...(Taken) == 0)
        (object->*operation)();
      else
        (object->*operation)(args...);
    };
  }

  // A lambda that may run as long as its owner lives. It equals only its own copies.
  template <class F>
  requires std::invocable<F&, Args...> Callback(Tracked* owner, F call)
      : target(owner), body(std::make_shared<Body>()) {
    body->call = [call = std::move(call)](Tracked*, Args... args) mutable { call(args...); };
  }

  // The same for a call that is told its target, so that On can turn it towards another.
  struct ByTarget {};
  template <class F>
  Callback(Tracked* target, ByTarget, F call) : target(target), body(std::make_shared<Body>()) {
    body->call = std::move(call);
  }

  // Without an owner it always runs.
  template <class F>
  requires std::invocable<F&, Args...> &&(!std::same_as<std::remove_cvref_t<F>, Callback>)Callback(F call)
      : Callback(nullptr, std::move(call)) {
    body->free = true;
  }

  // The same operation of another object of that class.
  Callback On(Tracked* other) const {
    Callback copy = *this;
    copy.target = other;
    return copy;
  }
  Tracked* Target() const { return target.get(); }

  explicit operator bool() const { return body && (body->free || target); }
  void operator()(Args... args) const {
    if (!*this) return;
    auto held = body;  // the call may replace this callback
    held->call(target.get(), args...);
  }
  bool operator==(const Callback& other) const {
    if (body == other.body) return true;
    if (!body || !other.body || target != other.target) return false;
    static constexpr char none[sizeof(Body::identity)] = {};
    return std::memcmp(body->identity, none, sizeof none) != 0 &&
           std::memcmp(body->identity, other.body->identity, sizeof none) == 0;
  }

 private:
  struct Body {
    std::function<void(Tracked*, Args...)> call;
    char identity[16] = {};
    bool free = false;
  };
  Ref<Tracked> target;
  std::shared_ptr<Body> body;
};

using Action = Callback<>;

// Runs its callbacks in the order added. While it runs, a removed callback is not called any more and a new one waits
// for the next run.
template <class... Args>
class CallbackList {
 public:
  CallbackList() = default;
  // A copy is a list of its own: what is removed there stays here.
  CallbackList(const CallbackList& other) { *this = other; }
  CallbackList& operator=(const CallbackList& other) {
    auto callbacks = other.entries;
    Clear();
    for (auto& entry : callbacks) Add(entry->callback);
    return *this;
  }

  void Add(Callback<Args...> callback) {
    Forget();
    entries.push_back(std::make_shared<Entry>(std::move(callback)));
  }
  template <class T, class Operation>
  void Add(T* target, Operation operation) {
    Add(Callback<Args...>(target, operation));
  }

  // The first equal one.
  void Remove(const Callback<Args...>& callback) {
    for (size_t i = 0; i < entries.size(); i++) {
      if (!(entries[i]->callback == callback)) continue;
      entries[i]->removed = true;
      entries.erase(entries.begin() + i);
      return;
    }
  }
  template <class T, class Operation>
  void Remove(T* target, Operation operation) {
    Remove(Callback<Args...>(target, operation));
  }

  void Clear() {
    for (auto& entry : entries) entry->removed = true;
    entries.clear();
  }
  void Replace(Callback<Args...> callback) {
    Clear();
    Add(std::move(callback));
  }
  // Puts each callback in the place of what `change` makes of it.
  template <class F>
  void Change(F change) {
    for (auto& entry : entries) entry->callback = change(entry->callback);
  }
  bool Empty() const { return entries.empty(); }
  size_t Count() const { return entries.size(); }

  void Run(Args... args) {
    Forget();
    auto present = entries;
    for (auto& entry : present)
      if (!entry->removed) Guard([&] { entry->callback(args...); });
  }

 private:
  struct Entry {
    explicit Entry(Callback<Args...> callback) : callback(std::move(callback)) {}
    Callback<Args...> callback;
    bool removed = false;
  };
  // Those whose targets have gone. Each new scene adds its own to lists that may never run.
  void Forget() {
    std::erase_if(entries, [](auto& entry) { return !entry->callback; });
  }

  std::vector<std::shared_ptr<Entry>> entries;
};
