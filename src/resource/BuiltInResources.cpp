/*
 * Turns a row of the resource table and an index into an object. LoadBuiltInResource puts the
 * index into the path, picks a loader by the type of the row, and turns exceptions into the text
 * of a problem. The loaders derive a place under content/ from the path; objects made here are
 * kept under that place in one of two maps, which own them, so a second request gets the same
 * object. PlaceOfResource follows the same rules for paths, and its results have to fit the keys
 * of the loaders, or UnloadDownloadedResource would not find what a closing bundle leaves behind.
 */
#include "resource/BuiltInResources.h"

#include "core/text/TextUtil.h"
#include "engine/base/Text.h"
#include "engine/render/Atlas.h"
#include "engine/render/Material.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/SkeletonDataAsset.h"
#include "engine/ui/UIFont.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceManager.h"

#include <algorithm>
#include <map>

namespace {

// Filled by RegisterDataAsset, which has to run before the first data asset of a class is loaded.
std::map<std::string, DataAssetReader> dataClasses;
std::map<std::string, std::unique_ptr<Object>> loadedFiles;       // by place; they stay for the whole run
std::map<std::string, std::unique_ptr<Object>> downloadedFiles;   // until their bundle closes

// Gives the slot itself, which is empty if nothing was made yet; the caller fills it. References
// into a std::map stay valid when others are added. A load that fails leaves the slot empty, so
// the next request tries again.
std::unique_ptr<Object>& MadeOf(const std::string& place)
{
    return (Assets::IsDownloaded(place) ? downloadedFiles : loadedFiles)[place];
}

// "Templates/Views/View/ViewTitle" is "view/ViewTitle" among the templates: the last folder, and the name. Textures lie in
// no folder.
std::string PlaceOf(const std::string& path)
{
    // For "Templates/Views/View/ViewTitle", `name` is 21 and `folder` is 16, which leaves "View/"
    // and "ViewTitle". Without a slash, npos + 1 wraps to 0 and the path is kept whole. With a
    // single folder, as in "Atlases/Common", `folder` is 0 and only "Common" remains.
    size_t name = path.find_last_of('/') + 1;
    size_t folder = name < 2 ? 0 : path.find_last_of('/', name - 2) + 1;
    if (folder == 0 || path.compare(folder, name - folder, "Textures/") == 0)
        return path.substr(name);
    return LowerCase(path.substr(folder, name - folder)) + path.substr(name);
}

// "Story/5" is "story/5": what is no part of a screen keeps all its folders.
std::string PlaceOfFile(const std::string& path)
{
    size_t name = path.find_last_of('/') + 1;
    return LowerCase(path.substr(0, name)) + path.substr(name);
}

// "Data/Foo/5" becomes "data/Foo/5.json"; the case of the class name is kept.
std::string PlaceOfData(const std::string& path) { return "data/" + path.substr(path.find('/') + 1) + ".json"; }

// The end of the path as the row has it, without a number that follows.
const ClassInfo* ClassOfTemplate(const std::string& format)
{
    // "Templates/Views/View/ViewItem_{0}" gives "ViewItem". It needs the path of the row, because
    // once the index is filled in there is no "_{" left to cut at.
    std::string name = format.substr(format.find_last_of('/') + 1);
    return Classes::Find(name.substr(0, name.find("_{")));
}

BuiltInResource Missing(const std::string& what, const std::string& file)
{
    return {nullptr, what + " is missing: write content/" + file};
}

// A written template comes first. Otherwise a plain one is made from a class, and the class that
// the path names goes before the one that the caller wants. Only when there is neither is the
// template reported as missing.
BuiltInResource LoadTemplate(const ResourceDefineRecord& record, const std::string& path, const ClassInfo* wanted)
{
    std::string name = PlaceOf(path);
    if (Ref<SceneObject> written = Template::Load(name))
        return {written, ""};
    const ClassInfo* info = ClassOfTemplate(record.PathName);
    if (!info && wanted && !wanted->name.empty())
        info = wanted;
    if (info)
        return {Template::LoadOrMakePlain(name, *info), ""};
    BuiltInResource missing = Missing("its template", "templates/" + name + ".template");
    missing.problem += ", or register the class that it is named after";
    return missing;
}

BuiltInResource LoadTexture(const std::string& path)
{
    Ref<Texture> texture = Assets::Load<Texture>(PlaceOf(path));
    return texture ? BuiltInResource{texture, ""} : Missing("its picture", "pictures/" + PlaceOf(path) + ".svg");
}

// Nobody else's: whoever loads one may give it a mask or a colour.
BuiltInResource LoadMaterial(const std::string& path)
{
    BuiltInResource picture = LoadTexture(path);
    // The key is the place that PlaceOfResource gives for a material, so the material goes when
    // the bundle with its picture closes.
    auto& material = MadeOf("pictures/" + PlaceOf(path) + ".png");
    if (picture.object && !material) {
        auto made = std::make_unique<Material>();
        made->SetTexture(static_cast<Texture*>(picture.object.Get()));
        material = std::move(made);
    }
    return picture.object ? BuiltInResource{material.get(), ""} : picture;
}

// Returns an object or throws, never null; LoadBuiltInResource turns the exception into a problem.
std::unique_ptr<Object> ReadDataAsset(const std::string& place, const std::string& json, const std::string& className)
{
    auto found = dataClasses.find(className);
    if (found == dataClasses.end())
        throw std::runtime_error("no class of data is registered as '" + className + "'");
    if (std::unique_ptr<Object> asset = found->second(json))
        return asset;
    throw std::runtime_error("'" + place + "' is no JSON object with the fields of " + className);
}

BuiltInResource LoadFile(const std::string& place, const std::string& className = "")
{
    auto& loaded = MadeOf(place);
    if (!loaded)
        if (std::optional<std::string> bytes = Assets::ReadContent(place))
            loaded = className.empty() ? std::make_unique<FileAsset>(std::move(*bytes))
                                       : ReadDataAsset(place, *bytes, className);
    return loaded ? BuiltInResource{loaded.get(), ""} : Missing("its file", place);
}

// Its picture lies beside it.
BuiltInResource LoadFigure(const std::string& place)
{
    // The slot is under the .json, as in PlaceOfResource, though the figure needs both files. If
    // both are missing, the .json is reported first.
    auto& loaded = MadeOf(place + ".json");
    if (!loaded) {
        std::optional<std::string> json = Assets::ReadContent(place + ".json"), png = Assets::ReadContent(place + ".png");
        if (!json || !png)
            return Missing("its figure", place + (json ? ".png" : ".json"));
        loaded = std::make_unique<SkeletonDataAsset>(*json, std::move(*png));
    }
    return {loaded.get(), ""};
}

// The name says all: "Nunito-ExtraBold_18px", or "Nunito-Bold" for every size.
BuiltInResource LoadFont(const std::string& path)
{
    // The whole path is the key, so each size of a font is an object of its own. No file is read
    // here, so a font is never reported as missing.
    auto& font = MadeOf(path);
    if (!font)
        font = std::make_unique<UIFont>(StringUtil::GetNumberInString(path), path.find("ExtraBold") != path.npos);
    return {font.get(), ""};
}

// The first folder of the path decides, not the type of the row: fonts, texts and other resources
// all come through here.
BuiltInResource LoadOther(const std::string& path)
{
    size_t slash = path.find('/');
    std::string kind = path.substr(0, slash);
    if (kind == "Data")
        return LoadFile(PlaceOfData(path), path.substr(slash + 1, path.find('/', slash + 1) - slash - 1));
    if (kind == "Fonts")
        return LoadFont(path);
    if (kind == "Atlases" || kind == "All") {
        Ref<Atlas> atlas = Assets::Load<Atlas>(PlaceOf(path));
        return atlas ? BuiltInResource{atlas, ""} : Missing("its atlas", "pictures/" + PlaceOf(path) + "/*.svg");
    }
    // The server makes these, of the program's own tables.
    if (kind == "MasterData")
        return LoadFile("master.mdb");
    if (kind == "ConstText")
        return LoadFile("const_text.csv");
    if (kind == "ResourceDefine")
        return LoadFile("resource_define.json", "ResourceDefineAsset");
    return {nullptr, "'" + kind + "' is nothing that can be loaded by its id"};
}

}

