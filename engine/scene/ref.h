// Handles: every stored pointer to a node or component is one, and reads as none once the thing is gone.
//   Ref<T>   anything that may go
//   Own<T>   a piece of the same template, which the template must set
//   Live<T>  somebody else's pooled object: none as soon as it went back to the pool
#pragma once

#include <cassert>
#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <vector>

namespace orbitfall {

class Thing {
public:
    Thing();
    virtual ~Thing();
    Thing(const Thing&) = delete;
    Thing& operator=(const Thing&) = delete;

protected:
    void Vanish();  // from now on every handle to it reads as none
    void Return();  // from now on every Live handle to it reads as none

private:
    template <class T, bool>
    friend class Handle;
    struct Slot {
        uint32_t life = 1;  // changes when the thing goes
        uint32_t use = 0;   // changes when it returns to the pool
    };
    static Slot none;  // what an empty handle looks at: its life 0 never matches
    static Slot* slots;
    uint32_t slot;  // 0 once it has gone
};

template <class T, bool UntilReturned>
class Handle {
public:
    Handle() = default;
    Handle(std::nullptr_t) {}
    Handle(T& thing) : Handle(&thing) {}
    Handle(T* thing) : thing(thing) {
        if (!thing) return;
        const Thing* base;
        if constexpr (std::is_base_of_v<Thing, T>) base = thing;
        else base = dynamic_cast<const Thing*>(thing);
        if (!base || !base->slot) return;
        slot = base->slot;
        life = Thing::slots[slot].life;
        use = Thing::slots[slot].use;
    }
    template <class U, bool B>
        requires std::is_convertible_v<U*, T*>
    Handle(const Handle<U, B>& other) : Handle(static_cast<T*>(other.Get())) {}

    T* Get() const {
        const Thing::Slot& now = Thing::slots[slot];
        return now.life == life && (!UntilReturned || now.use == use) ? thing : nullptr;
    }
    T* operator->() const {
        assert(Get() && "the thing is gone");
        return Get();
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Get(); }
    bool operator==(const Handle& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }

private:
    T* thing = nullptr;
    uint32_t slot = 0, life = 0, use = 0;
};

template <class T>
using Ref = Handle<T, false>;
template <class T>
using Live = Handle<T, true>;

// Lists the Own handles made while it lives, so that a test can tell which ones a template forgot.
class OwnWatch {
public:
    OwnWatch();
    ~OwnWatch();
    struct Entry {
        const void* place;
        bool (*isSet)(const void*);
    };
    std::vector<Entry> entries;
    static OwnWatch* current;
    static void Enter(const void* place, bool (*isSet)(const void*));
    static void Leave(const void* place);
};

template <class T>
class Own : public Ref<T> {
public:
    Own() { Watch(); }
    Own(const Own& other) : Ref<T>(other) { Watch(); }
    Own(T& thing) : Ref<T>(thing) { Watch(); }
    ~Own() {
        if (OwnWatch::current) OwnWatch::Leave(this);
    }
    Own& operator=(const Own&) = default;
    Own& operator=(T& thing) { return *this = Ref<T>(thing); }
    Own& operator=(const Ref<T>& other) {
        Ref<T>::operator=(other);
        return *this;
    }

private:
    void Watch() {
        if (OwnWatch::current) OwnWatch::Enter(this, [](const void* place) { return bool(*static_cast<const Own*>(place)); });
    }
};

}  // namespace orbitfall
