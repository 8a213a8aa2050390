#include "engine/scene/Assets.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <typeindex>

// Above the program's own file: build/play/starloom lies beside content/, and so may an installed copy.
const std::string& Assets::ContentFolder()
{
    static const std::string folder = [] {
        std::filesystem::path place = std::filesystem::read_symlink("/proc/self/exe").parent_path();
        for (; place.has_relative_path(); place = place.parent_path())
            if (std::filesystem::exists(place / "content/templates"))
                return (place / "content").string();
        throw std::runtime_error("the folder 'content' is missing: it belongs beside or above the program");
    }();
    return folder;
}

std::string Assets::ReadFile(const std::string& path)
{
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    if (!file || (file.peek() != EOF && !(text << file.rdbuf())) || file.bad())
        throw std::runtime_error("can't read the file '" + path + "'");
    return std::move(text).str();
}

static std::map<std::type_index, Assets::Loader>& Loaders()
{
    static std::map<std::type_index, Assets::Loader> loaders;
    return loaders;
}

void Assets::SetLoader(const std::type_info& type, Loader loader) { Loaders()[type] = loader; }
bool Assets::HasLoader(const std::type_info& type) { return Loaders().contains(type); }

Object* Assets::Load(const std::type_info& type, const std::string& name)
{
    auto loader = Loaders().find(type);
    return loader == Loaders().end() ? nullptr : loader->second(name);
}
