// The ids of the game's texts, made of the rows of Texts.inc. Headers get along with `enum class eTextId : int;`, so that
// a new text rebuilds little.
#pragma once

#include "engine/base/Fields.h"

// The downloaded texts name their ids by these values. They lie between 2^30 and 2^31, and hang on the name alone.
constexpr int TextIdValue(const char* name)
{
    uint32_t hash = 2166136261;
    for (; *name; name++)
        hash = (hash ^ static_cast<unsigned char>(*name)) * 16777619;
    return static_cast<int>((hash & 0x3FFFFFFF) | 0x40000000);
}

enum class eTextId : int {
    NONE = 1672466659,   // no text
#define BUILT_IN(id, words) id = TextIdValue(#id),
#define TEXT(id, words) id = TextIdValue(#id),
#include "core/text/Texts.inc"
};

const EnumNames& NamesOf(eTextId);
