// When a character's lines within a voice group begin: the group's own lines fit its cut-in as the others don't.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Class.h"

struct VoiceDelayAndEnable {
    float Delay = 0;   // seconds
    bool Enable = true;

    void Fields(FieldList& list);
};

struct VoiceTimingSet {
    VoiceDelayAndEnable Cutin, Voice1, Voice2;

    void Fields(FieldList& list);
};

struct VoiceTimingGroup {
    int VoiceGroupId = 0;
    VoiceTimingSet ConstantVelocity, DoubleSpeed;

    void Fields(FieldList& list);
};

class VoiceTimingData final : public Object {
public:
    const VoiceTimingSet* Find(int voiceGroupId, bool isDoubleSpeed) const;   // null: none for this group

    void Fields(FieldList& list);

private:
    List<VoiceTimingGroup> VoiceTimingGroupList;
};
