// Leads from the id of a resource or a bundle to its path and to the file that holds it on the download server.
#pragma once

#include "engine/base/Fields.h"
#include "resource/ResourceId.h"

NAMED_ENUM(eResourceDataType, TEMPLATE, TEXTURE, TEXT, CSV, SKELETON, MATERIAL, FONT, BYTES, CDB, OTHER)
NAMED_ENUM(eResourceLoadType,
    PREIN,          // comes with the program
    DOWNLOAD,
    PRE_DOWNLOAD)   // the same, with the first download

struct ResourceDefineRecord {
    eResourceId ResourceId{};
    std::string PathName;   // may hold {0} and {1}, the numbers of the index
    eResourceDataType Type{};
    eResourceLoadType LoadType{};
    List<eResourceId> PreloadResource;   // loaded before it
    List<eBundleId> PreloadBundle;       // opened before it

    void Fields(FieldList& list);
};

struct BundleDefineRecord {
    eBundleId BundleId{};
    std::string PathName;

    void Fields(FieldList& list);
};

struct BundleRelationBundleIdAndIndex {
    eBundleId BundleId{};
    int64_t Index = 0;

    bool operator==(const BundleRelationBundleIdAndIndex&) const = default;
    void Fields(FieldList& list);
};

// The bundles that another one needs.
struct BundleRelationRecord {
    eBundleId ParentBundleId{};
    int64_t ParentBundleIndex = 0;
    List<BundleRelationBundleIdAndIndex> ChildBundleIdAndIndexArray;

    void Fields(FieldList& list);
};

// The downloaded table, which replaces the program's own.
class ResourceDefineAsset final : public Object {
public:
    List<ResourceDefineRecord> ResourceDefineArray;
    List<BundleDefineRecord> BundleDefineArray;
    List<BundleRelationRecord> BundleRelationArray;

    void Fields(FieldList& list);
};

namespace ResourceDefineData {

// Takes the downloaded table, once in a run. Without one the program's own stays.
void LoadInitialize();
void Replace(const ResourceDefineAsset& asset);

// Null when there is no such record.
const ResourceDefineRecord* GetResourceDefineRecord(eResourceId id);
const ResourceDefineRecord* GetResourceDefineRecordFromPreinStaticData(eResourceId id);   // the program's own
const BundleRelationRecord* GetBundleRelationRecord(eBundleId id, int64_t index);

// Empty without a record.
std::string GetPath(eResourceId id, int64_t index = 0);
std::string GetBundleFilename(eResourceId id, int64_t index = 0);
std::string GetBundleFilename(eBundleId id, int64_t index = 0);
std::string GetBundleFilenameFormat(eResourceId id);   // with the places for the numbers of an index still in it
std::string GetBundleFilenameFormat(eBundleId id);
std::string ResourcePathToAssetName(const std::string& path);

// What belongs to a resource goes by its index only if its own path has a place for it.
int64_t ModificationResourceIndex(eResourceId id, int64_t index);
int64_t ModificationBundleIndex(eBundleId id, int64_t index);

}
