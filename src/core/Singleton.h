// Holders of single objects. Singleton<T> keeps a plain object that is made on demand and forgotten on request, such as
// what one screen hands to the next. SingletonComponent<T> is a component that publishes itself when it wakes.
#pragma once

#include "engine/scene/Component.h"

#include <set>

// How to forget each plain one that was ever made: the next test begins without them.
struct Singletons {
    static void DeleteAll()
    {
        for (auto deleteOne : deletions)
            deleteOne();
    }
    static inline std::set<void (*)()> deletions;
};

template <class T>
class Singleton {
public:
    static Shared<T> Instance() { return instance; }
    static Shared<T> CreateInstance()
    {
        if (!instance) {
            instance = MakeShared<T>();
            Singletons::deletions.insert(&Singleton::DeleteInstance);
        }
        return instance;
    }
    static void DeleteInstance() { instance = nullptr; }

private:
    static inline Shared<T> instance;
};

template <class T>
class SingletonComponent : public Component {
public:
    static Ref<T> Instance() { return instance; }
    static bool IsInstanceEmpty() { return !instance; }

protected:
    virtual void OnAwake() {}

    void Wake() final
    {
        if (!instance)
            instance = static_cast<T*>(this);
        OnAwake();
    }
    void OnDestroy() override { instance = nullptr; }   // also when it held another one

private:
    static inline Ref<T> instance;
};

namespace Quendo {

// The framework's holder, which gives its object a name.
template <class T>
class Singleton {
public:
    static Shared<Singleton> CreateInstance(const std::string& name)
    {
        if (!instance) {
            instance = MakeShared<Singleton>();
            instance->Name = name;
        }
        return instance;
    }
    static Shared<Singleton> GetInstance() { return instance; }
    static void Destroy() { instance = nullptr; }

    std::string Name;
    T value;

private:
    static inline Shared<Singleton> instance;
};

}
