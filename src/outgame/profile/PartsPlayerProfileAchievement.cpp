/*
 * Fills the page of a player's progress. What he has done comes from the profile given, but what
 * it is measured against comes from the viewer's side: quest totals from master data, and the
 * arena captions and the tower's release from UserData. Initialize does the plain counts itself
 * and leaves the two arenas and the tower to helpers, which also deal with a player who has no
 * result yet.
 */
#include "outgame/profile/PartsPlayerProfileAchievement.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "outgame/profile/ProfileRecords.h"
#include "player/UserData.h"
#include "rules/TowerUtility.h"
#include "ui/widget/CustomUILabel.h"

using enum SystemIdDefine::AreaType;

// The two Optional labels may be absent, so SetArena tests its rankingLabel before use; the others
// are used without a test.
FIELDS(PartsPlayerProfileAchievement, normalQuestLabel, hardQuestLabel, unitNumLabel, storyUnlockLabel,
       joinArenaGroupInfomationLabel, joinArenaGroupLabel, Optional(normalArenaRankingLabel),
       joinGrandArenaGroupInfomationLabel, joinGrandArenaGroupLabel, Optional(grandArenaRankingLabel), tower,
       towerFloorLabel, towerExQuestLabel)

void PartsPlayerProfileAchievement::Initialize(const ProfileDataForView& profile)
{
    const ProfileUserInfo& user = profile.UserInfo;
    int normal = 0, hard = 0;
    // Each comparison adds 1 or 0, so a quest of another area type counts towards neither total.
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary()) {
        normal += quest->area_type() == NORMAL;
        hard += quest->area_type() == HARD;
    }
    normalQuestLabel->SetText(eTextId::PROGRESS_PARAM, profile.QuestsWithThreeStars(NORMAL), normal);
    hardQuestLabel->SetText(eTextId::PROGRESS_PARAM, profile.QuestsWithThreeStars(HARD), hard);
    unitNumLabel->SetTextNum(user.UnitNum);
    storyUnlockLabel->SetTextNum(user.OpenStoryNum);

    // SetArena asks the same question, so the caption and the value must change together: a date
    // under CREATED_DATE, otherwise a group number.
    eTextId caption = UserData::Instance()->IsReleaseArenaShuffle() ? eTextId::CREATED_DATE
                                                                    : eTextId::ARENA_RANKING_AFFILIATED_GROUP;
    joinArenaGroupInfomationLabel->SetText(caption);
    joinGrandArenaGroupInfomationLabel->SetText(caption);
    SetArena(joinArenaGroupLabel, normalArenaRankingLabel, user.ArenaGroup, user.ArenaTime, user.ArenaRank);
    SetArena(joinGrandArenaGroupLabel, grandArenaRankingLabel, user.GrandArenaGroup, user.GrandArenaTime,
             user.GrandArenaRank);
    SetTower(user.TowerClearedFloorNum, user.TowerClearedExQuestCount);
}

// Groups that are put together anew each season are known by that day.
void PartsPlayerProfileAchievement::SetArena(Ref<CustomUILabel> groupLabel, Ref<CustomUILabel> rankingLabel, int group,
                                             int64_t time, int rank)
{
    std::string none = ConstText::Name(eTextId::HYPHEN);
    // Below 1 means no group, and the rank is then withheld too: group 0 with rank 5 gives a
    // hyphen in both labels.
    if (group < 1)
        groupLabel->SetText(none);
    else if (UserData::Instance()->IsReleaseArenaShuffle())
        groupLabel->SetText(DateTimeUtils::ToStringFormatDate(DateTime{time}, true));
    else
        groupLabel->SetText(eTextId::ARENA_GROUP_KANA, group);
    if (rankingLabel)
        rankingLabel->SetText(eTextId::RANK_NUM, group < 1 ? none : std::to_string(rank));
}

void PartsPlayerProfileAchievement::SetTower(int clearedFloor, int clearedExQuests)
{
    constexpr int NEVER_BEEN_THERE = -1;
    // Judged by the viewer's time, not by the player shown. Before the release the labels keep
    // their old text, as the whole block is hidden.
    bool isReleased = TowerUtility::IsTowerReleased(UserData::Instance()->NowUnixTime());
    tower->SetActive(isReleased);
    if (!isReleased)
        return;
    // Different from 0, which is shown as a number. With -1 the count of extra quests is ignored
    // and hyphens stand in for both figures.
    if (clearedFloor == NEVER_BEEN_THERE) {
        std::string none = ConstText::Name(eTextId::HYPHEN);
        towerFloorLabel->SetText(eTextId::FLOOR_NUM, none);
        towerExQuestLabel->SetText(eTextId::PROGRESS_PARAM, none, none);
    } else {
        towerFloorLabel->SetText(eTextId::FLOOR_NUM, clearedFloor);
        towerExQuestLabel->SetText(eTextId::PROGRESS_PARAM, clearedExQuests, TowerUtility::CalcTowerExMaxCount());
    }
}
