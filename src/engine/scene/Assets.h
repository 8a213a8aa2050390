// Pictures, fonts and other things that templates and code name by their place under content/.
#pragma once

#include "engine/base/Object.h"

#include <string>

namespace Assets {

// The folder "content" that belongs to this program.
const std::string& ContentFolder();

// The whole file; an error names it.
std::string ReadFile(const std::string& path);

// Each class of asset has one function that makes it from its name, or answers null.
using Loader = Object* (*)(const std::string& name);
void SetLoader(const std::type_info& type, Loader loader);
bool HasLoader(const std::type_info& type);
Object* Load(const std::type_info& type, const std::string& name);

template <class T>
Ref<T> Load(const std::string& name)
{
    return static_cast<T*>(Load(typeid(T), name));
}

}
