// A part of a scene object that gives it a behaviour. The engine calls, in this order:
//     Wake       once, as soon as it exists on an active object, with the fields that its template sets in place
//     OnEnable, OnDisable   whenever it begins or ceases to take part
//     Start      once, before its first frame
//     Update     every frame; after it routines, then LateUpdate
//     OnDestroy  at the end of the frame in which it was destroyed; its own Refs are dead by then, its fields are not
#pragma once

#include "engine/scene/Class.h"
#include "engine/scene/Routine.h"

class SceneObject;

class Component : public Object {
public:
    SceneObject* sceneObject = nullptr;   // the object that carries it

    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool enabled);
    bool IsTakingPart() const { return takesPart; }   // enabled, on an active object

    const std::string& ClassName() const;
    const ClassInfo& Class() const { return *info; }

    // Shortcuts to the object.
    void SetActive(bool active);
    template <class T>
    Ref<T> GetComponent() const;

    // The routine ends when this component's object is destroyed or deactivated, not when only the component is
    // disabled.
    Routine StartRoutine(Routine routine);
    void StopRoutine(const Routine& routine);

    virtual void Fields(FieldList&) {}

    // Looks for a component that stands in a template which nobody has drawn yet. Answers the room that it takes.
    virtual Vector2 MakePlain(const std::string& fieldName);

    // The template's value `size` of its object: widgets and colliders take it.
    virtual void TakeSize(Vector2) {}

protected:
    virtual void Wake() {}
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    virtual void Start() {}
    virtual void Update() { hasUpdate = false; }           // only reached by classes without one of their own,
    virtual void LateUpdate() { hasLateUpdate = false; }   // which are not asked again
    virtual void OnDestroy() {}

private:
    friend class SceneObject;
    friend class World;

    void WakeOnce();
    void UpdateParticipation();

    const ClassInfo* info = nullptr;
    bool isEnabled = true;
    bool takesPart = false;
    bool isAwake = false;
    bool isStarted = false;
    bool isInStarting = false;
    bool isDestroyed = false;
    bool hasUpdate = true;
    bool hasLateUpdate = true;
};

#include "engine/scene/SceneObject.h"
