/*
 * Shows one boss on the map with his icon, difficulty, plate and lock, and works out his status
 * from the player's record, the daily limit and a saved flag. Initialize stores the boss and then
 * runs the helpers, which all read him from bossData. A boss in the landscape is visible at once
 * and takes no part in hiding or falling, while any other starts inactive and transparent.
 */
#include "modes/rizuzuz/map/PartsRizuzuzQuestBossPoint.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/RizuzuzRecords.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "engine/animator/Animator.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/scene/RizuzuzMapEvents.h"
#include "rules/RizuzuzReserves.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsMapPoint, PartsRizuzuzQuestBossPoint, bossDiffcultyLabel, newLight, atlasReplaceSprites,
          atlasReplaceHideLabels, lockIconPositions)

using namespace RizuzuzUtility;
using Difficulity = eRizuzuzBossDifficulity;

// An empty point answers with id 0.
int PartsRizuzuzQuestBossPoint::Id() const { return bossData ? bossData->boss_id : 0; }

void PartsRizuzuzQuestBossPoint::InitializeEmpty()
{
    bossData = nullptr;
    SetActive(false);
}

void PartsRizuzuzQuestBossPoint::Initialize(const Master::RizuzuzBoss& boss, Action<int> onTapped,
                                            Action<int> onTappedDisabled)
{
    // Only the address is kept, so the master row must outlive this point.
    bossData = &boss;
    onTap = onTapped;
    onTapDisabled = onTappedDisabled;
    // Has to be known before ShowDifficulty, which moves the lock only for a boss in the
    // landscape.
    isBgBoss = boss.disp_on_bg > 0;
    ReplaceAtlas(atlasReplaceSprites, atlasReplaceHideLabels);
    SetIcon(boss.icon_id);
    ShowDifficulty();
    SetIconStatus(FindStatus());
    SetViewState(ViewState::None);

    SetActive(isBgBoss);
    fallAnimator->SetEnabled(!isBgBoss);
    pointWidget->SetAlpha(isBgBoss ? 1 : 0);
}

PartsRizuzuzQuestBossPoint::QuestDungeonIconStatus PartsRizuzuzQuestBossPoint::FindStatus() const
{
    using enum QuestDungeonIconStatus;
    auto record = GetEventBossStatusInfo(bossData->boss_id);
    // The hardest boss stays locked on the map as long as this flag is reported, even if his
    // record says that he is unlocked.
    bool isStillToBeShown = Difficulity(bossData->difficulty) == Difficulity::VERY_HARD &&
                            CheckRizuzuzSave(eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE);
    // A used-up daily limit looks the same as a boss who was never unlocked. Otherwise an unlocked
    // record with KillNum 0 gives MAIN_QUEST_UNLOCK and one with KillNum 3 gives MAIN_QUEST_CLEAR.
    // A boss without a record also ends as MAIN_QUEST_CLEAR, unless the flag or the limit locks
    // him.
    if (isStillToBeShown || IsBossDailyLimit(bossData->boss_id) || (record && record->IsUnlocked < 1))
        return MAIN_QUEST_LOCK;
    return record && record->KillNum < 1 ? MAIN_QUEST_UNLOCK : MAIN_QUEST_CLEAR;
}

void PartsRizuzuzQuestBossPoint::SetIconStatus(QuestDungeonIconStatus newStatus)
{
    status = newStatus;
    SetLocked(status == QuestDungeonIconStatus::MAIN_QUEST_LOCK);
    // The light marks only a boss who can be fought and was not beaten yet.
    newLight->SetActive(status == QuestDungeonIconStatus::MAIN_QUEST_UNLOCK);
}

void PartsRizuzuzQuestBossPoint::ShowDifficulty()
{
    constexpr struct {
        Difficulity difficulty;
        eTextId text;
        eColor color;
    } LOOKS[] = {
        {Difficulity::NORMAL, eTextId::DIFFICULTY_NORMAL, eColor::DIFFICULTY_NORMAL},
        {Difficulity::HARD, eTextId::DIFFICULTY_HARD, eColor::DIFFICULTY_HARD},
        {Difficulity::VERY_HARD, eTextId::DIFFICULTY_VERY_HARD, eColor::DIFFICULTY_VERYHARD},
    };
    for (const auto& look : LOOKS)
        if (look.difficulty == Difficulity(bossData->difficulty)) {
            bossDiffcultyLabel->SetText(look.text);
            bossDiffcultyLabel->SetEffectColor(ColorUtil::Color(look.color));
        }
    questPointButton->UpdateWidgetColorList();
    SetStageInfoActive(true);
    // Difficulties count from 1 and the list from 0, so difficulty 3 takes entry 2. If the list is
    // too short for it, the lock stays where it was.
    int place = bossData->difficulty - 1;
    if (isBgBoss && place < lockIconPositions.Count())
        commonIconLock->sceneObject->SetPosition(lockIconPositions[place]->Position());
}

void PartsRizuzuzQuestBossPoint::Hide()
{
    if (!isBgBoss)
        EventMapPoint::Hide();
}

void PartsRizuzuzQuestBossPoint::FallAnimation()
{
    if (!isBgBoss)
        EventMapPoint::FallAnimation();
}

void PartsRizuzuzQuestBossPoint::SetStageInfoActive(bool active)
{
    bossDiffcultyLabel->SetActive(active);
    // One plate at most is on: difficulty 2 shows plate 1 and turns the others off. With no boss
    // they are all off, so this may also be called on an empty point.
    for (int i = 0; i < atlasReplaceSprites.Count(); i++)
        atlasReplaceSprites[i]->SetActive(active && bossData && i == bossData->difficulty - 1);
}
