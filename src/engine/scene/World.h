// All open scenes and the frame that moves them. One world exists at a time; a test makes its own.
// A frame: starts, updates, routines, late updates, drawing, end-of-frame routines, destruction, scene loads.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

// Runs one of a component's steps. An error ends that step alone, and is logged with the component's place.
void Guarded(Component& component, const char* step, void (Component::*method)());

class World {
public:
    World();
    ~World();
    static World& Current();

    // One frame of `delta` real seconds.
    void Frame(float delta);

    // What happens at fixed places of a frame, for the layers that draw and read input.
    Action<> onInput, onAnimate, onDraw;
    Action<> onSceneLoaded;   // each, once its objects are awake

    // Time. Game time runs at `timeScale`; real time does not care.
    float timeScale = 1;
    float DeltaTime() const { return delta * timeScale; }
    float UnscaledDeltaTime() const { return delta; }
    double Time() const { return time; }
    double UnscaledTime() const { return unscaledTime; }
    int FrameCount() const { return frameCount; }

    // Scenes are templates of the folder "scenes". A load takes effect at the end of the frame: in single mode every root
    // goes that does not survive scene loads. Then the new scene's objects wake.
    Shared<AsyncOperation> LoadScene(const std::string& name, bool isAdditive = false);

    Ref<SceneObject> Find(std::string_view path) const;   // an active object, by "Root/Child" or by a name alone
    template <class T>
    List<Ref<T>> FindComponents(bool includeInactive = false) const
    {
        List<Ref<T>> found;
        for (size_t i = 0; i < roots.size(); i++)
            found.AddRange(roots[i]->GetComponentsInChildren<T>(includeInactive));
        return found;
    }
    const std::vector<SceneObject*>& Roots() const { return roots; }

    // Objects below it never wake: the originals of which copies are made.
    Ref<SceneObject> Originals() const { return originals; }

    RoutineRunner routines;

private:
    friend class Component;
    friend class SceneObject;

    struct SceneLoad;

    void RunStarts();
    void RunUpdates(std::vector<Component*>& components, void (Component::*update)(), bool Component::* wanted);
    void RunLoads();
    void DestroyPending();
    void Discard(SceneObject* object);
    void Discard(Component* component);
    void ForgetDestroyed();

    std::vector<SceneObject*> roots;
    SceneObject* originals = nullptr;
    std::vector<Component*> starting, updating, lateUpdating;
    std::vector<SceneObject*> destroyedObjects;
    std::vector<Component*> destroyedComponents;
    std::vector<Shared<SceneLoad>> loads;

    float delta = 0;
    double time = 0, unscaledTime = 0;
    static inline int frameCount = 0;   // counts on in the next world: what remembers a frame stays right
};
