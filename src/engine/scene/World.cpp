/*
 * Runs the frame and owns the end of objects and components. A component waits in starting, moves
 * to updating and lateUpdating when it starts, and has its place there emptied once it is
 * destroyed. Destroyed things and requested scenes are collected in lists and dealt with at the
 * end of a frame. Since any step of a component may create or destroy others, the lists are walked
 * by index or swapped for empty ones before they are walked.
 */
#include "engine/scene/World.h"

#include "engine/base/Log.h"
#include "engine/scene/Template.h"

#include <algorithm>

static World* currentWorld = nullptr;

struct World::SceneLoad : AsyncOperation {
    std::string name;
    bool isAdditive = false;
    bool isDone = false;
    bool IsDone() const override { return isDone; }
};

// Only exceptions derived from std::exception are caught.
void Guarded(Component& component, const char* step, void (Component::*method)())
{
    try {
        (component.*method)();
    } catch (const std::exception& error) {
        Log::Error(component.ClassName() + "::" + step + " on '" + component.sceneObject->Path() + "': " + error.what());
    }
}

World::World()
{
    if (currentWorld)
        throw std::logic_error("a second world can't be made while the first one lives");
    currentWorld = this;
    // The originals hang below an inactive object that is not among the roots, so Find and scene
    // loads don't reach them. The destructor has to discard it by hand for the same reason.
    originals = new SceneObject;
    originals->name = "Originals";
    originals->isActiveSelf = false;
}

World::~World()
{
    // The loop ends because Destroy takes an object out of the roots. currentWorld is cleared
    // last, so that OnDisable and OnDestroy can still ask for Current.
    while (!roots.empty())
        roots.back()->Destroy();
    DestroyPending();
    originals->EndLives();
    Discard(originals);
    currentWorld = nullptr;
}

World& World::Current()
{
    if (!currentWorld)
        throw std::logic_error("there is no world yet");
    return *currentWorld;
}

void World::Frame(float realSeconds)
{
    delta = realSeconds;
    frameCount++;
    // With a timeScale of 0.5 and 0.1 real seconds, time moves by 0.05 and unscaledTime by 0.1.
    time += DeltaTime();
    unscaledTime += delta;
    routines.BeginFrame(time);

    onInput();
    RunStarts();
    RunUpdates(updating, &Component::Update, &Component::hasUpdate);
    routines.ResumeFrame();
    onAnimate();
    RunUpdates(lateUpdating, &Component::LateUpdate, &Component::hasLateUpdate);
    onDraw();
    routines.ResumeEndOfFrame();
    DestroyPending();
    RunLoads();
}

void World::RunStarts()
{
    // The size is read anew each round: what a Start adds to the list is started in the same pass.
    for (size_t i = 0; i < starting.size(); i++) {
        Component* component = starting[i];
        if (!component)
            continue;
        component->isInStarting = false;
        if (!component->takesPart)
            continue;   // it comes back when it is enabled again
        // All bookkeeping comes before Start, which may destroy the component; nothing touches it
        // afterwards.
        component->isStarted = true;
        updating.push_back(component);
        lateUpdating.push_back(component);
        Guarded(*component, "Start", &Component::Start);
    }
    starting.clear();
}

// Closes the gaps while walking: of A, empty, B the B moves to the second place and the list
// shrinks to two. The flag `wanted` is read after the call, and a component without it drops out.
// One that is merely disabled stays in the list.
void World::RunUpdates(std::vector<Component*>& components, void (Component::*update)(), bool Component::* wanted)
{
    size_t kept = 0;
    for (size_t i = 0; i < components.size(); i++) {
        Component* component = components[i];
        if (component && component->takesPart && !component->isDestroyed)
            Guarded(*component, "Update", update);
        component = components[i];   // destroyed at once meanwhile?
        if (component && component->*wanted)
            components[kept++] = component;
    }
    components.resize(kept);
}

