// Makes resources of the files of the content, as their rows in Resources.inc say.
#pragma once

#include "engine/base/Json.h"
#include "engine/scene/Class.h"

struct ResourceDefineRecord;

struct BuiltInResource {
    Ref<Object> object;
    std::string problem;   // when there is none: what is missing, and the file to write
};

// A template that isn't written yet is laid out from the fields of its class: that which the path names, else `wanted`.
BuiltInResource LoadBuiltInResource(const ResourceDefineRecord& record, int64_t index,
                                    const ClassInfo* wanted = nullptr);

// What was made of a downloaded file: its bundle closes.
void UnloadDownloadedResource(const std::string& place);

// The file that holds it, in bundles as under content/, with {0} and {1} as in its path: "pictures/icon_unit_{0}.png".
// Atlases and figures have a picture of the same name beside them.
std::string PlaceOfResource(const ResourceDefineRecord& record);

// The data assets of this class are the files content/data/NAME/*.json, which hold its fields.
using DataAssetReader = std::unique_ptr<Object> (*)(const std::string& json);   // null when the text doesn't fit
void RegisterDataAsset(const std::string& name, DataAssetReader reader);
template <class T>
void RegisterDataAsset(const std::string& name)
{
    RegisterDataAsset(name, [](const std::string& json) -> std::unique_ptr<Object> {
        auto asset = std::make_unique<T>();
        return ReadJson(json, FieldsOf<T>(), asset.get()) ? std::move(asset) : nullptr;
    });
}

// The bytes of a file that isn't read before somebody asks for it, such as a story's script.
class FileAsset final : public Object {
public:
    explicit FileAsset(std::string bytes) : bytes(std::move(bytes)) {}
    std::string bytes;
};
