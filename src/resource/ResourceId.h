// The ids of everything that can be loaded, made of the rows of Resources.inc, and those of the bundles that hold what
// is downloaded. Headers get along with `enum class eResourceId : int;`, so that a new row rebuilds little.
#pragma once

#include "engine/base/Fields.h"

// The downloaded table of resources names its ids by these values. They lie between 2^30 and 2^31, and hang on the name
// alone: a resource and a bundle of the same name have the same value.
constexpr int ResourceIdValue(const char* name)
{
    uint32_t hash = 2166136261;
    for (; *name; name++)
        hash = (hash ^ static_cast<unsigned char>(*name)) * 16777619;
    return static_cast<int>((hash & 0x3FFFFFFF) | 0x40000000);
}

enum class eResourceId : int {
    NONE = 0,
#define RESOURCE(id, ...) id = ResourceIdValue(#id),
#include "resource/Resources.inc"
};

enum class eBundleId : int {
    NONE = 0,
#define BUNDLE(id, fileName) id = ResourceIdValue(#id),
#include "resource/Bundles.inc"
};

const EnumNames& NamesOf(eResourceId);
const EnumNames& NamesOf(eBundleId);
