/*
 * Registers component classes in one list that both lookups search from the front, and moves each
 * component through its life. Wake comes before a component takes part. UpdateParticipation then
 * compares what the flags ask for with what was last reported, so hooks run on changes only.
 */
#include "engine/scene/Component.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"

// The table is built on first demand from a sample that belongs to no object, so a class's Fields
// runs there with sceneObject null and may not use it.
const FieldTable& ClassInfo::Fields() const
{
    if (!fields) {
        std::unique_ptr<Component> sample(create());
        FieldList list(sample.get());
        sample->Fields(list);
        fields = std::make_unique<FieldTable>(std::move(list.table));
    }
    return *fields;
}

static std::vector<const ClassInfo*>& Registered()
{
    static std::vector<const ClassInfo*> classes;
    return classes;
}

void Classes::Add(const char* name, ClassInfo& info)
{
    if (!info.name.empty())
        return;   // a software reset and every test register again
    if (Find(name))
        throw std::logic_error("two classes are registered as '" + std::string(name) + "'");
    info.name = name;
    Registered().push_back(&info);
}

const ClassInfo* Classes::Find(std::string_view name)
{
    for (const ClassInfo* info : Registered())
        if (info->name == name)
            return info;
    return nullptr;
}

const ClassInfo* Classes::Find(const std::type_info& type)
{
    for (const ClassInfo* info : Registered())
        if (info->type == type)
            return info;
    return nullptr;
}

const std::vector<const ClassInfo*>& Classes::All() { return Registered(); }

const std::string& Component::ClassName() const { return info->name; }

void Component::SetEnabled(bool enabled)
{
    isEnabled = enabled;
    UpdateParticipation();
}

Routine Component::StartRoutine(Routine routine)
{
    World::Current().routines.Start(routine, *sceneObject);
    return routine;
}

void Component::StopRoutine(const Routine& routine) { World::Current().routines.Stop(routine); }

void Component::WakeOnce()
{
    if (isAwake || isDestroyed)
        return;
    isAwake = true;
    Guarded(*this, "Wake", &Component::Wake);
}

void Component::UpdateParticipation()
{
    bool should = isAwake && isEnabled && !isDestroyed && sceneObject->IsActive();
    if (takesPart == should)
        return;
    // Set before the hook: an OnEnable that calls SetEnabled(false) comes back here, sees the
    // change and gets its OnDisable.
    takesPart = should;
    // isInStarting keeps a component that is switched off and on before its Start from being
    // queued twice.
    if (should && !isStarted && !isInStarting) {
        isInStarting = true;
        World::Current().starting.push_back(this);
    }
    Guarded(*this, should ? "OnEnable" : "OnDisable", should ? &Component::OnEnable : &Component::OnDisable);
}
