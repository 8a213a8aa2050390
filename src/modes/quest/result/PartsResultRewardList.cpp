/*
 * Holds the icons of one page: Add puts them in hidden, and Appear or SkipAnimation brings them
 * out. Both end by letting the icons tell about themselves when held.
 */
#include "modes/quest/result/PartsResultRewardList.h"

#include "engine/animator/Animator.h"
#include "modes/quest/result/PartsQuestResultRewardIcon.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

FIELDS_ON(HorizontallySlidePlate, PartsResultRewardList, slots)

void PartsResultRewardList::Add(const RewardData& reward, eResourceId look)
{
    // The number of icons so far is the index of the next free slot, so icon and slot keep the
    // same index and Arrange can move the slots alone.
    auto icon = ResourceManager::Instance()->InstantiateAndGetComponent<PartsQuestResultRewardIcon>(look, slots[icons.Count()]);
    icon->SetRewardData(reward);
    icon->SetActive(false);
    icons.Add(icon);
    Arrange();
}

// In the middle of the page; more than five in two rows, as equal as can be
void PartsResultRewardList::Arrange()
{
    constexpr int LONGEST_ROW = 5;
    constexpr float DISTANCE = 148, ROW_DISTANCE = 152;
    // Rounded up, so the first row gets the odd one: 7 icons make rows of 4 and 3, with x from
    // -1.5 to 1.5 and from -1 to 1 distances, and y at 76 and -76.
    int count = icons.Count(), rows = count > LONGEST_ROW ? 2 : 1, inFirstRow = (count + rows - 1) / rows;
    for (int i = 0; i < count; i++) {
        int row = i / inFirstRow, inRow = row == 0 ? inFirstRow : count - inFirstRow;
        float x = static_cast<float>(i % inFirstRow) - static_cast<float>(inRow - 1) / 2;
        float y = static_cast<float>(rows - 1) / 2 - static_cast<float>(row);
        slots[i]->SetLocalPosition({x * DISTANCE, y * ROW_DISTANCE, 0});
    }
}

Routine PartsResultRewardList::Appear()
{
    for (const Ref<PartsQuestResultRewardIcon>& icon : icons) {
        icon->SetActive(true);
        co_await Seconds(icon->UntilNext());
    }
    // Needs at least one icon; the controller makes a page only when it has a reward for it.
    co_await Animator::EndOf(icons.Last()->IconAnimator());
    TellWhenHeld();
}

void PartsResultRewardList::SkipAnimation()
{
    for (const Ref<PartsQuestResultRewardIcon>& icon : icons) {
        icon->SetActive(true);
        icon->IconAnimator()->SkipToEnd();
    }
    TellWhenHeld();
}

void PartsResultRewardList::TellWhenHeld()
{
    for (const Ref<PartsQuestResultRewardIcon>& icon : icons)
        icon->TellWhenHeld();
}
