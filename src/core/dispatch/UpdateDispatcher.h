// Calls plain objects once a frame without each being a component, and runs routines for code that has no component of
// its own. Once the application quits, every call is ignored.
#pragma once

#include "engine/app/Application.h"
#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/scene/Component.h"

class IUpdatable : public Object {
public:
    virtual void FastUpdate() = 0;
};

class FastCoroutine;

class UpdateDispatcher final : public Component, public ApplicationListener {
public:
    // Adding an item twice is an error. Removing one moves the last item to its place before the next frame.
    static void AddItem(IUpdatable* item);
    static void RemoveItem(IUpdatable* item);

    // A fast routine advances by exactly one step a frame, whatever it waits for.
    static Shared<FastCoroutine> StartFastCoroutine(Routine routine);

    static Routine StartCoroutine(Routine routine);
    static void StopCoroutine(const Routine& routine);

private:
    static Ref<UpdateDispatcher> Running();
    void Update() override;
    void OnApplicationQuit() override { isQuit = true; }
    void OnDestroy() override;
    void CloseGaps();

    static inline Ref<UpdateDispatcher> instance;
    static inline bool isQuit = false;

    List<Ref<IUpdatable>> list;
    Dictionary<uintptr_t, int> indexList;   // where each item stands
    bool dirty = false;
};

class FastCoroutine final : public IUpdatable {
public:
    static Shared<FastCoroutine> Dispatch(Routine routine, Action<> onFinish = nullptr);
    void FastUpdate() override;
    void Stop();

private:
    friend class UpdateDispatcher;

    Routine routine;
    Action<> onFinish;
    Shared<FastCoroutine> self;   // it lives as long as it runs
};
