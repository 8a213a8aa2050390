// The script of a battle within a story: what happens at which moment, on top of what the units do by themselves.
#pragma once

#include "engine/base/Fields.h"

// A story over the battle, a skill or a special one of a unit, one of its voices, its strongest attack, a plain one
NAMED_ENUM(eStoryBattleDataType, ADV, SKILL, EXTRA_SKILL, VOICE, UNION_BURST, ATTACK, INVALID_VALUE = -1)

struct StoryBattleTimeLineData {
    void Fields(FieldList& list);

    eStoryBattleDataType dataType = eStoryBattleDataType::INVALID_VALUE;
    float Time = 0;           // seconds of the battle
    int Id = 0;               // a unit's, or a story's
    int SkillNum = 0;         // which skill or voice
    bool ExitBattle = false;  // the battle ends with that story
};

struct StoryBattleVoiceTimeLineData {
    void Fields(FieldList& list);

    float Time = 0;
    int UnitId = 0;
    std::string CueName{}, CueSheetName{};
};

class StoryBattleData final : public Object {
public:
    void Fields(FieldList& list);

    float StartPosition = 0;   // the two sides line up around it
    List<StoryBattleTimeLineData> TimeLineData;
    bool IsUseVoiceTimeLine = false;   // then the units' own voices are silent
    List<StoryBattleVoiceTimeLineData> VoiceTimeLineData;
};
