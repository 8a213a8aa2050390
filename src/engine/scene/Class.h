// The component classes by name: templates, states and pools name them so.
#pragma once

#include "engine/base/Fields.h"

class Component;

struct ClassInfo {
    ClassInfo(Component* (*create)(), const std::type_info& type) : create(create), type(type) {}

    const FieldTable& Fields() const;   // what a template may set

    std::string name;   // empty while the class is not registered
    Component* (*create)();
    const std::type_info& type;

private:
    mutable std::unique_ptr<FieldTable> fields;
};

template <class T>
ClassInfo& ClassOf()
{
    static ClassInfo info([]() -> Component* { return new T; }, typeid(T));
    return info;
}

namespace Classes {

void Add(const char* name, ClassInfo& info);
const ClassInfo* Find(std::string_view name);
const ClassInfo* Find(const std::type_info& type);
const std::vector<const ClassInfo*>& All();

}

// Each folder has one function that registers its classes, and main's list calls them all:
//     void RegisterShop() { REGISTER(ViewShop); REGISTER(PartsShopItem); }
#define REGISTER(Class) Classes::Add(#Class, ClassOf<Class>())
