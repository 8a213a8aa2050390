// What items need beside their pictures, from a data asset.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/Fields.h"

class RoomResourceData final : public Object {
public:
    struct Param {
        void Fields(FieldList& list);

        int itemId = -1;
        int animeId = -1;   // how characters move who use it
        List<int> effectIdList;
        std::string soundCueSheet;
    };
    struct SyncParam {   // for what several items do together
        void Fields(FieldList& list);

        int syncAnimeId = -1;
        List<int> effectIdList;
        std::string soundCueSheet;
    };
    void Fields(FieldList& list);

    const Param* Find(int itemId) const;   // null: it needs nothing
    HashSet<int> EffectIdHash() const;     // of all

    List<Param> DataList;
    List<SyncParam> SyncDataList;
};