// The template, the asset and the object made from the file are held in three different places,
// and each must let go. For "templates/view/ViewHome.template", Template gets "view/ViewHome". The
// map owns its objects, so they are destroyed here.
void UnloadDownloadedResource(const std::string& place)
{
    constexpr std::string_view FOLDER = "templates/", ENDING = ".template";
    if (place.starts_with(FOLDER) && place.ends_with(ENDING))
        Template::UnloadDownload(place.substr(FOLDER.size(), place.size() - FOLDER.size() - ENDING.size()));
    Assets::UnloadDownload(place);
    downloadedFiles.erase(place);
}

std::string PlaceOfResource(const ResourceDefineRecord& record)
{
    // The path is used as the row has it, so {0} and {1} stay in the result.
    const std::string& path = record.PathName;
    switch (record.Type) {
    case eResourceDataType::TEMPLATE:
        return "templates/" + PlaceOf(path) + ".template";
    case eResourceDataType::TEXTURE:
    case eResourceDataType::MATERIAL:
        return "pictures/" + PlaceOf(path) + ".png";
    case eResourceDataType::OTHER:
        return path.starts_with("Data/") ? PlaceOfData(path) : "pictures/" + PlaceOf(path) + ".atlas";
    case eResourceDataType::SKELETON:
        return PlaceOfFile(path) + ".json";
    default:
        return PlaceOfFile(path);
    }
}

void RegisterDataAsset(const std::string& name, DataAssetReader reader) { dataClasses[name] = reader; }

BuiltInResource LoadBuiltInResource(const ResourceDefineRecord& record, int64_t index, const ClassInfo* wanted)
{
    std::string path = ResourceManager::MakePathNameByIndex(record.PathName, index);
    // Callers look at `problem` instead of catching: a damaged file or an unregistered class is
    // reported just like a missing one.
    try {
        switch (record.Type) {
        case eResourceDataType::TEMPLATE:
            return LoadTemplate(record, path, wanted);
        case eResourceDataType::TEXTURE:
            return LoadTexture(path);
        case eResourceDataType::MATERIAL:
            return LoadMaterial(path);
        case eResourceDataType::SKELETON:
            return LoadFigure(PlaceOfFile(path));
        case eResourceDataType::FONT:
        case eResourceDataType::TEXT:
        case eResourceDataType::OTHER:
            return LoadOther(path);
        default:
            return LoadFile(PlaceOfFile(path));
        }
    } catch (const std::exception& error) {
        return {nullptr, error.what()};
    }
}
