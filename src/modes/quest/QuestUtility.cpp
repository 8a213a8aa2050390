#include "modes/quest/QuestUtility.h"

#include "core/save/SaveDataManager.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/TempData.h"
#include "data/player/UserData.h"
#include "data/player/UserUtil.h"
#include "modes/quest/QuestDefine.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"

std::string QuestUtility::CreateMainQuestName(int questId)
{
    eTextId difficulty =
        QuestDefine::IsNormalQuest(questId) ? eTextId::QUEST_DIFFICULTY_NORMAL : eTextId::QUEST_DIFFICULTY_HARD;
    return ConstText::Format(eTextId::MAIN_QUEST_NAME_FORMAT, QuestDefine::QuestIdToAreaNumber(questId),
                             QuestDefine::QuestIdToQuestNumber(questId), ConstText::Name(difficulty));
}

template <class Row>
static bool IsInTime(const Row& row)
{
    return UserUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), row.start_time, row.end_time);
}

bool QuestUtility::IsAreaOpen(int areaId)
{
    auto user = UserData::Instance();
    auto master = MasterDataManager::Instance();
    auto area = master->masterQuestAreaData->Get(areaId);
    if (area && !IsInTime(*area))
        return false;
    for (auto quest : master->masterQuestData->dictionary())
        if (quest->area_id == areaId && user->QuestMapParameterDictionary.ContainsKey(quest->quest_id) &&
            user->UserInfo->TeamLevel >= quest->limit_team_level && IsInTime(*quest))
            return true;
    return false;
}

void QuestUtility::CreateTemporaryReleaseDungeon(int firstClearQuestId)
{
    auto temp = TempData::Instance();
    int opened = 0;
    for (auto dungeon : MasterDataManager::Instance()->masterDungeonAreaData->dictionary()) {
        if (dungeon->open_quest_id == firstClearQuestId)
            opened = dungeon->DungeonAreaId;
        if (UserUtil::IsUnlockQuestClear(dungeon->open_quest_id) && IsInTime(*dungeon))
            temp->ReleaseDungeonID.Add(dungeon->DungeonAreaId);
    }
    if (opened != 0) {
        SaveDataManager::Instance()->SetReserveContentReleaseDungeonId(opened);
        if (temp->ReleaseDungeonID.Count() == 1)
            temp->ViewQuestMapStartId = firstClearQuestId;
    }
    temp->IsInitReleaseDungeonId = true;
}

bool QuestUtility::IsFirstDungeonRelease()
{
    auto temp = TempData::Instance();
    if (!temp->IsInitReleaseDungeonId)
        CreateTemporaryReleaseDungeon(0);
    return SaveDataManager::Instance()->ReserveContentReleaseDungeonId() != 0 && temp->ReleaseDungeonID.Count() == 1;
}
