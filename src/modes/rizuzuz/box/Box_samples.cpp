/*
 * Opens the box dialogs as samples without asking a server. The contents are first written into
 * the selected event's data, because the dialogs read the box and the lineup from there. Both come
 * from the same list, so the two dialogs agree.
 */
#include "data/master/event/MasterEventGachaData.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/BoxDialogs.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "player/TempData.h"
#include "ui/dialog/DialogSamples.h"

// The second box of the Lantern Fair: one with its rare prize, or one that can be exchanged
static void PutSampleBox(bool hasRareLeft)
{
    constexpr int FAIR = 10023;
    // The id serves as both the set and the reward, which is enough while no two prizes share a
    // reward.
    auto prize = [](int id, int left, bool isRare, const std::string& odds) {
        return EventBoxGachaSet{.BoxSetId = id,
                                .Step = 2,
                                .RewardType = eInventoryType::Item,
                                .RewardId = id,
                                .RewardCount = 3,
                                .InboxCount = 9,
                                .RemainInboxCount = left,
                                .ResetTarget = isRare,
                                .OddsFile = odds};
    };
    // hasRareLeft becomes the count of the rare prize, 1 or 0. The other two leave 4 + 2 = 6, so
    // the box is not empty even when the rare one is gone.
    List<EventBoxGachaSet> prizes{prize(31007, hasRareLeft, true, ""), prize(20001, 4, false, ""),
                                  prize(20002, 2, false, "lantern_equipment")};
    RizuzuzTempData& event = RizuzuzUtility::SelectedEvent();
    event.InitializeRizuzuzData(FAIR);
    event.SetNowBoxGachaData(*RizuzuzUtility::GetEventGachaData(FAIR), {2, prizes});
    event.SetBoxGachaLineupData(*RizuzuzUtility::GetEventGachaData(FAIR), prizes);
}

static void OpenSampleLineup(bool hasRareLeft)
{
    PutSampleBox(hasRareLeft);
    Dialogs::OpenRizuzuzGachaLineup(2, nullptr);
}

// The forced form goes with a box whose rare prize is gone, hence the negation.
static void OpenSampleBox(bool isForced)
{
    PutSampleBox(!isForced);
    Dialogs::OpenRizuzuzGachaRemainReward(nullptr, isForced);
}

SAMPLE_DIALOG(OpenSampleLineup(true));
SAMPLE_DIALOG(OpenSampleLineup(false));
SAMPLE_DIALOG(OpenSampleBox(false));
SAMPLE_DIALOG(OpenSampleBox(true));
SAMPLE_DIALOG(OpenRizuzuzGachaSetting(nullptr));
