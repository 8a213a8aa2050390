// What others may hold while it can disappear: objects with a handle, and Ref<T>, the safe way to hold one.
#pragma once

#include <cstddef>
#include <cstdint>
#include <stdexcept>
#include <typeinfo>
#include <type_traits>

// Names one life of an object. It is copied freely, also by worker threads, and knows when that life is over.
class Handle {
public:
    bool IsAlive() const { return generations[index] == generation; }
    bool operator==(const Handle&) const = default;

private:
    friend class Object;

    // One count for each object that can live at a time; the pages are only touched as they are needed.
    static constexpr uint32_t MAX_OBJECTS = 1 << 22;
    static uint32_t generations[MAX_OBJECTS];

    uint32_t index = 0;   // 0 is never given out, so an empty handle is never alive
    uint32_t generation = 0;
};

class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    Handle GetHandle() const { return handle; }

protected:
    // From here on every Ref to this object tests false and every callback that it owns is skipped.
    void EndLife();

private:
    Handle handle;
};

// Raised where an empty reference, a missing key or a bad index is used; requests and routines catch it.
struct ReferenceError : std::logic_error {
    using std::logic_error::logic_error;
};
[[noreturn]] void ThrowUnusable(const std::type_info& type, bool wasSet);

// A handle to an object that somebody else owns. It tests false once the object is destroyed, and throws when used
// then. "Never set" and "destroyed" are two questions: IsSet() and operator bool.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object(object), handle(object ? object->GetHandle() : Handle()) {}

    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Ref(const Ref<U>& other) : object(other.object), handle(other.handle)
    {
    }

    explicit operator bool() const { return handle.IsAlive(); }
    bool IsSet() const { return object != nullptr; }

    T* Get() const { return handle.IsAlive() ? object : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!handle.IsAlive())
            ThrowUnusable(typeid(T), IsSet());
        return *object;
    }

    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(std::nullptr_t) const { return !handle.IsAlive(); }

    Handle GetHandle() const { return handle; }

private:
    template <class>
    friend class Ref;

    T* object = nullptr;
    Handle handle;
};
