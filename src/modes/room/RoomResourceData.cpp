/*
 * Searches the asset's lists for one item's needs and gathers the effects of all entries.
 */
#include "modes/room/RoomResourceData.h"

FIELDS(RoomResourceData::Param, itemId, Optional(animeId), Optional(effectIdList), Optional(soundCueSheet))
FIELDS(RoomResourceData::SyncParam, syncAnimeId, Optional(effectIdList), Optional(soundCueSheet))
FIELDS(RoomResourceData, DataList, Optional(SyncDataList))

const RoomResourceData::Param* RoomResourceData::Find(int itemId) const
{
    // The first entry wins if an id comes twice. The result points into DataList, so it must not
    // outlive a change of that list.
    for (int i = 0; i < DataList.Count(); i++)
        if (DataList[i].itemId == itemId)
            return &DataList[i];
    return nullptr;
}

HashSet<int> RoomResourceData::EffectIdHash() const
{
    // An effect that several entries share comes out once.
    HashSet<int> ids;
    auto add = [&](const List<int>& list) {
        for (int id : list)
            ids.Add(id);
    };
    for (const Param& param : DataList)
        add(param.effectIdList);
    for (const SyncParam& param : SyncDataList)
        add(param.effectIdList);
    return ids;
}
