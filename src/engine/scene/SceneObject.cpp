/*
 * Keeps the tree of scene objects with their activity, places, components and copies. Objects
 * without a parent stand in the roots of the current World, which Siblings hides from the code
 * that attaches and detaches. A change of activity goes through RefreshActivity, which sets the
 * flags of the whole subtree before it calls any hook. A move only marks the subtree through
 * MarkMoved, and ToWorld computes a place when it is asked for. Destroyed objects leave the tree
 * at once and are handed to the World.
 */
#include "engine/scene/SceneObject.h"

#include "engine/scene/World.h"

#include <algorithm>
#include <unordered_map>

SceneObject::~SceneObject() = default;

Ref<SceneObject> SceneObject::Create(const std::string& name, Ref<SceneObject> parent)
{
    auto* object = new SceneObject;
    object->name = name;
    if (parent)
        object->layer = parent->layer;
    // Attached first, since activity depends on the parent: under an inactive one the new object
    // ends up inactive too.
    object->Attach(parent.Get());
    object->RefreshActivity();
    return object;
}

void SceneObject::Destroy()
{
    if (isDestroyed)
        return;
    Detach();
    EndLives();
    World::Current().destroyedObjects.push_back(this);
}

void SceneObject::DestroyImmediate()
{
    if (isDestroyed)
        return;
    Detach();
    EndLives();
    World::Current().ForgetDestroyed();
    World::Current().Discard(this);
}

void SceneObject::Destroy(Component& component)
{
    if (component.isDestroyed)
        return;
    std::erase(component.sceneObject->components, &component);
    component.isDestroyed = true;
    component.EndLife();
    World::Current().destroyedComponents.push_back(&component);
}

// The whole subtree is flagged, so a later Destroy of a child returns at once and doesn't queue it
// a second time.
void SceneObject::EndLives()
{
    isDestroyed = true;
    EndLife();
    for (Component* component : components) {
        component->isDestroyed = true;
        component->EndLife();
    }
    for (SceneObject* child : children)
        child->EndLives();
}

std::vector<SceneObject*>& SceneObject::Siblings() const
{
    return parent ? parent->children : World::Current().roots;
}

// Only appends: the caller must have detached the object, or it would stand in two lists. The
// caller also refreshes the activity, which SetParent does only after the place is right.
void SceneObject::Attach(SceneObject* newParent)
{
    parent = newParent;
    Siblings().push_back(this);
    MarkMoved();
}

void SceneObject::Detach()
{
    std::erase(Siblings(), this);
    parent = nullptr;
}

void SceneObject::SetParent(Ref<SceneObject> newParent, bool worldPositionStays)
{
    // The walk begins at the new parent itself, so an object can't become its own child either.
    for (SceneObject* above = newParent.Get(); above; above = above->parent)
        if (above == this)
            throw std::logic_error("'" + name + "' can't become a child of its own descendant");
    // A null parent never returns here, so a root that is given no parent again moves to the end
    // of the roots.
    if (newParent.Get() == parent && !isDestroyed && newParent)
        return;
    // Read before Detach, because they are computed through the old parents.
    Vector3 worldPosition = Position(), worldScale = LossyScale();
    Quaternion worldRotation = Rotation();
    Detach();
    Attach(newParent.Get());
    if (worldPositionStays) {
        Vector3 above = parent ? parent->LossyScale() : Vector3{1, 1, 1};
        // A world scale of 6 under a parent of 3 becomes 2. Under a parent of 0 no scale could
        // give 6, so the 6 is kept as it is.
        auto divide = [](float a, float b) { return b == 0 ? a : a / b; };
        scale = {divide(worldScale.x, above.x), divide(worldScale.y, above.y), divide(worldScale.z, above.z)};
        rotation = parent ? parent->Rotation().Inverse() * worldRotation : worldRotation;
        SetPosition(worldPosition);
        // Scale and rotation were written past their setters, and SetPosition marks nothing when
        // the local position comes out the same.
        MarkMoved();
    }
    RefreshActivity();
}

SceneObject* SceneObject::Child(int index) const
{
    if (index < 0 || index >= ChildCount())
        ThrowBadIndex(index, ChildCount());
    return children[index];
}

