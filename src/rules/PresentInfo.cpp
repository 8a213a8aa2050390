/*
 * This keeps the loaded part of a list of presents and, apart from it, the number that wait.
 * Changes of that number are announced through PlayerEvents, while pages and resets are silent.
 * For the history, AddPage comes first and LastCountUpdate after it, as the latter compares the
 * length with that of its last call.
 */
#include "rules/PresentInfo.h"

#include "player/PlayerEvents.h"

FIELDS(PresentHistoryInfo, PresentId, RewardType, RewardId, RewardCount, MessageId, MessageParamValue1,
       MessageParamValue2, MessageParamValue3, MessageParamValue4, CreateTime)
FIELDS_ON(PresentHistoryInfo, PresentParameter, RewardRarity, RewardLimitFlag, RewardLimitTime)

void PresentInfo::Reset()
{
    PresentList.Clear();
    PresentCount = PresentIndex = lastCount = 0;
    IsPresentListStored = IsDataReceiveFinish = false;
}

void PresentInfo::AddPresentCount(int count)
{
    if (count == 0)
        return;
    // The number is set and announced first, so those who hear of the added presents already find
    // it.
    UpdatePresentCount(PresentCount + count);
    PlayerEvents::OnChange(PlayerEvents::eChange::PRESENT_ADDED);
}

void PresentInfo::UpdatePresentCount(int count)
{
    PresentCount = count;
    PlayerEvents::OnChange(PlayerEvents::eChange::PRESENT_COUNT);
}

void PresentInfo::AddPage(const List<PresentParameter>& presents)
{
    if (presents.IsEmpty())
        return;
    // The list is cut where the new page begins: with 1 to 40 loaded, a page of 6 to 8 keeps five
    // and makes eight.
    for (int i = PresentList.Count() - 1; i >= 0; i--)
        if (PresentList[i].PresentId == presents[0].PresentId) {
            PresentList.Resize(i);
            break;
        }
    PresentList.AddRange(presents);
}

bool PresentInfo::LastCountUpdate()
{
    int count = PresentList.Count();
    bool isNew = count != lastCount;
    lastCount = count;
    // Only for a history, with its pages of 50. It ends when nothing came or the last page was
    // short: 100 goes on, 120 is the end.
    IsDataReceiveFinish = !isNew || count % numberOfDataInPage != 0;
    return isNew;
}
