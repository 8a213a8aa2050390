/*
 * Spreads the rewards over plates that lie side by side in a scroll view. The arrows just ask for
 * another plate to be centred, and onChangeScroll, called for whichever plate comes to the middle,
 * keeps the index, the sound and the arrows up to date. So swipes and arrows take the same way.
 */
#include "modes/quest/detail/PartsDropRewardList.h"

#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/UICenterOnChild.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsDropRewardPlate, itemIcons, Optional(headers))
FIELDS(PartsDropRewardList, uiScrollView, uiCenterOnChild, beforeArrowButton, nextArrowButton, emptyLabel)

static constexpr int OF_A_PAGE = 5;

// The number of certain ones is counted from this page's first icon and may be negative or larger
// than the page. With 7 certain rewards the pages get 7, 2 and -3: five headers, two, and none.
void PartsDropRewardPlate::SetData(const List<InventoryInfo>& rewards, int certain)
{
    for (int i = 0; i < rewards.Count(); i++) {
        ItemIcon& icon = icons.At(i, itemIcons);
        icon.SetId(rewards[i].Id, rewards[i].Type);
        if (rewards[i].Count > 0)   // or nobody knows how many it will be
            icon.SetUseNum(rewards[i].Count);
        icon.SetNumberSize(30);
        Dialogs::TellWhenHeld(icon, rewards[i].Type);
    }
    // Hides the icons that are left from a longer list before.
    icons.HideFrom(rewards.Count());
    for (int i = 0; i < headers.Count(); i++)
        headers[i]->SetActive(i < certain);
}

eResourceId PartsDropRewardList::Plate() const { return eResourceId::PARTS_DROP_REWARD_PLATE; }

void PartsDropRewardList::Init(const List<InventoryInfo>& rewards, int certain)
{
    constexpr float PAGE_WIDTH = 420;
    FindManagers();
    // Init may be called again for another quest, so the old pages go first.
    for (const Ref<PartsDropRewardPlate>& page : dropRewardPlateList)
        page->sceneObject->Destroy();
    dropRewardPlateList.Clear();
    for (int first = 0; first < rewards.Count(); first += OF_A_PAGE) {
        auto page = resourceMgr->InstantiateAndGetComponent<PartsDropRewardPlate>(
            Plate(), uiCenterOnChild->sceneObject);
        // The page isn't in the list yet, so the count is its own index: 0, 420, 840 and so on.
        page->sceneObject->SetLocalPosition({PAGE_WIDTH * static_cast<float>(dropRewardPlateList.Count()), 0});
        List<InventoryInfo> shown;
        // The last page may be shorter: 12 rewards make pages of 5, 5 and 2.
        for (int i = first; i < std::min(first + OF_A_PAGE, rewards.Count()); i++)
            shown.Add(rewards[i]);
        page->SetData(shown, certain - first);
        dropRewardPlateList.Add(page);
    }
    uiCenterOnChild->onCenter = Bind(this, &PartsDropRewardList::onChangeScroll);
    beforeArrowButton->onClick = {Bind(this, &PartsDropRewardList::ChangePage, -1)};
    nextArrowButton->onClick = {Bind(this, &PartsDropRewardList::ChangePage, 1)};
    emptyLabel->SetActive(rewards.IsEmpty());
    beforeArrowButton->SetActive(false);
    nextArrowButton->SetActive(dropRewardPlateList.Count() > 1);
    // The index is back at 0 before the scrolling starts, so that onChangeScroll finds no change
    // at the first page and plays no sound.
    if (std::exchange(scrollIndex, 0) > 0 && !dropRewardPlateList.IsEmpty())   // the last box has been turned
        uiCenterOnChild->CenterOn(dropRewardPlateList[0]->sceneObject);
}

void PartsDropRewardList::SetDepth(int depth)
{
    Ref<UIPanel> panel = uiScrollView->GetComponent<UIPanel>();
    panel->SetDepth(depth);
    panel->SetSortingOrder(depth);
}

void PartsDropRewardList::ChangePage(int step)
{
    // Adding the count keeps the sum from going below zero: of three pages, one step back from 0
    // gives (0 + 3 - 1) % 3 = 2. Without pages this would divide by zero, but then Init has hidden
    // both arrows.
    int count = dropRewardPlateList.Count();
    uiCenterOnChild->CenterOn(dropRewardPlateList[(scrollIndex + count + step) % count]->sceneObject);
}

void PartsDropRewardList::onChangeScroll(Ref<SceneObject> centered)
{
    // Something centred that is none of the pages leaves the index as it was, and the sound is
    // kept for a real change.
    int before = scrollIndex;
    for (int i = 0; i < dropRewardPlateList.Count(); i++)
        if (dropRewardPlateList[i]->sceneObject == centered)
            scrollIndex = i;
    if (scrollIndex != before)
        soundMgr->PlaySe(eSE::SYS_SWIPE);
    beforeArrowButton->SetActive(scrollIndex > 0);
    nextArrowButton->SetActive(scrollIndex < dropRewardPlateList.Count() - 1);
}
