// Tells the server which step of the first tutorial the player begins. The answer holds what the screens of that step
// would ask for by themselves.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/DeckRecords.h"
#include "data/TutorialRecords.h"

struct TutorialUpdatePostParam {
    void Fields(FieldList& list);

    int step;
    int skip;
    std::string userName;   // chosen in the prologue, else empty
};

// The prologue's parts with a battle
struct PrologueStep {
    void Fields(FieldList& list);
    Shared<TutorialStoryQuestStart> StoryQuestStart;
};

struct QuestOneStep {
    void Fields(FieldList& list);
    Shared<TutorialHomeIndex> HomeIndex;
    Shared<TutorialQuestStart> QuestStart;
    Shared<TutorialQuestFinish> QuestFinish;
};

struct EquipStep {
    void Fields(FieldList& list);
    Shared<TutorialUnitEquip> UnitEquip1, UnitEquip2;
};

struct GachaStep {
    void Fields(FieldList& list);
    Shared<TutorialGachaIndex> GachaIndex;
};

struct QuestTwoStep {
    void Fields(FieldList& list);
    Shared<TutorialGachaExec> GachaExec;
    Shared<TutorialHomeIndex> HomeIndex;
    Shared<TutorialQuestStart> QuestStart;
    Shared<TutorialQuestFinish> QuestFinish;
};

struct MissionStep {
    void Fields(FieldList& list);
    Shared<TutorialMissionIndex> MissionIndex;
    Shared<TutorialMissionAccept> MissionAccept;
};

struct TutorialUpdateReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int Step = 0;
    List<InventoryInfo> RewardInfoList;   // these two come with the next loading
    List<DeckData> DeckList;
    Shared<UserStaminaInfo> StaminaInfo;

    // What belongs to the step
    Shared<PrologueStep> PrologueFirst, PrologueLatterD;
    Shared<QuestOneStep> QuestOne;
    Shared<EquipStep> Equip;
    Shared<GachaStep> Gacha;
    Shared<QuestTwoStep> QuestTwo;
    Shared<MissionStep> Mission;

private:
    void tutorialStepSetUp() const;
};
