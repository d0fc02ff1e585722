// Callbacks: member functions of components, bound by pointer, that lapse with their owner.
//   Call<int> onHit;      one, replaceable
//   Signal<int> onDie;    a list
#pragma once

#include <cstring>
#include <memory>
#include <vector>

#include "engine/scene/component.h"

namespace orbitfall {

template <class... A>
class Call {
public:
    Call() = default;

    template <class O, class T>
    Call(O& owner, void (T::*method)(A...)) : owner(owner) {
        Keep(Method<T, void (T::*)(A...)>{&owner, method}, [](Call& self, A... a) {
            auto m = self.Kept<Method<T, void (T::*)(A...)>>();
            (m.object->*m.method)(a...);
        });
    }
    // A listener that does not care what it is told.
    template <class O, class T>
        requires(sizeof...(A) > 0)
    Call(O& owner, void (T::*method)()) : owner(owner) {
        Keep(Method<T, void (T::*)()>{&owner, method}, [](Call& self, A...) {
            auto m = self.Kept<Method<T, void (T::*)()>>();
            (m.object->*m.method)();
        });
    }
    // One value that is known beforehand, such as the number of a tab.
    template <class O, class T, class B>
    Call(O& owner, void (T::*method)(A..., B), std::type_identity_t<B> bound) : owner(owner) {
        struct Bound {
            T* object;
            void (T::*method)(A..., B);
            B value;
        };
        Keep(Bound{&owner, method, bound}, [](Call& self, A... a) {
            auto m = self.Kept<Bound>();
            (m.object->*m.method)(a..., m.value);
        });
    }
    // Anything else; what it shares with others it owns through a shared pointer.
    template <class O, class F>
        requires std::is_invocable_v<F&, A...>
    Call(O& owner, F function) : owner(owner), held(std::make_shared<F>(std::move(function))) {
        run = [](Call& self, A... a) { (*static_cast<F*>(self.held.get()))(a...); };
    }

    // Whether both call the same function of the same owner.
    bool IsSame(const Call& other) const {
        return owner == other.owner && run == other.run && !held && !other.held && !std::memcmp(bytes, other.bytes, sizeof bytes);
    }
    explicit operator bool() const { return run && owner; }
    void operator()(A... a) const {
        if (!*this) return;
        Call copy = *this;  // it may be replaced or cleared meanwhile
        copy.run(copy, a...);
    }

private:
    template <class T, class M>
    struct Method {
        T* object;
        M method;
    };
    template <class D>
    void Keep(const D& data, void (*runner)(Call&, A...)) {
        static_assert(std::is_trivially_copyable_v<D> && sizeof(D) <= sizeof bytes, "Bind one number, Ref or pointer.");
        std::memcpy(bytes, &data, sizeof data);
        run = runner;
    }
    template <class D>
    D Kept() const {
        alignas(D) char copy[sizeof(D)];
        std::memcpy(copy, bytes, sizeof copy);
        return *reinterpret_cast<D*>(copy);
    }

    Ref<Component> owner;
    std::shared_ptr<void> held;
    void (*run)(Call&, A...) = nullptr;
    char bytes[48] = {};
};

template <class... A>
class Signal {
public:
    template <class... C>
    void Add(C&&... call) { calls.emplace_back(std::forward<C>(call)...); }
    template <class... C>
    void AddOnce(C&&... call) {
        const Call<A...> added(std::forward<C>(call)...);
        for (const Call<A...>& known : calls)
            if (known.IsSame(added)) return;
        calls.push_back(added);
    }
    template <class... C>
    void Set(C&&... call) { Clear(), Add(std::forward<C>(call)...); }
    void Clear() {
        calls.clear();
        ++changes;
    }
    bool IsEmpty() const { return calls.empty(); }

    // In the order in which they were added; those added meanwhile are left for the next time.
    void operator()(A... a) {
        const int before = changes;
        for (size_t i = 0, count = calls.size(); i < count && before == changes; ++i) calls[i](a...);
    }

private:
    std::vector<Call<A...>> calls;
    int changes = 0;
};

}  // namespace orbitfall
