// The server begins a quest of the main story, and is told how it has ended. In between it remembers what the enemies
// carry, so that each start gives its rewards once.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanRecords.h"
#include "data/QuestRecords.h"
#include "data/TutorialRecords.h"
#include "data/UnitRecords.h"
#include "data/UnitRequests.h"
#include "player/ReleaseContentData.h"

enum class eBattleCategory : int;
struct BattleStage;
struct UserJewel;

namespace Master {
struct AreaQuest;
}

struct QuestStartPostParam {
    void Fields(FieldList& list);

    int questId;
    std::string token;   // the same one again gets the same answer again
    bool disableSkin;
};
struct QuestStartReceiveParam : BaseReceiveParam, TutorialQuestStart {
    void Fields(FieldList& list);
    void Apply();   // sets the stage for the battle

    int Seed = 0;
    List<::SkinDataForRequest> SkinDataForRequest = {};

protected:
    void SetStage(Ref<const Master::AreaQuest> quest, eBattleCategory category);
    void SetStage(const Shared<BattleStage>& stage);   // with the enemies, what they carry, and the seed
};

struct QuestFinishPostParam {
    void Fields(FieldList& list);

    int questId;
    int remainTime;   // in milliseconds
    List<UnitHpInfo> unitHpList;
    int autoClear;    // 1: the player never interfered
    int fps;
};
struct QuestFinishReceiveParam : BaseReceiveParam, TutorialQuestFinish {
    void Fields(FieldList& list);
    void Apply() { Credit({}); }   // and leaves in TempData what the result screens show

    int UnlockDungeonAreaId = 0;
    List<ReleaseContentData> ReleaseContents = {};
    Shared<::ClanPoint> ClanPoint = {};

protected:
    void Credit(const List<InventoryInfo>& questDrops);   // besides those of its enemies
};

// What skipped quests tell, too. That experience is exchanged is explained again when it begins anew.
void UpdateTeamExpExchanged(bool isExchanged);
void UpdateClanPoint(const Shared<ClanPoint>& point);

struct QuestRetirePostParam {
    void Fields(FieldList& list);

    int questId;
};
struct QuestRetireReceiveParam : BaseReceiveParam {};

// Jewels buy back the tries of a day.
struct QuestRecoverChallengePostParam {
    void Fields(FieldList& list);

    int questId;
    int currentCurrencyNum;   // the jewels that the player was shown
};
struct QuestRecoverChallengeReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UserJewel> UserJewel;
    QuestRecoverInfo UserQuest;
};
