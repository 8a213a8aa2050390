/*
 * Spreads the rewards of a victory over pages of ten, lets them appear page after page, and then
 * lets the player leaf through them. Initialize has to come first, as it builds the pages and the
 * arrows' handlers. After that Show plays everything in order, or SkipAllAnimation jumps to the
 * state in which Show would end. Both leave the last page in view, and currentIndex tells Turn and
 * ShowArrows which one that is.
 */
#include "modes/quest/result/PartsResultRewardController.h"

#include "engine/ui/UIPanel.h"
#include "modes/quest/result/PartsResultRewardList.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsResultRewardController, pageParent, rewardEmptyAlert, leftArrow, rightArrow)

void PartsResultRewardController::Initialize(const Rewards& rewards)
{
    // The count runs on through all five lists, so a page can hold rewards of several kinds. Those
    // with Id 0 are passed over before counting and leave no gap. After ten others the next one
    // has place 10 % 10 = 0 and opens a second page.
    auto add = [this](const List<RewardData>& some, eResourceId look) {
        for (const RewardData& reward : some) {
            if (reward.Id == 0)
                continue;
            int place = count++ % PartsResultRewardList::DISPLAY_REWARD_NUM;
            if (place == 0) {
                auto page = ResourceManager::Instance()->InstantiateAndGetComponent<PartsResultRewardList>(
                    eResourceId::PARTS_RESULT_REWARD_LIST, pageParent->sceneObject);
                page->Init();
                // The first page stays in view, the later ones wait aside until Turn slides them
                // in.
                if (!partsRewardLists.IsEmpty())
                    page->SetInitAnimePosition();
                partsRewardLists.Add(page);
            }
            partsRewardLists.Last()->Add(reward, reward.IsRare ? eResourceId::PARTS_RESULT_ICON_RARE : look);
        }
    };
    add(rewards.first, eResourceId::PARTS_QUEST_RESULT_FIRST_REWARD);
    add(rewards.win, eResourceId::PARTS_QUEST_RESULT_WIN_REWARD);
    add(rewards.rank, eResourceId::PARTS_QUEST_RESULT_RANK_REWARD);
    add(rewards.special, eResourceId::PARTS_QUEST_RESULT_REWARD);
    add(rewards.drops, eResourceId::PARTS_QUEST_RESULT_REWARD);

    rewardEmptyAlert->SetActive(partsRewardLists.IsEmpty());
    leftArrow->onClick = {Bind(this, &PartsResultRewardController::Turn, -1)};
    rightArrow->onClick = {Bind(this, &PartsResultRewardController::Turn, 1)};
    ShowArrows(false);
}

void PartsResultRewardController::SetDepth(int depth)
{
    pageParent->SetDepth(depth + 1);
    pageParent->SetSortingOrder(depth + 1);
}

Routine PartsResultRewardController::Show()
{
    constexpr float READ_TIME = 0.6f;   // a glance at the last one before the page turns
    for (int i = 0; i < partsRewardLists.Count(); i++) {
        if (i > 0) {
            co_await Seconds(READ_TIME);
            Turn(1);
            // Turn has just shown the arrows. They are hidden again, because a press now would
            // move currentIndex while this loop goes on by its own i.
            ShowArrows(false);
            co_await Seconds(HorizontallySlidePlate::POS_ANIME_TIME);
        }
        co_await partsRewardLists[i]->Appear();
    }
    ShowArrows(true);
}

void PartsResultRewardController::SkipAllAnimation()
{
    // Without any page, Count() - 1 would be -1, hence the lower bound of 0.
    currentIndex = std::max(0, partsRewardLists.Count() - 1);
    for (int i = 0; i < partsRewardLists.Count(); i++) {
        partsRewardLists[i]->Init();
        partsRewardLists[i]->SkipAnimation();
        if (i != currentIndex)
            partsRewardLists[i]->SetInitAnimePosition();
    }
    ShowArrows(true);
}

void PartsResultRewardController::Turn(int step)
{
    // The neighbour must exist. ShowArrows sees to that by hiding the arrow that would lead past
    // either end.
    PartsResultRewardList &from = *partsRewardLists[currentIndex], &to = *partsRewardLists[currentIndex + step];
    currentIndex += step;
    if (step > 0) {
        from.PlayLeftOutAnimation();
        to.PlayRightInAnimation();
    } else {
        from.PlayRightOutAnimation();
        to.PlayLeftInAnimation();
    }
    ShowArrows(true);
}

void PartsResultRewardController::ShowArrows(bool isShown)
{
    leftArrow->SetActive(isShown && currentIndex > 0);
    rightArrow->SetActive(isShown && currentIndex + 1 < partsRewardLists.Count());
}
