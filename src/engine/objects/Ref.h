#pragma once

#include <concepts>
#include <stdexcept>
#include <string_view>
#include <utility>

// What a Ref can point to: a scene object or a component. Main thread only.
class Tracked {
 public:
  Tracked() = default;
  Tracked(const Tracked&) = delete;
  Tracked& operator=(const Tracked&) = delete;
  virtual ~Tracked() { Forget(); }

 protected:
  // From here on every Ref to this object reads as empty.
  void Forget() {
    if (!life) return;
    life->alive = false;
    Release(life);
    life = nullptr;
  }

 private:
  template <class T>
  friend class Ref;
  struct Life {
    int holders = 1;
    bool alive = true;
  };
  static void Release(Life* life) {
    if (life && --life->holders == 0) delete life;
  }
  [[noreturn, gnu::cold]] static void Miss(std::string_view function) {  // "… [T = Button]"
    std::string_view type = function.substr(function.rfind("T = ") + 4);
    throw std::logic_error("there is no " + std::string(type.substr(0, type.size() - 1)) + " where one is needed");
  }
  Life* Share() const {
    if (!life) life = new Life;
    life->holders++;
    return life;
  }
  mutable Life* life = nullptr;
};

// The way to hold somebody else's object: it reads as none once that object has gone.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : target(target), life(target ? static_cast<const Tracked*>(target)->Share() : nullptr) {}
  Ref(const Ref& other) : target(other.target), life(other.life) {
    if (life) life->holders++;
  }
  Ref(Ref&& other) noexcept : target(std::exchange(other.target, nullptr)), life(std::exchange(other.life, nullptr)) {}
  template <class U>
  requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.get())) {}
  ~Ref() { Tracked::Release(life); }

  Ref& operator=(Ref other) noexcept {
    std::swap(target, other.target);
    std::swap(life, other.life);
    return *this;
  }

  T* get() const { return life && life->alive ? target : nullptr; }
  // Throws where there is none, which ends the present step or callback but not the game.
  T* operator->() const { return &**this; }
  T& operator*() const {
    T* present = get();
    if (!present) [[unlikely]]
      Tracked::Miss(__PRETTY_FUNCTION__);
    return *present;
  }
  explicit operator bool() const { return get() != nullptr; }
  bool operator==(const Ref& other) const { return get() == other.get(); }
  bool operator==(const T* other) const { return get() == other; }

  // True for a Ref that once pointed at something which has gone since; a never-filled one is not.
  bool Gone() const { return life && !life->alive; }

 private:
  T* target = nullptr;
  Tracked::Life* life = nullptr;
};
