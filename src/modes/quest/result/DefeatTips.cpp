/*
 * Goes through the table of defeat notices, keeps the pictures whose conditions the player meets,
 * and draws one of them at random. The conditions are read afresh from the user data at each call,
 * so two calls may differ.
 */
#include "modes/quest/result/DefeatTips.h"

#include "core/util/Random.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestDefeatNotice.h"
#include "outgame/mission/MissionData.h"
#include "player/UserData.h"

// While today's missions wait, their badge at home calls him already. The others are forgotten more easily.
static bool Suits(const Master::QuestDefeatNotice& tip)
{
    auto user = UserData::Instance();
    if (tip.required_team_level > user->UserInfo->TeamLevel)
        return false;
    const MissionData& missions = *user->UsualMissionData;
    if (tip.image_id == DefeatTips::MISSION_TIPS_IMAGE_ID &&
        (missions.DailyChallengeCount > 0 || missions.GetMissionAcceptNum(eMissionType::Daily) > 0))
        return false;
    // A quest without a record passes if none is required: id 0 suits, while 11001005 without a
    // record does not.
    const UserQuestInfo* quest = user->QuestMapParameterDictionary.TryGet(tip.required_quest_id);
    return quest ? quest->ClearFlg >= 1 : tip.required_quest_id <= 0;
}

List<int> DefeatTips::ThatSuit()
{
    List<int> pictures;
    for (auto tip : MasterDataManager::Instance()->masterQuestDefeatNotice->dictionary())
        if (Suits(*tip))
            pictures.Add(tip->image_id);
    return pictures;
}

int DefeatTips::Choose()
{
    List<int> pictures = ThatSuit();
    // The empty list is caught before the draw; 0 tells the dialog to hide its panel.
    return pictures.IsEmpty() ? 0 : pictures[Random::Global().Int(0, pictures.Count())];
}
