/*
 * Keeps a list of items and calls each live one once a frame. Removing an item only empties its
 * place, so positions hold while Update walks the list; CloseGaps fills the gaps at the start of
 * the next Update. A FastCoroutine is such an item: it steps its routine and takes itself out at
 * the end.
 */
#include "core/dispatch/UpdateDispatcher.h"

#include "engine/scene/World.h"

static uintptr_t PlaceOf(const IUpdatable* item) { return reinterpret_cast<uintptr_t>(item); }

Ref<UpdateDispatcher> UpdateDispatcher::Running()
{
    if (!instance && !isQuit) {
        auto object = SceneObject::Create("UpdateDispatcher");
        object->SurviveSceneLoads();
        instance = object->AddComponent<UpdateDispatcher>();
    }
    return isQuit ? nullptr : instance;
}

void UpdateDispatcher::AddItem(IUpdatable* item)
{
    if (auto running = Running()) {
        // The index comes first: an item added twice raises its error here, before the list has
        // changed.
        running->indexList.Add(PlaceOf(item), running->list.Count());
        running->list.Add(item);
    }
}

// Makes none: those who leave may do so while everything ends.
void UpdateDispatcher::RemoveItem(IUpdatable* item)
{
    Ref<UpdateDispatcher> running = instance;
    if (!running || !running->indexList.ContainsKey(PlaceOf(item)))
        return;
    running->list[running->indexList[PlaceOf(item)]] = nullptr;
    running->indexList.Remove(PlaceOf(item));
    running->dirty = true;
}

Shared<FastCoroutine> UpdateDispatcher::StartFastCoroutine(Routine routine)
{
    // Without this check a routine started after the quit would hold itself through self and never
    // be stepped.
    return isQuit ? nullptr : FastCoroutine::Dispatch(std::move(routine));
}

Routine UpdateDispatcher::StartCoroutine(Routine routine)
{
    auto running = Running();
    return running ? running->StartRoutine(std::move(routine)) : nullptr;
}

void UpdateDispatcher::StopCoroutine(const Routine& routine)
{
    if (instance)
        instance->StopRoutine(routine);
}

void UpdateDispatcher::Update()
{
    if (std::exchange(dirty, false))
        CloseGaps();
    for (int i = 0; i < list.Count(); i++)   // items added meanwhile are called in this frame too
        if (Ref<IUpdatable> item = list[i])
            item->FastUpdate();
        else
            dirty = true;   // removed, or gone without a word
}

void UpdateDispatcher::OnDestroy()
{
    for (Ref<IUpdatable> item : list)
        if (auto* running = dynamic_cast<FastCoroutine*>(item.Get()))
            auto released = std::exchange(running->self, nullptr);
    isQuit = false;   // another run may follow
}

void UpdateDispatcher::CloseGaps()
{
    for (int i = 0; i < list.Count(); i++) {
        // Trims empty places off the end first, so that the item moved into a gap is a live one.
        while (list.Count() > i && !list.Last())
            list.RemoveAt(list.Count() - 1);
        if (i < list.Count() && !list[i]) {
            list[i] = list.Last();
            list.RemoveAt(list.Count() - 1);
        }
    }
    // Built anew because items have moved, and because those that went without RemoveItem left
    // their addresses behind.
    indexList.Clear();
    for (int i = 0; i < list.Count(); i++)
        indexList.Add(PlaceOf(list[i].Get()), i);
}

Shared<FastCoroutine> FastCoroutine::Dispatch(Routine routine, Action<> onFinish)
{
    auto started = MakeShared<FastCoroutine>();
    started->routine = std::move(routine);
    started->onFinish = std::move(onFinish);
    started->self = started;
    UpdateDispatcher::AddItem(started.Get());
    return started;
}

void FastCoroutine::FastUpdate()
{
    if (!routine.Step())
        Stop();
}

void FastCoroutine::Stop()
{
    if (!routine)
        return;
    // self may be the last owner, so this keeps the object until the method ends. onFinish is
    // called after an early Stop too, but only once: by then routine is empty, and a second Stop
    // returns at the top.
    auto alive = std::exchange(self, nullptr);
    UpdateDispatcher::RemoveItem(this);
    routine = nullptr;
    std::exchange(onFinish, nullptr)();
}
