// When a voice talks and when it is silent, so that mouths move with it.
#pragma once

#include "engine/base/Fields.h"

// The times of all lines of a story, in the order in which they are spoken.
class LipSyncData final : public Object {
public:
    struct LipSyncRecord {
        std::string voice_id;   // the cue's name without "vo_adv_" and "_"
        std::string time;       // "0.5,1.2;1.4,2": from and to, in seconds
        bool is_enable = true;
        bool is_new_method = false;   // ends each stretch a frame earlier

        void Fields(FieldList& list);
    };

    int Count() const { return records.Count(); }
    const LipSyncRecord* GetRecord(int index) const;   // null outside the list

    List<LipSyncRecord> records;

    void Fields(FieldList& list);
};

struct StoryLipSyncDataDetail {
    enum class eLipsyncState { TALK, SILENCE };

    float PlayTime = 0;   // seconds
    eLipsyncState State = eLipsyncState::TALK;

    bool operator==(const StoryLipSyncDataDetail&) const = default;
};

struct StoryLipSyncData {
    List<StoryLipSyncDataDetail> LipsyncDataDetail;
    bool IsEnable = false;

    // The stretches of a record's times, each `shorter` by so many seconds.
    static List<StoryLipSyncDataDetail> FromTimes(const std::string& times, float shorter = 0);

    void Clear() { *this = {}; }
};
