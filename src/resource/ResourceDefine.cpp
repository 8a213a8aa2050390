/*
 * Keeps the table that leads from ids to paths and turns paths into the names of bundle files. The
 * table starts with the rows built into the program; LoadInitialize() may replace it as a whole by
 * a downloaded one. The lookups read the table in use, except the one for the program's own data,
 * which has a copy that is never replaced. For a resource the bundle's name is worked out from its
 * path, for a bundle it is written in its record.
 */
#include "resource/ResourceDefine.h"

#include "engine/base/Dictionary.h"
#include "engine/base/Text.h"
#include "resource/ResourceManager.h"

#include <algorithm>

FIELDS(ResourceDefineRecord, ResourceId, PathName, Type, LoadType, PreloadResource, PreloadBundle)
FIELDS(BundleDefineRecord, BundleId, PathName)
FIELDS(BundleRelationBundleIdAndIndex, BundleId, Index)
FIELDS(BundleRelationRecord, ParentBundleId, ParentBundleIndex, ChildBundleIdAndIndexArray)
FIELDS(ResourceDefineAsset, ResourceDefineArray, BundleDefineArray, BundleRelationArray)

namespace {

// One line of Resources.inc. It holds plain pointers instead of strings, so that the whole array
// can be constexpr.
struct ResourceRow {
    eResourceId id;
    const char *name, *path;
    eResourceDataType type;
    eResourceLoadType loadType;
    eResourceId attached = eResourceId::NONE;
};

// A fifth argument of RESOURCE is optional: __VA_OPT__ puts the comma only if there is one, and
// without it attached keeps its default NONE.
constexpr ResourceRow RESOURCES[] = {
#define RESOURCE(id, type, loadType, path, ...)                                                                        \
    {eResourceId::id, #id, path, eResourceDataType::type, eResourceLoadType::loadType __VA_OPT__(, ) __VA_ARGS__},
#include "resource/Resources.inc"
};

constexpr struct {
    eBundleId id;
    const char *name, *path;
} BUNDLES[] = {
#define BUNDLE(id, fileName) {eBundleId::id, #id, fileName},
#include "resource/Bundles.inc"
};

ResourceDefineRecord MakeRecord(const ResourceRow& row)
{
    // The program's own rows know at most one resource to load before and no bundles.
    ResourceDefineRecord record{row.id, row.path, row.type, row.loadType, {}, {}};
    if (row.attached != eResourceId::NONE)
        record.PreloadResource.Add(row.attached);
    return record;
}

// The table in use.
struct Definitions {
    Dictionary<eResourceId, ResourceDefineRecord> resources;
    Dictionary<eBundleId, BundleDefineRecord> bundles;
    Dictionary<eBundleId, Dictionary<int64_t, BundleRelationRecord>> relations;
    bool isDownloaded = false;

    Definitions()
    {
        // Relations stay empty here, so until a table is downloaded GetBundleRelationRecord()
        // gives null for every bundle.
        for (const ResourceRow& row : RESOURCES)
            resources.Set(row.id, MakeRecord(row));
        for (const auto& row : BUNDLES)
            bundles.Set(row.id, {row.id, row.path});
    }
};

Definitions& Table()
{
    // Built at the first call, so it is ready however early another static object asks for it.
    static Definitions table;
    return table;
}

template <class Rows>
EnumNames NamesOfRows(const Rows& rows)
{
    // The rows don't contain NONE, so it is put in front. A row A with the number 7 gives "NONE =
    // 0,A = 7".
    std::string members = "NONE = 0";
    for (const auto& row : rows)
        members += std::string(",") + row.name + " = " + std::to_string(static_cast<int>(row.id));
    return EnumNames(members.c_str());
}

}

// The argument only picks the overload by its type; its value isn't used.
const EnumNames& NamesOf(eResourceId)
{
    static const EnumNames names = NamesOfRows(RESOURCES);
    return names;
}

const EnumNames& NamesOf(eBundleId)
{
    static const EnumNames names = NamesOfRows(BUNDLES);
    return names;
}

void ResourceDefineData::LoadInitialize()
{
    // The flag is set by Replace() alone. If the asset couldn't be loaded it stays false, and the
    // next call tries again.
    if (Table().isDownloaded || !ResourceManager::IsUseAssetBundle())
        return;
    if (auto asset =
            ResourceManager::Instance()->LoadResourceImmediately<ResourceDefineAsset>(eResourceId::RESOURCE_DEFINE))
        Replace(*asset);
}

void ResourceDefineData::Replace(const ResourceDefineAsset& asset)
{
    Definitions replaced;   // an error in the asset leaves the old table in place
    // The constructor has filled in the program's own rows. They go, so an id that the asset
    // leaves out has no record afterwards.
    replaced.resources.Clear();
    replaced.bundles.Clear();
    for (const ResourceDefineRecord& record : asset.ResourceDefineArray)
        replaced.resources.Add(record.ResourceId, record);
    for (const BundleDefineRecord& record : asset.BundleDefineArray)
        replaced.bundles.Add(record.BundleId, record);
    for (const BundleRelationRecord& record : asset.BundleRelationArray) {
        if (!replaced.relations.ContainsKey(record.ParentBundleId))
            replaced.relations.Add(record.ParentBundleId, {});
        auto& relations = replaced.relations[record.ParentBundleId];
        // The first record for a parent and index counts, later ones for the same pair are
        // dropped.
        if (!relations.ContainsKey(record.ParentBundleIndex))
            relations.Add(record.ParentBundleIndex, record);
    }
    replaced.isDownloaded = true;
    Table() = std::move(replaced);
}

const ResourceDefineRecord* ResourceDefineData::GetResourceDefineRecord(eResourceId id)
{
    // Points into the table in use, so don't keep it across Replace().
    return Table().resources.TryGet(id);
}

const ResourceDefineRecord* ResourceDefineData::GetResourceDefineRecordFromPreinStaticData(eResourceId id)
{
    static const Definitions own;
    return own.resources.TryGet(id);
}

const BundleRelationRecord* ResourceDefineData::GetBundleRelationRecord(eBundleId id, int64_t index)
{
    const auto* relations = Table().relations.TryGet(id);
    return relations ? relations->TryGet(index) : nullptr;
}

std::string ResourceDefineData::GetPath(eResourceId id, int64_t index)
{
    const ResourceDefineRecord* record = GetResourceDefineRecord(id);
    return record ? ResourceManager::MakePathNameByIndex(record->PathName, index) : "";
}

std::string ResourceDefineData::GetBundleFilename(eResourceId id, int64_t index)
{
    return ResourcePathToAssetName(GetPath(id, index));
}

std::string ResourceDefineData::GetBundleFilename(eBundleId id, int64_t index)
{
    std::string format = GetBundleFilenameFormat(id);
    // The record has only the bare name; folder and ending are added here. An unknown id must not
    // turn into "a/.kesp".
    return format.empty() ? "" : "a/" + ResourceManager::MakePathNameByIndex(format, index) + ".kesp";
}

std::string ResourceDefineData::GetBundleFilenameFormat(eResourceId id)
{
    const ResourceDefineRecord* record = GetResourceDefineRecord(id);
    return record ? ResourcePathToAssetName(record->PathName) : "";
}

// Unlike the one for a resource, this is the name without "a/" and ".kesp".
std::string ResourceDefineData::GetBundleFilenameFormat(eBundleId id)
{
    const BundleDefineRecord* record = Table().bundles.TryGet(id);
    return record ? record->PathName : "";
}

// Files that belong together share a bundle: its name is the file's without these endings, tried once in this order.
static std::string BundleNameOfFile(std::string name, const std::string& folder)
{
    if (name.ends_with("_Mask_Alpha"))
        return LowerCase(name);
    // An ending goes only if its first occurrence is the one at the end. As each is tried once,
    // the order matters: "Foo_Material_Atlas" loses both and becomes "foo", but
    // "Foo_Atlas_Material" becomes "foo_atlas", because "_Atlas" had its turn before "_Material"
    // was cut.
    for (const char* ending :
         {".atlas", ".skel", "_Alpha", "_Atlas", "_Material", "_SkeletonData", ".asset", "_Asset", "_Additive",
          "_TypeA", "_TypeB", "_TypeC", "_TypeD", "_TypeE", "_TypeF", "_TypeG", "_TypeH", "_TypeI", "_TypeJ"}) {
        size_t first = name.find(ending);
        if (first != name.npos && name.ends_with(ending) && first == name.size() - std::string_view(ending).size())
            name.resize(first);
    }
    name = LowerCase(name);
    // After LowerCase(), so "Hero_Cut_01" gives "hero" too. Without "_cut_" the whole name stays.
    return folder.ends_with("_BUNDLENAMECUT") ? name.substr(0, name.find("_cut_")) : name;
}

// A folder may gather all below it in one bundle ("X_BUNDLE"), or in one for each of its folders ("X_BUNDLEROOT").
std::string ResourceDefineData::ResourcePathToAssetName(const std::string& path)
{
    std::vector<std::string> segments;
    // After the last segment start is one past the size, which ends the loop. An empty path gives
    // one empty segment and so no name.
    for (size_t start = 0; start <= path.size(); start = std::min(path.find('/', start), path.size()) + 1)
        segments.push_back(path.substr(start, path.find('/', start) - start));
    if (segments.size() < 2)
        return "";

    std::string file = segments.back(), extension;
    if (size_t dot = file.find_last_of('.'); dot != file.npos) {
        extension = file.substr(dot);
        file.resize(dot);
    }
    std::string name;
    // Only folders between the first segment and the file count, and the leftmost match wins.
    // "Unit/Icon_BUNDLE/Sub/Foo.png" gives "a/unit_icon.png.kesp",
    // "Unit/Icon_BUNDLEROOT/Sub/Foo.png" gives "a/unit_sub.png.kesp". A file directly in the
    // BUNDLEROOT folder has no folder to be named after and goes by its own name.
    for (size_t i = 1; i + 1 < segments.size() && name.empty(); i++) {
        if (segments[i].ends_with("_BUNDLE")) {
            name = segments[i];
            for (size_t at; (at = name.find("_BUNDLE")) != name.npos;)
                name.erase(at, 7);
            name = LowerCase(name);
        } else if (segments[i].ends_with("_BUNDLEROOT") && i + 2 < segments.size()) {
            name = LowerCase(segments[i + 1]);
        }
    }
    if (name.empty())
        name = BundleNameOfFile(file, segments[segments.size() - 2]);
    // The extension stays in the name, so files of different kinds never share a bundle.
    return "a/" + LowerCase(segments[0]) + "_" + name + extension + ".kesp";
}

// With 5, a path with "{0}" keeps 5 and one without gets 0, so that one file isn't handled as
// many. An unknown id gives 0 as well.
int64_t ResourceDefineData::ModificationResourceIndex(eResourceId id, int64_t index)
{
    const ResourceDefineRecord* record = GetResourceDefineRecord(id);
    return record && record->PathName.find('{') != std::string::npos ? index : 0;
}

int64_t ResourceDefineData::ModificationBundleIndex(eBundleId id, int64_t index)
{
    return GetBundleFilenameFormat(id).find('{') != std::string::npos ? index : 0;
}
