// Every request that the game sends, by number.
#pragma once

enum class eApiType : int {
    None,
#define API(after, before, again, type, path, Name) type,
#include "network/Apis.inc"
#undef API
};