Shared<AsyncOperation> World::LoadScene(const std::string& name, bool isAdditive)
{
    auto load = MakeShared<SceneLoad>();
    load->name = name;
    load->isAdditive = isAdditive;
    loads.push_back(load);
    return load;
}

void World::RunLoads()
{
    // The list is emptied first, so a load requested by a waking object or by onSceneLoaded waits
    // for the next frame.
    for (const auto& load : std::exchange(loads, {})) {
        if (!load->isAdditive) {
            // Walks a copy, because Destroy changes the roots.
            for (SceneObject* root : std::vector(roots))
                if (!root->survives)
                    root->Destroy();
            DestroyPending();   // whoever cleans up does so before the new scene wakes
        }
        std::vector<Ref<SceneObject>> added;
        if (Ref<SceneObject> scene = Template::Load("scenes/" + load->name)) {
            // Made below the inactive originals, so nothing wakes while the roots are moved out
            // one by one. Detach shortens the child list, which is why Child(0) is the next one
            // each time.
            Ref<SceneObject> copy = SceneObject::Instantiate(*scene, originals);
            while (copy->ChildCount()) {
                SceneObject* root = copy->Child(0);
                root->Detach();
                root->Attach(nullptr);
                added.push_back(root);
            }
            copy->Destroy();
        } else {
            // The load still counts as done and onSceneLoaded is still called, so nobody waits for
            // ever; in single mode the old roots are gone by then.
            Log::Error("there is no scene '" + load->name + "'");
        }
        for (const auto& root : added)   // all of them exist before the first one wakes
            if (root)
                root->RefreshActivity();
        load->isDone = true;
        onSceneLoaded();
    }
}

// Searches depth first, and the first part of the path may match at any depth. Where the name fits
// but the rest of the path leads to nothing active, the search goes on among the children.
Ref<SceneObject> World::Find(std::string_view path) const
{
    size_t slash = path.find('/');
    std::string_view first = path.substr(0, slash);
    std::function<Ref<SceneObject>(SceneObject*)> search = [&](SceneObject* object) -> Ref<SceneObject> {
        if (!object->isActive)
            return nullptr;
        if (object->name == first) {
            Ref<SceneObject> found = slash == path.npos ? object : object->Find(path.substr(slash + 1));
            if (found && found->isActive)
                return found;
        }
        for (SceneObject* child : object->children)
            if (Ref<SceneObject> found = search(child))
                return found;
        return nullptr;
    };
    for (SceneObject* root : roots)
        if (Ref<SceneObject> found = search(root))
            return found;
    return nullptr;
}

void World::DestroyPending()
{
    // Repeats because an OnDisable or OnDestroy may destroy more. The update lists must forget the
    // components before these are deleted.
    while (!destroyedObjects.empty() || !destroyedComponents.empty()) {
        ForgetDestroyed();
        for (Component* component : std::exchange(destroyedComponents, {}))
            Discard(component);
        for (SceneObject* object : std::exchange(destroyedObjects, {}))
            Discard(object);
    }
}

// The lists are walked while things are destroyed: their places are emptied, and closed up by the next walk.
void World::ForgetDestroyed()
{
    for (auto* list : {&starting, &updating, &lateUpdating})
        for (Component*& component : *list)
            if (component && component->isDestroyed)
                component = nullptr;
}

void World::Discard(Component* component)
{
    // OnDisable runs only if the component still took part, OnDestroy only if it ever woke.
    if (std::exchange(component->takesPart, false))
        Guarded(*component, "OnDisable", &Component::OnDisable);
    if (component->isAwake)
        Guarded(*component, "OnDestroy", &Component::OnDestroy);
    delete component;
}

void World::Discard(SceneObject* object)
{
    // Handlers of the parent run before those of its children, and the object itself is deleted
    // last, so they can all still read it.
    for (Component* component : std::exchange(object->components, {}))
        Discard(component);
    for (SceneObject* child : std::exchange(object->children, {}))
        Discard(child);
    delete object;
}
