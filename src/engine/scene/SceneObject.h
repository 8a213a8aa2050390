// A thing in a scene: a name, a place, children, and components that make it do something.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class SceneObject final : public Object {
public:
    // Without a parent it is a root of the open scenes.
    static Ref<SceneObject> Create(const std::string& name, Ref<SceneObject> parent = nullptr);

    // A deep copy with "(Clone)" after its name. References inside the original lead to the copy's own parts.
    static Ref<SceneObject> Instantiate(const SceneObject& original, Ref<SceneObject> parent = nullptr);

    // At once no Ref finds the object and its children any more; they are gone at the end of the frame, so that a method
    // of theirs that runs can finish.
    void Destroy();
    void DestroyImmediate();
    static void Destroy(Component& component);

    std::string name;
    int layer = 0;

    bool IsActive() const { return isActive; }   // with all its ancestors
    bool IsActiveSelf() const { return isActiveSelf; }
    void SetActive(bool active);
    void Suspend();   // for a moment: its routines wait until it is active again, and end when it isn't to be

    void SurviveSceneLoads() { survives = true; }   // counts for roots

    // Hierarchy. The child keeps its place in the world, or, without worldPositionStays, its place in the parent.
    Ref<SceneObject> Parent() const { return parent; }
    void SetParent(Ref<SceneObject> newParent, bool worldPositionStays = true);
    int ChildCount() const { return static_cast<int>(children.size()); }
    SceneObject* Child(int index) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    Ref<SceneObject> Find(std::string_view path) const;            // of direct children: "Header/Title"
    Ref<SceneObject> FindDescendant(std::string_view name) const;  // depth first, itself not included
    Ref<SceneObject> Root() const;
    std::string Path() const;

    // Place.
    Vector3 LocalPosition() const { return position; }
    Quaternion LocalRotation() const { return rotation; }
    Vector3 LocalScale() const { return scale; }
    void SetLocalPosition(Vector3 value);
    void SetLocalRotation(Quaternion value);
    void SetLocalScale(Vector3 value);
    Vector3 Position() const { return ToWorld().Point({}); }
    void SetPosition(Vector3 world);
    Quaternion Rotation() const;
    Vector3 LossyScale() const;
    const Matrix4& ToWorld() const;
    Matrix4 ToLocal() const { return ToWorld().Inverse(); }
    int PlaceVersion() const { return placeVersion; }   // another one whenever ToWorld() may have changed

    // Components. Adding one wakes it at once when the object is active: to set its fields first, add it to an inactive
    // object.
    template <class T>
    Ref<T> AddComponent()
    {
        return static_cast<T*>(AddComponent(ClassOf<T>()));
    }
    Component* AddComponent(const ClassInfo& info);

    template <class T>
    Ref<T> GetComponent() const
    {
        for (Component* component : components)
            if (T* found = dynamic_cast<T*>(component))
                return found;
        return nullptr;
    }
    // Itself first, then its descendants depth first.
    template <class T>
    Ref<T> GetComponentInChildren(bool includeInactive = false) const
    {
        T* found = nullptr;
        EachComponent(includeInactive, [&](Component& component) { return !(found = dynamic_cast<T*>(&component)); });
        return found;
    }
    template <class T>
    List<Ref<T>> GetComponentsInChildren(bool includeInactive = false) const
    {
        List<Ref<T>> found;
        EachComponent(includeInactive, [&](Component& component) {
            if (T* match = dynamic_cast<T*>(&component))
                found.Add(match);
            return true;
        });
        return found;
    }
    template <class T>
    Ref<T> GetComponentInParent() const   // itself first
    {
        for (const SceneObject* object = this; object; object = object->parent)
            if (Ref<T> found = object->GetComponent<T>())
                return found;
        return nullptr;
    }
    const std::vector<Component*>& Components() const { return components; }

    // Walks while `visit` answers true.
    bool EachComponent(bool includeInactive, const std::function<bool(Component&)>& visit) const;

    void InitTransform();
    void SetLocalPosX(float x) { SetLocalPosition({x, position.y, position.z}); }
    void SetLocalPosY(float y) { SetLocalPosition({position.x, y, position.z}); }
    void SetLocalPosZ(float z) { SetLocalPosition({position.x, position.y, z}); }
    void SetWorldPosX(float x) { SetPosition({x, Position().y, Position().z}); }
    void SetWorldPosY(float y) { SetPosition({Position().x, y, Position().z}); }
    void SetWorldPosZ(float z) { SetPosition({Position().x, Position().y, z}); }
    void ChangeChildObjectLayer(int newLayer);   // its own too
    void SetParentWithChangeLayer(Ref<SceneObject> newParent, bool worldPositionStays);

private:
    friend class Component;
    friend class RoutineRunner;
    friend class World;

    SceneObject() = default;
    ~SceneObject() override;

    void Attach(SceneObject* newParent);
    void Detach();
    void EndLives();
    void RefreshActivity();
    void StopRoutines();
    void SpreadActivity(bool active, std::vector<Ref<SceneObject>>& changed);
    void MarkMoved();
    std::vector<SceneObject*>& Siblings() const;

    SceneObject* parent = nullptr;
    std::vector<SceneObject*> children;
    std::vector<Component*> components;

    Vector3 position, scale{1, 1, 1};
    Quaternion rotation;
    mutable Matrix4 toWorld;
    mutable bool isPlaced = false;
    int placeVersion = 0;

    bool isActiveSelf = true;
    bool isActive = false;
    bool isSuspended = false;
    bool survives = false;
    bool hasRoutines = false;
    bool isDestroyed = false;
};

inline void Component::SetActive(bool active) { sceneObject->SetActive(active); }
template <class T>
Ref<T> Component::GetComponent() const
{
    return sceneObject->GetComponent<T>();
}
