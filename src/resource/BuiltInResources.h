// Takes resources from the program's own content, as their rows in Resources.inc say.
#pragma once

#include "engine/scene/Class.h"

struct ResourceDefineRecord;

struct BuiltInResource {
    Ref<Object> object;
    std::string problem;   // when there is none: what is missing, and the file to write
};

// A template that isn't written yet is laid out from the fields of its class: the one that the path names, else `wanted`.
BuiltInResource LoadBuiltInResource(const ResourceDefineRecord& record, int64_t index, const ClassInfo* wanted = nullptr);

// The data assets of this class are the files content/data/NAME/*.json, which hold its fields.
void RegisterDataAsset(const std::string& name, const FieldTable& fields, Object* (*create)(), void* (*record)(Object*));
template <class T>
void RegisterDataAsset(const std::string& name)
{
    RegisterDataAsset(
        name, FieldsOf<T>(), []() -> Object* { return new T; },
        [](Object* asset) -> void* { return static_cast<T*>(asset); });
}

// The bytes of a file that isn't read before somebody asks for it, such as a story's script.
class FileAsset final : public Object {
public:
    explicit FileAsset(std::string bytes) : bytes(std::move(bytes)) {}
    std::string bytes;
};
