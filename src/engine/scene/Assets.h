// Pictures, fonts and other things that templates and code name by their place under content/.
#pragma once

#include "engine/base/Object.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Assets {

// The folder "content" that belongs to this program.
const std::string& ContentFolder();

// A file by its place, "templates/view/ViewHome.template" or "pictures/common.png", whether it was written by hand or
// made by the build. Nothing when there is none.
std::optional<std::string> ReadContent(const std::string& place);

// The whole file; an error names it.
std::string ReadFile(const std::string& path);

// Each class of asset is made by a function, of the files in this folder that have the asset's name and these endings:
// "pictures/NAME.png". It is made once, and kept.
using Loader = std::unique_ptr<Object> (*)(const std::string& name);
void SetLoader(const std::type_info& type, const std::string& folder, std::vector<std::string> endings, Loader loader);
bool HasLoader(const std::type_info& type);
Object* Load(const std::type_info& type, const std::string& name);

template <class T>
Ref<T> Load(const std::string& name)
{
    return static_cast<T*>(Load(typeid(T), name));
}

// Downloads may be newer than the program's own files, and what is made of them goes when they do. So only what is
// loaded while one of these lives takes them, and takes them first; the program's own templates never do.
class UseDownloads {
public:
    explicit UseDownloads(bool yes);
    ~UseDownloads();
    UseDownloads(const UseDownloads&) = delete;

private:
    bool before;
};
bool IsDownloaded(const std::string& place);   // and taken now
void UnloadDownload(const std::string& place);

// Whoever has downloads answers the bytes, or null.
void SetDownloads(std::function<const std::string*(const std::string& place)> find);

}
