/*
 * Names the fields by which the lines are read and finds a line by place or by voice. What isn't
 * there gives null or 0.
 */
#include "ui/figure/LipSyncOthersData.h"

FIELDS(LipSyncOthersData, Optional(CommonParam), Optional(Params), recordList)
FIELDS(LipSyncOthersData::LipSyncOthersRecord, voice_id, Optional(lines), time, Optional(is_enable), Optional(face))
FIELDS(LipSyncOthersData::FaceSyncRecord, Time, Skin)

const LipSyncOthersData::LipSyncOthersRecord* LipSyncOthersData::GetRecord(int index) const
{
    return index >= 0 && index < Count() ? &recordList[index] : nullptr;
}

const LipSyncOthersData::LipSyncOthersRecord* LipSyncOthersData::GetRecord(const std::string& voiceId) const
{
    // With two records of the same name, the first one counts.
    for (int i = 0; i < Count(); i++)
        if (recordList[i].voice_id == voiceId)
            return &recordList[i];
    return nullptr;
}

float LipSyncOthersData::GetParams(GachaParamKey key) const
{
    int place = static_cast<int>(key);
    return place >= 0 && place < Params.Count() ? Params[place] : 0;
}
