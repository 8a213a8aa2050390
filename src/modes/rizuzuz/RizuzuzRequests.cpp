/*
 * Declares the event's four requests and spreads their answers over the player's data. Each Apply
 * works on the chosen event, so that must be set before an answer arrives. The top answer does the
 * most: it books the login bonus, keeps a copy of itself for the screens, replaces the bosses,
 * opens stories and holds mission notices back until ExecLoginBonus has run. The map's answer
 * brings quests, and the two mission answers are passed on to tasks shared with other missions.
 */
#include "modes/rizuzuz/RizuzuzRequests.h"

#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "network/Api.h"
#include "outgame/mission/MissionAnswers.h"
#include "player/Notification.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/RizuzuzReserves.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;

// Names become keys in snake case: eventId is sent as event_id. Those in Optional may be missing
// from an answer, and the member then keeps its default.
FIELDS(RizuzuzTopPostParam, eventId)
FIELDS(RizuzuzTopReceiveParam, EventStatus, Optional(Opening), Optional(Ending), Stories, Optional(AdditionalStories),
       Optional(BossTicketInfo), Bosses, Optional(EventDecks), Optional(LoginBonus), Optional(AddPresentCount),
       Missions, Optional(IsHardQuestUnlocked), Optional(SpecialBattleInfo), Optional(IsReleasePct), Optional(Quiz))
FIELDS(RizuzuzQuestTopPostParam, eventId)
FIELDS(RizuzuzQuestTopReceiveParam, QuestList, Optional(Bosses), Optional(Quiz))
FIELDS(RizuzuzMissionIndexPostParam, eventId)
FIELDS(RizuzuzMissionIndexReceiveParam, Missions, Optional(SeasonPack), DailyResetTime)
FIELDS(RizuzuzMissionAcceptPostParam, eventId, type, id, buyId)
OPTIONAL_FIELDS(RizuzuzMissionAcceptReceiveParam, TeamLevel, TeamExp, StaminaInfo, Rewards, FlagExchangeTeamExp,
                AddPresentCount, ReleaseContents)

DEFINE_API(RizuzuzTop)
DEFINE_API(RizuzuzQuestTop)
DEFINE_API(RizuzuzMissionIndex)
DEFINE_API(RizuzuzMissionAccept)

static void OpenStory(const RizuzuzEventStoryState& story)
{
    if (story.IsUnlocked > 0)
        UserData::Instance()->EventUnlockStoryIdList.Add(story.StoryId);
}

// The screen tells them once the login bonus is over.
static void HoldBackMissionNotices(const Shared<Notification>& notification)
{
    if (!notification || notification->Mission.IsEmpty())
        return;
    ViewManager::Instance()->CancelOpenMissionNoticeWindow();
    UserData::Instance()->RizuzuzMissionData->ForceRemoveMissionNoticeInfo(notification->Mission);
}

// Who hasn't opened the normal boss by himself meets it after some days. That is noticed once in an event.
static void NoticeNormalBoss()
{
    // The normal boss must be open and the event in its OPEN period; until then nothing is saved
    // and the next answer asks again.
    auto boss = GetEventBossStatusInfo(GetCurrentEventBossId(eRizuzuzBossDifficulity::NORMAL));
    if (SelectedEvent().GetSelectEventPeriod() != eEventPeriod::OPEN || !boss || boss->IsUnlocked == 0 ||
        CheckRizuzuzSave(eSaveType::NORMAL_BOSS_FORCE_UNLOCK))
        return;
    // These counts describe a boss that was opened for the player and that he hasn't touched: it
    // appeared once, with no attack and no kill. One attack is enough to leave the notice out.
    if (boss->IsForceUnlocked != 0 && boss->AppearNum == 1 && boss->AttackNum == 0 && boss->KillNum == 0) {
        SetRizuzuzSave(eSaveType::MAP_BOSS_UNLOCK_RESERVE);
        SetRizuzuzSave(eSaveType::TOP_NORMAL_BOSS_UNLOCK_RESERVE);
    }
    // Set even if nothing was reserved, so a boss that the player opened by himself isn't looked
    // at again in this event.
    SetRizuzuzSave(eSaveType::NORMAL_BOSS_FORCE_UNLOCK);
}

// What he can't carry has become a present.
static List<InventoryInfo> Taken(List<InventoryInfo> rewards)
{
    // With a Count of 50 and 30 received, 30 remain. A Received of -1 leaves the Count as it is.
    for (InventoryInfo& reward : rewards)
        if (reward.Received != -1)
            reward.Count = std::min(reward.Count, reward.Received);
    return rewards;
}

void RizuzuzTopReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // Must come before an older bonus is carried over below, or rewards that were booked with the
    // earlier answer would be booked again.
    if (LoginBonus)
        user->UpdateCurrencyAndAddInventory(nullptr, {Taken(LoginBonus->Rewards)});
    UpdateEventPeriod(SelectedEvent().SelectedEventId);
    user->PresentInfo->AddPresentCount(AddPresentCount);
    SelectedEvent().IsExecutedRizuzuzTopApi = true;
    // Asking again on the same day can bring an answer without rewards. The earlier bonus is then
    // kept, so ExecLoginBonus can still show it; if it was shown already, its rewards are empty
    // and nothing appears twice.
    if (Shared<RizuzuzTopReceiveParam> before = SelectedEvent().TopReceiveParam)   // what nobody has shown yet
        if (before->LoginBonus && (!LoginBonus || LoginBonus->Rewards.IsEmpty()))
            LoginBonus = before->LoginBonus;
    // The copy has to be made after the bonus is settled, since the screens read the copy and not
    // this answer.
    SelectedEvent().TopReceiveParam = MakeShared<RizuzuzTopReceiveParam>(*this);
    for (const DeckData& deck : EventDecks)
        user->AddDeckData(deck);
    // An empty list clears the bosses here, unlike in the map's answer.
    SelectedEvent().SetBosses(Bosses);
    if (Opening)
        OpenStory(*Opening);
    for (const RizuzuzEventStoryState& story : AdditionalStories)
        OpenStory(story);
    if (!ClanBattleTempData::Instance())
        ClanBattleTempData::Init();
    // This answer has neither a reset time nor season packs, hence the 0 and the empty list.
    TaskImplUtility::CommonMissionIndexTask({Missions, 0, {}, MissionData::eMissionGroup::RIZUZUZ});
    HoldBackMissionNotices(Notification);
    NoticeNormalBoss();
    SelectedEvent().SetRizuzuzQuizInfos(Quiz);
}

void RizuzuzQuestTopReceiveParam::Apply()
{
    SelectedEvent().SetQuests(QuestList);
    if (!Bosses.IsEmpty())
        SelectedEvent().SetBosses(Bosses);
    SelectedEvent().SetRizuzuzQuizInfos(Quiz);
}

void RizuzuzMissionIndexReceiveParam::Apply()
{
    UpdateEventPeriod(SelectedEvent().SelectedEventId);
    TaskImplUtility::CommonMissionIndexTask(
        {Missions, DailyResetTime, SeasonPack, MissionData::eMissionGroup::RIZUZUZ});
}

// The values are matched by their place, and the present count stands before the flag here, the
// other way round than in this struct.
TaskImplUtility::ParamCommonMissionAccept RizuzuzMissionAcceptReceiveParam::Common() const
{
    return {TeamLevel, TeamExp, StaminaInfo, Rewards, AddPresentCount, FlagExchangeTeamExp};
}

void RizuzuzMissionAcceptReceiveParam::Apply() { TaskImplUtility::CommonMissionAcceptTask(Common()); }
