// The ways that begin with a question to the server. Until it has answered, the player stays where he is.
#include "data/ClanTempData.h"
#include "data/DungeonTempData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/dungeon/DungeonRequests.h"
#include "modes/dungeon/DungeonUtility.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/home/ViewUtil.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/StoryUtility.h"
#include "ui/screen/ViewManager.h"

static void Go(eViewId view) { ViewManager::Instance()->ChangeView(view); }

static void EnterDungeonArea(int areaId, const Action<>& errorCallback)
{
    auto api = ApiManager::Instance();
    // The open status is brought up to date before the request goes out, not after its answer.
    DungeonUtility::UpdateDungeonOpenStatus(areaId);
    api->AddDungeonEnterAreaPostParam({.dungeonAreaId = areaId});
    // The map opens once the server has agreed. On failure the error's number is dropped and
    // errorCallback runs without it. Both lambdas hold copies, as the answer comes after this
    // function has returned.
    api->Exec(Bind(api, [areaId] { DungeonUtility::ChangeDungeonMapView(areaId); }),
              Bind(api, [errorCallback](int) { errorCallback(); }));
}

// The first clear of an area has a story. The oldest one that he hasn't seen comes before the dungeon.
static int UnseenDungeonStory()
{
    // Takes the first match in the list's own order, so "oldest" holds as long as the list is in
    // order of clearing. If the story of area 1 is viewed and those of 2 and 3 are not, the story
    // of 2 is returned.
    for (int areaId : DungeonTempData::Instance()->DungeonClearedAreaIdList) {
        auto area = MasterDataManager::Instance()->masterDungeonAreaData->Get(areaId);
        // An area missing from the master data gives no status and is passed over, as is a story
        // without one.
        const UserStory* status = area ? StoryUtility::StatusOfStory(area->InitialClearStoryId) : nullptr;
        if (status && status->State == static_cast<int>(eStoryStatus::UNVIEWED))
            return status->StoryId;
    }
    return 0;
}

// Somebody who has left it in the middle of an area goes on there.
void ViewUtil::ChangeToDungeon(Action<> errorCallback)
{
    auto api = ApiManager::Instance();
    DungeonTempData::Init();
    api->AddDungeonInfoPostParam({});
    // errorCallback is kept for the second request, the one that enters an area. This first
    // request is given no error handler.
    api->Exec(Bind(api, [errorCallback] {
        int areaId = DungeonTempData::Instance()->EnterAreaId;
        if (areaId != 0)
            EnterDungeonArea(areaId, errorCallback);
        else if (int storyId = UnseenDungeonStory())
            DungeonUtility::TellStory(storyId, eViewId::DUNGEON_TOP);
        else
            Go(eViewId::DUNGEON_TOP);
    }));
}

static void AskForClan(int clanId, Action<> onAnswered)
{
    auto api = ApiManager::Instance();
    api->AddClanInfoPostParam(ClanInfoPostParam::Of(clanId));
    // Errors go to the clan's common handler, and onAnswered isn't run for them.
    api->Exec(std::move(onAnswered), &ClanUtility::OnErrorClanApiRequest);
}

// Selects the player's clan for the list of members: his own, or one that he waits for.
static bool SelectOwnClan()
{
    auto clan = ClanTempData::Instance();
    bool isNear = clan->UserStatus == eUserClanJoinStatus::JOINING || clan->UserStatus == eUserClanJoinStatus::REQUEST;
    if (isNear && clan->InfoData)
        TempData::Instance()->SelectedClanId = clan->InfoData->ClanId;
    // True even if InfoData is missing. SelectedClanId then keeps its former value, so the result
    // tells the player's standing and not that an id was written.
    return isNear;
}

static void GoToClan()
{
    // Runs after the answer, because UserStatus is what the server has just told.
    switch (ClanTempData::Instance()->UserStatus) {
    case eUserClanJoinStatus::JOINING:
        return Go(eViewId::CLAN_TOP);
    case eUserClanJoinStatus::REQUEST:
        // Must come before ChangeToClanMemberList, which takes the clan's id from TempData.
        SelectOwnClan();
        return ViewUtil::ChangeToClanMemberList();
    default:
        return Go(eViewId::CLAN_JOIN);
    }
}

void ViewUtil::ChangeToClanTop(Action<> callback)
{
    ClanTempData::Init();
    // A given callback replaces GoToClan, so its owner decides where to go. The explicit Action is
    // needed to give both sides of the choice one type.
    AskForClan(0, callback ? std::move(callback) : Action<>(&GoToClan));
}

void ViewUtil::ChangeToClanBattle(const List<BossReward>& bossRewardList)
{
    // The rewards are stored before the request, so they are in place when the answer opens the
    // screen.
    ClanBattleTempData::Init()->BeforBossRewardList = bossRewardList;
    ClanBattleUtil::GetClanBattleTopInfo([] { Go(eViewId::CLAN_BATTLE_TOP); });
}
void ViewUtil::ChangeToClanBattle() { ChangeToClanBattle({}); }

void ViewUtil::ChangeToClanMemberListFromSystemId()
{
    ClanTempData::Init();
    auto user = UserData::Instance();
    // Asks for membership and not for a pending request: a player who still waits goes to
    // CLAN_JOIN here, while JumpToClanMemberList would show him the list.
    if (!user->IsInClan())
        return Go(eViewId::CLAN_JOIN);
    TempData::Instance()->SelectedClanId = user->UserClan->ClanId;
    ChangeToClanMemberList();
}

// Meanwhile he may have been sent away. The other screen tells him.
static void GoToOwnMembers() { Go(SelectOwnClan() ? eViewId::CLAN_MEMBER_LIST : eViewId::CLAN_JOIN); }

void ViewUtil::ChangeToClanMemberList()
{
    auto clan = ClanTempData::CreateInstance();
    auto user = UserData::Instance();
    int clanId = TempData::Instance()->SelectedClanId;
    // His own clan is asked for as a member, and GoToOwnMembers then checks his standing again.
    // Another clan, or one he only waits for, goes through the request for other clans.
    if (user->UserClan && user->UserClan->ClanId == clanId && clan->UserStatus == eUserClanJoinStatus::JOINING)
        return AskForClan(clanId, &GoToOwnMembers);
    auto api = ApiManager::Instance();
    api->AddOtherClanInfoPostParam({.clanId = clanId});
    api->Exec([] { Go(eViewId::CLAN_MEMBER_LIST); }, &ClanUtility::OnErrorClanApiRequest);
}

void ViewUtil::JumpToClanMemberList()
{
    ClanTempData::Init();
    // The status is asked for afresh before it is judged. A member is thus asked about twice, here
    // and in ChangeToClanMemberList.
    AskForClan(0, [] {
        if (SelectOwnClan())
            ViewUtil::ChangeToClanMemberList();
        else
            Go(eViewId::CLAN_JOIN);
    });
}
