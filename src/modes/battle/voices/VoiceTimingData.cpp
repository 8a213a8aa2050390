/*
 * Binds the voice timing records to their serialized fields and finds, for a voice group, the set
 * that fits the battle's speed.
 */
#include "modes/battle/voices/VoiceTimingData.h"

FIELDS(VoiceDelayAndEnable, Optional(Delay), Optional(Enable))
FIELDS(VoiceTimingSet, Optional(Cutin), Optional(Voice1), Optional(Voice2))
FIELDS(VoiceTimingGroup, VoiceGroupId, ConstantVelocity, DoubleSpeed)
FIELDS(VoiceTimingData, VoiceTimingGroupList)

const VoiceTimingSet* VoiceTimingData::Find(int voiceGroupId, bool isDoubleSpeed) const
{
    // The first group with the id wins. The result points into this list, so it must not outlive
    // it.
    for (int i = 0; i < VoiceTimingGroupList.Count(); i++)
        if (const VoiceTimingGroup& group = VoiceTimingGroupList[i]; group.VoiceGroupId == voiceGroupId)
            return isDoubleSpeed ? &group.DoubleSpeed : &group.ConstantVelocity;
    return nullptr;
}