int SceneObject::SiblingIndex() const
{
    auto& siblings = Siblings();
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

// The index counts without the object itself: in A, B, C, moving A to 1 gives B, A, C. Too small
// means first, too large means last.
void SceneObject::SetSiblingIndex(int index)
{
    auto& siblings = Siblings();
    std::erase(siblings, this);
    siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
}

// Takes one name per level, "panel/title", from the direct children down. When several children
// share a name, the next one is tried if the rest of the path isn't found under the first.
Ref<SceneObject> SceneObject::Find(std::string_view path) const
{
    size_t slash = path.find('/');
    for (SceneObject* child : children)
        if (child->name == path.substr(0, slash)) {
            if (slash == path.npos)
                return child;
            if (Ref<SceneObject> found = child->Find(path.substr(slash + 1)))
                return found;
        }
    return nullptr;
}

// Goes depth first: a match deep below the first child wins over the second child itself.
Ref<SceneObject> SceneObject::FindDescendant(std::string_view wanted) const
{
    for (SceneObject* child : children) {
        if (child->name == wanted)
            return child;
        if (Ref<SceneObject> found = child->FindDescendant(wanted))
            return found;
    }
    return nullptr;
}

Ref<SceneObject> SceneObject::Root() const
{
    const SceneObject* top = this;
    while (top->parent)
        top = top->parent;
    return const_cast<SceneObject*>(top);
}

std::string SceneObject::Path() const { return parent ? parent->Path() + "/" + name : name; }

void SceneObject::SetActive(bool active)
{
    // Cleared before the refresh, which reads it to decide whether routines are kept.
    bool wasSuspended = std::exchange(isSuspended, false);
    isActiveSelf = active;
    RefreshActivity();
    // A suspended object is inactive already, so the refresh found no change and left its routines
    // alone. They are ended here.
    if (!active && wasSuspended)
        StopRoutines();
}

// An object that is already switched off stays so: it can't be turned into a suspended one, whose
// routines would wait.
void SceneObject::Suspend()
{
    if (!isActiveSelf)
        return;
    isSuspended = true;
    isActiveSelf = false;
    RefreshActivity();
}

void SceneObject::StopRoutines()
{
    if (std::exchange(hasRoutines, false))
        World::Current().routines.StopAllOn(*this);
    for (size_t i = 0; i < children.size(); i++)
        children[i]->StopRoutines();
}

// Works out whether the object is active from its own switch and its parent's state, and carries a
// change through the subtree. Hooks may destroy objects and add components, hence the Refs, which
// are tested again, and the loops by index.
void SceneObject::RefreshActivity()
{
    bool active = isActiveSelf && !isDestroyed && (!parent || parent->isActive);
    if (active == isActive)
        return;
    std::vector<Ref<SceneObject>> changed;   // flags first: what runs below sees the whole tree as it will be
    SpreadActivity(active, changed);
    // All of the subtree wakes before the first OnEnable, so a component can rely there on the
    // others being awake. A Wake may switch objects off again, so activity is asked anew each
    // time.
    if (active)
        for (const auto& object : changed)
            for (size_t i = 0; object && i < object->components.size(); i++)
                if (object->isActive)
                    object->components[i]->WakeOnce();
    for (const auto& object : changed) {
        for (size_t i = 0; object && i < object->components.size(); i++)
            object->components[i]->UpdateParticipation();
        // It is the suspension of the object where the change began that counts: it keeps the
        // routines of everything below as well.
        if (object && !object->isActive && !isSuspended && std::exchange(object->hasRoutines, false))
            World::Current().routines.StopAllOn(*object);
    }
}

void SceneObject::SpreadActivity(bool active, std::vector<Ref<SceneObject>>& changed)
{
    if (isActive == active)
        return;
    isActive = active;
    changed.push_back(this);
    // A child that is switched off itself stays inactive, and the call returns there without
    // touching its branch.
    for (SceneObject* child : children)
        child->SpreadActivity(active && child->isActiveSelf, changed);
}

// Whoever is marked has marked everything below it: the mark goes no further down than the first one met.
void SceneObject::MarkMoved()
{
    // Version 0 was never marked, so the first mark passes through a new tree although nothing in
    // it is placed yet. Later, two moves without a ToWorld between them raise the version only
    // once.
    if (!isPlaced && placeVersion)
        return;
    isPlaced = false;
    placeVersion++;
    for (SceneObject* child : children)
        child->MarkMoved();
}

void SceneObject::SetLocalPosition(Vector3 value)
{
    if (position == value)
        return;
    position = value;
    MarkMoved();
}

void SceneObject::SetLocalRotation(Quaternion value)
{
    if (rotation == value)
        return;
    rotation = value;
    MarkMoved();
}

void SceneObject::SetLocalScale(Vector3 value)
{
    if (scale == value)
        return;
    scale = value;
    MarkMoved();
}

void SceneObject::SetPosition(Vector3 world) { SetLocalPosition(parent ? parent->ToLocal().Point(world) : world); }

Quaternion SceneObject::Rotation() const { return parent ? parent->Rotation() * rotation : rotation; }
Vector3 SceneObject::LossyScale() const { return parent ? parent->LossyScale() * scale : scale; }

const Matrix4& SceneObject::ToWorld() const
{
    if (!isPlaced) {
        Matrix4 place = Matrix4::Place(position, rotation, scale);
        // The parent is placed first, so no placed object ever lies below a marked one. MarkMoved
        // relies on that when it stops early.
        toWorld = parent ? parent->ToWorld() * place : place;
        isPlaced = true;
    }
    return toWorld;
}

void SceneObject::InitTransform()
{
    SetLocalPosition({});
    SetLocalRotation({});
    SetLocalScale({1, 1, 1});
}

void SceneObject::ChangeChildObjectLayer(int newLayer)
{
    layer = newLayer;
    for (SceneObject* child : children)
        child->ChangeChildObjectLayer(newLayer);
}

void SceneObject::SetParentWithChangeLayer(Ref<SceneObject> newParent, bool worldPositionStays)
{
    SetParent(newParent, worldPositionStays);
    ChangeChildObjectLayer(newParent->layer);
}

Component* SceneObject::AddComponent(const ClassInfo& info)
{
    Component* component = info.create();
    // Both are set before Wake, which may use them. On an inactive object Wake waits until
    // RefreshActivity finds the object active.
    component->info = &info;
    component->sceneObject = this;
    components.push_back(component);
    if (isActive) {
        component->WakeOnce();
        component->UpdateParticipation();
    }
    return component;
}

// False means that a visit asked to stop, and it ends the search on every level. An inactive
// branch that is left out answers true, so that its siblings are still visited.
bool SceneObject::EachComponent(bool includeInactive, const std::function<bool(Component&)>& visit) const
{
    if (!isActive && !includeInactive)
        return true;
    for (size_t i = 0; i < components.size(); i++)
        if (!visit(*components[i]))
            return false;
    for (size_t i = 0; i < children.size(); i++)
        if (!children[i]->EachComponent(includeInactive, visit))
            return false;
    return true;
}

using Copies = std::unordered_map<const Object*, Object*>;

static void CopyValue(const ValueType& type, void* to, const void* from, const Copies& copies)
{
    switch (type.kind) {
    case ValueType::REFERENCE:
        // A reference to something inside the copied tree is turned to its copy, such as a
        // button's own label. One that leads outside keeps its target.
        if (auto copy = copies.find(type.target(from)); copy != copies.end())
            type.point(to, copy->second);
        else
            type.copy(to, from);
        break;
    case ValueType::LIST:
        // Copying the list as a whole gives it the right length; the items that may hold
        // references are then gone through one by one.
        type.copy(to, from);
        if (type.item->kind == ValueType::REFERENCE || type.item->kind == ValueType::RECORD)
            for (int i = 0; i < type.count(from); i++)
                CopyValue(*type.item, type.at(to, i), type.at(const_cast<void*>(from), i), copies);
        break;
    case ValueType::RECORD:
        for (const FieldTable::Field& field : type.fields().fields)
            CopyValue(*field.type, field.In(to), field.In(from), copies);
        break;
    default:
        type.copy(to, from);
    }
}

// Copies in two passes: first all objects and components, then the field values, since a reference
// may point to something that is copied later. Suspension isn't taken over, so the copy of a
// suspended object is simply switched off.
Ref<SceneObject> SceneObject::Instantiate(const SceneObject& original, Ref<SceneObject> parent)
{
    Copies copies;
    std::function<SceneObject*(const SceneObject&)> copyTree = [&](const SceneObject& from) {
        auto* copy = new SceneObject;
        copies[&from] = copy;
        copy->name = from.name;
        copy->layer = from.layer;
        copy->isActiveSelf = from.isActiveSelf;
        copy->survives = from.survives;
        copy->position = from.position;
        copy->rotation = from.rotation;
        copy->scale = from.scale;
        for (const Component* component : from.components) {
            Component* added = copy->AddComponent(*component->info);
            added->isEnabled = component->isEnabled;
            copies[component] = added;
        }
        for (const SceneObject* child : from.children) {
            SceneObject* added = copyTree(*child);
            // Linked by hand without a mark; the Attach of the topmost copy marks the whole tree.
            added->parent = copy;
            copy->children.push_back(added);
        }
        return copy;
    };
    SceneObject* result = copyTree(original);
    // Only what a class lists in its Fields is carried over. Other members stay as the constructor
    // left them.
    for (auto [from, to] : copies)
        if (auto* component = dynamic_cast<const Component*>(from))
            for (const FieldTable::Field& field : component->info->Fields().fields)
                CopyValue(*field.type, field.In(static_cast<Component*>(to)), field.In(component), copies);
    result->name += "(Clone)";
    result->Attach(parent.Get());
    // Comes last, so that components wake with their fields, references and parents in place.
    result->RefreshActivity();
    return result;
}
