#include "modes/quest/TaskImplUtility.h"

#include "data/ExpStatus.h"
#include "data/LevelInfo.h"
#include "data/QuestRecords.h"
#include "data/UnitParameter.h"
#include "data/UnitStatus.h"
#include "data/UnitUtility.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"

static UserChara& CharacterOf(int charaId)
{
    auto user = UserData::Instance();
    if (!user->IsMyCharacter(charaId))
        user->CharaParameterDictionary.Add(charaId, MakeShared<UserChara>(UserChara{charaId}));
    return *user->CharaParameterDictionary[charaId];
}

void TaskImplUtility::RememberLevels()
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    user->QuestParameters->QuestLevelInfo = MakeShared<LevelParameter>();
    temp->BeforeTeamLevel = user->UserInfo->TeamLevel;
    temp->BeforeTeamExp = user->UserInfo->TeamExp;
    temp->BeforeUnitParameters.Clear();
    for (const auto& [unitId, unit] : user->UnitParameterDictionary) {
        const UserChara& character = CharacterOf(UnitUtility::GetCharaId(unitId));
        temp->BeforeUnitParameters.Add(unitId, {unit->UniqueData->UnitLevel, unit->UniqueData->UnitExp,
                                                character.LoveLevel, character.CharaLove});
    }
}

static void RaiseUnit(const ExpStatus& gained)
{
    Shared<UnitParameter> unit = UserData::Instance()->UnitParameterDictionary.Get(gained.UnitId, nullptr);
    if (!unit)
        return;
    unit->UniqueData->UnitLevel = gained.Level;
    unit->UniqueData->UnitExp = gained.Exp;
    if (gained.Upgrade > 0)
        UnitUtility::CalcParamAndSkill(*unit->UniqueData, nullptr, true);
}

void TaskImplUtility::UpdateLevelInfo(const Shared<LevelInfo>& info)
{
    if (!info)
        return;
    auto user = UserData::Instance();
    Shared<LevelParameter> levels = info->ParsedLevelParam();
    user->QuestParameters->QuestLevelInfo = levels;
    for (const Shared<LoveStatus>& bond : levels->Love)   // also of those who can't gain experience any more
        if (bond) {
            UserChara& character = CharacterOf(bond->CharaId);
            character.LoveLevel = bond->Level;
            character.CharaLove = bond->Total;
        }
    for (const Shared<ExpStatus>& unit : levels->Unit)
        if (unit)
            RaiseUnit(*unit);
    if (levels->Team)
        user->UpdateTeamLevel(levels->Team->Level, levels->Team->Exp);
}

void TaskImplUtility::UpdateReleaseContent()
{
    bool isNew = TutorialUtility::UpdateReserveContentReleaseIds();
    isNew |= TutorialUtility::UpdateReleaseStoryIds();
    isNew |= TutorialUtility::UpdateReleaseAreaIds();
    auto save = SaveDataManager::Instance();
    if (isNew || save->ReserveContentReleaseDungeonId() != 0)
        save->Save();
}
