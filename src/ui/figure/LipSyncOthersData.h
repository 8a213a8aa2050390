// A character's lines outside of stories: when the mouth moves while each of them is heard, and how the face changes.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Class.h"

// Which of its numbers means what to the gacha's presentation
NAMED_ENUM(GachaParamKey, VOICE_START_TIME, FLASH_LABEL_DELAY)

class LipSyncOthersData final : public Object {
public:
    struct FaceSyncRecord {
        float Time = 0;     // in seconds from the line's beginning
        std::string Skin;   // a face by its name

        void Fields(FieldList& list);
    };
    struct LipSyncOthersRecord {
        std::string voice_id;     // mostly the unit and the line's number: 100101002
        std::string lines = {};   // what is said
        std::string time;         // from when to when, in seconds: 0.2,1.5;1.8,2.6
        bool is_enable = true;
        List<FaceSyncRecord> face = {};

        void Fields(FieldList& list);
    };

    int Count() const { return recordList.Count(); }
    void Add(LipSyncOthersRecord record) { recordList.Add(std::move(record)); }
    const LipSyncOthersRecord* GetRecord(int index) const;
    const LipSyncOthersRecord* GetRecord(const std::string& voiceId) const;   // null: none
    int BackgroundId() const { return CommonParam; }                          // before which they are said
    float GetParams(GachaParamKey key) const;                                 // 0 without it

    void Fields(FieldList& list);

private:
    int CommonParam = 0;
    List<float> Params;
    List<LipSyncOthersRecord> recordList;
};
