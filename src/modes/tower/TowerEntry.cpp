/*
 * Asks the server for the tower's state and picks what the player sees next. RequestTowerTop
 * clears what an earlier season left in the shared TowerTempData, sends the request and counts the
 * answers. GoToTowerTop adds OpenTop, which plays a registered opening story or goes straight to
 * the top view. Unlocked stories wait in the same TowerTempData until OpenUnlockedStory takes them
 * out.
 */
#include "modes/tower/TowerEntry.h"

#include "core/SingletonTree.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "modes/tower/TowerRequests.h"
#include "modes/tower/TowerTempData.h"
#include "network/ApiManager.h"
#include "outgame/release/ReleaseDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TowerUtility.h"
#include "story/StoryReading.h"
#include "ui/screen/ViewManager.h"

class TowerTask;

// Has to run before the answer is applied, which stores the new schedule id: from then on both ids
// are equal and nothing would be reset.
static void ForgetLastSeason(TowerTempData& tower)
{
    auto season = TowerUtility::GetCurrentSchedule();
    if (!season || season->tower_schedule_id == UserData::Instance()->TowerLastLoginScheduleId)
        return;
    bool isStoryDialogOpen = tower.IsStoryDialogOpen;
    tower.ResetData();
    tower.IsStoryDialogOpen = isStoryDialogOpen;
}

// The clan's extra floors are long lists: they come along with the first answer, and then only now and then.
void TowerUtility::RequestTowerTop(Action<> onAnswered, Action<int> onRefused)
{
    auto user = UserData::Instance();
    auto tower = CreateSingletonTree<TowerTask>().Get<TowerTempData>();
    ForgetLastSeason(*tower);
    // With an interval of 3 the count climbs from 0 to 4 over four answers; the fifth request asks
    // for the lists, and its answer sets the count back to 0.
    bool isTimeForClan =
        user->TowerTopConnectingCount > user->InitSettingParameter->TowerSetting->GetClearedExQuestInterval;
    auto api = ApiManager::Instance();
    api->AddTowerTopPostParam({tower->IsFirst, tower->IsFirst || isTimeForClan});
    api->Exec(Bind(api,
                   [isTimeForClan, onAnswered] {
                       // Only an answer moves the count, so a refused request for the lists is
                       // still due the next time.
                       int& count = UserData::Instance()->TowerTopConnectingCount;
                       count = isTimeForClan ? 0 : count + 1;
                       onAnswered();
                   }),
              onRefused);
}

static void OpenTop()
{
    int opening = CreateSingletonTree<TowerTask>().Get<TowerTempData>()->RegisteredOpeningId;
    if (opening == TowerDefine::INVALID_STORY_ID)
        return ViewManager::Instance()->ChangeView(eViewId::TOWER_TOP);
    StoryUtility::PlayContentOp(opening, eViewId::TOWER_TOP, [] { TempData::Instance()->IsStoryViewing = true; });
}

void TowerUtility::GoToTowerTop(Action<int> onRefused) { RequestTowerTop(&OpenTop, std::move(onRefused)); }

void TowerUtility::OpenUnlockedStory(TowerTempData& tower, Action<> callback)
{
    List<int> storyIds;
    // Takes the ids out of the shared list, so that a second call finds nothing and goes on to the
    // callback at once.
    storyIds.AddRangeIfNoContains(std::exchange(tower.UnlockedStoryIdList, {}));
    if (storyIds.IsEmpty())
        return callback();
    storyIds.Sort([](int a, int b) { return a < b; });
    Dialogs::OpenReleaseStory(storyIds, std::move(callback));
}

List<TowerClanMemberInfo> TowerUtility::SearchArrivedMember(const List<TowerClanMemberInfo>& members, int floorNum,
                                                            int exQuestId)
{
    auto hasCleared = [exQuestId](const TowerClanMemberInfo& member) {
        for (const ClearedExQuestList& quest : member.ClearedExQuestList)
            if (quest.QuestId == exQuestId)
                return true;
        return false;
    };
    // With an extra quest's id floorNum plays no part; without one only the floor counts.
    List<TowerClanMemberInfo> arrived;
    for (const TowerClanMemberInfo& member : members)
        if (exQuestId == TowerDefine::INVALID_EX_QUEST_ID ? member.FloorNum == floorNum : hasCleared(member))
            arrived.Add(member);
    return arrived;
}
