/*
 * Takes the server's answers about an event's boxes into the temporary data of the selected event.
 * The macros tie the parameter structs to their calls, and an answer's Apply then hands its
 * contents on. A draw does the most: it changes the rewards, the box, the bosses and the count of
 * presents, and may announce the special boss.
 */
#include "modes/rizuzuz/box/BoxGachaRequests.h"

#include "data/master/event/MasterEventGachaData.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "network/Api.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/RizuzuzReserves.h"

using namespace RizuzuzUtility;

// The members' names make the keys of the exchange: eventId travels as event_id, and
// EventGachaInfo is read from event_gacha_info. Renaming a member therefore changes what is sent
// or understood.
FIELDS(EventGachaIndexPostParam, eventId, gachaId)
FIELDS(EventGachaIndexReceiveParam, EventGachaInfo)
FIELDS(EventGachaExecPostParam, eventId, gachaId, gachaTimes, currentCostNum)
FIELDS(EventGachaExecReceiveParam, DrawResult, Optional(RewardInfoList), Optional(AddPresentCount),
       Optional(UnlockBosses))
FIELDS(EventGachaResetPostParam, eventId, gachaId)
FIELDS(EventGachaResetReceiveParam, EventGachaInfo)
FIELDS(EventGachaLineupPostParam, eventId, gachaId)
FIELDS(EventGachaLineupReceiveParam, EventGachaLineup)

DEFINE_API(EventGachaIndex)
DEFINE_API(EventGachaExec)
DEFINE_API(EventGachaReset)
DEFINE_API(EventGachaLineup)

// Without a gacha the event has no boxes that an answer could change.
static Ref<const Master::EventGachaData> Gacha() { return GetEventGachaData(SelectedEvent().SelectedEventId); }

void EventGachaIndexReceiveParam::Apply()
{
    // The answer goes to the event that is selected when it arrives, not to the eventId of the
    // request, so the selection must not change in between.
    UpdateEventPeriod(SelectedEvent().SelectedEventId);
    if (auto gacha = Gacha())
        SelectedEvent().SetNowBoxGachaData(*gacha, EventGachaInfo);
}

// He is explained on the first occasion only, and the event's first screen announces him each time.
static void NoticeSpecialBoss(const List<RizuzuzEventBossStatus>& bosses)
{
    auto save = SaveDataManager::Instance();
    int specialBoss = GetCurrentEventBossId(eRizuzuzBossDifficulity::SPECIAL);
    for (const RizuzuzEventBossStatus& boss : bosses) {
        // News is a boss who is unlocked, appears for the first time and has not been attacked:
        // appear_num 1 with attack_num 0 passes, attack_num 1 does not.
        if (boss.BossId != specialBoss || boss.IsUnlocked == 0 || boss.AppearNum != 1 || boss.AttackNum != 0)
            continue;
        if (!save->EventRizuzuzSpecialBossUnlockGachaResult()) {
            SelectedEvent().IsSpecialBossTutorialReserve = true;
            save->SetEventRizuzuzSpecialBossUnlockGachaResult(true);
        }
        // Stands outside the condition above, so the announcement comes again at a later unlock,
        // when the explanation is already spent.
        SetRizuzuzSave(eSaveType::SPECIAL_BOSS_UNLOCK);
    }
}

void EventGachaExecReceiveParam::Apply()
{
    // The same DrawResult serves twice: for the rewards that the result screen shows, and for what
    // is left in the box.
    SelectedEvent().SetBoxGachaRewardData(DrawResult, RewardInfoList);
    SelectedEvent().SetBoxGachaDrawResultData(DrawResult);
    RizuzuzUtility::UnlockBosses(UnlockBosses);
    UserData::Instance()->PresentInfo->AddPresentCount(AddPresentCount);
    NoticeSpecialBoss(UnlockBosses);
}

void EventGachaResetReceiveParam::Apply()
{
    if (auto gacha = Gacha())
        SelectedEvent().SetNowBoxGachaData(*gacha, EventGachaInfo);
}

void EventGachaLineupReceiveParam::Apply()
{
    if (auto gacha = Gacha())
        SelectedEvent().SetBoxGachaLineupData(*gacha, EventGachaLineup);
}
