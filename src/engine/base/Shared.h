// A record that several holders share and change. Using an empty one raises an error instead of crashing.
#pragma once

#include "engine/base/Object.h"

#include <memory>

template <class T>
class Shared {
public:
    Shared() = default;
    Shared(std::nullptr_t) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Shared(const Shared<U>& other) : record(other.record)
    {
    }

    explicit operator bool() const { return record != nullptr; }
    T* Get() const { return record.get(); }
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!record)
            ThrowUnusable(typeid(T), false);
        return *record;
    }
    bool operator==(const Shared&) const = default;

    // The same record as a derived class; empty when it is none.
    template <class U>
    Shared<U> As() const
    {
        Shared<U> result;
        result.record = std::dynamic_pointer_cast<U>(record);
        return result;
    }

private:
    template <class>
    friend class Shared;
    template <class U, class... Args>
    friend Shared<U> MakeShared(Args&&... args);

    std::shared_ptr<T> record;
};

template <class T, class... Args>
Shared<T> MakeShared(Args&&... args)
{
    Shared<T> result;
    result.record = std::make_shared<T>(std::forward<Args>(args)...);
    return result;
}
