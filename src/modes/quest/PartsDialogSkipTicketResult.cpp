/*
 * Plays a fight for the skipped runs and then shows their totals. The param brings the result in,
 * InitializeParam loads the scene and empties the labels, and FinishShow starts Fight, which ends
 * by calling ShowRewards. StartHide stops the fight, wherever it is, and removes the figures.
 * Either figure may be missing; the fight then goes on without it.
 */
#include "modes/quest/PartsDialogSkipTicketResult.h"

#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "modes/quest/SkipTicketTotalRewardPlateController.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogSkipTicketResult, stage, background, charaPosition, monsterPosition, rewardList, runLabel, expLabel,
       goldLabel, levelUpLabel)

using Anime = eSkeletonCharacterAnimeId;

// The base is told which resource to build, so whoever opens the dialog hands over nothing but
// this param.
ParamDialogSkipTicketResult::ParamDialogSkipTicketResult(int questId, const SkipResult& result, int levelUpgrade)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SKIP_TICKET_RESULT), QuestID(questId), Result(result),
      LevelUpgrade(levelUpgrade)
{
    SetTitle(eTextId::DIALOG_SKIP_TICKET_RESULT_TITLE);
    SetOneButtonParam(eTextId::OK, false);
}

void PartsDialogSkipTicketResult::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // A param of another kind becomes null here, and nothing is loaded.
    param = given.As<ParamDialogSkipTicketResult>();
    if (!param)
        return;
    const Master::QuestData& quest = *masterDataMgr->masterQuestData->Get(param->QuestID);
    background->SetMainTexture(
        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::BG_BATTLE, quest.quest_detail_bg_id));
    player = LoadFigure(UserData::Instance()->UserInfo->FavoriteUnitId, UnitDefine::USER_DATA_RARITY, charaPosition);
    // The first enemy stands for the whole quest, so the quest needs at least one. Without a row
    // for it monster stays null, and the fight checks for that.
    if (auto enemy = masterDataMgr->masterEnemyParameter->GetFromAllKind(quest.enemy_icons[0]))
        monster = LoadFigure(enemy->unit_id, 0, monsterPosition);
    // Emptied so that no total shows before the fight is over.
    runLabel->SetText("");
    expLabel->SetText("");
    goldLabel->SetText("");
    levelUpLabel->SetActive(false);
}

Ref<UiSkeletonController> PartsDialogSkipTicketResult::LoadFigure(int unitId, int rarity, Ref<SceneObject> parent) const
{
    auto figure = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_UI, unitId, rarity, parent);
    if (figure) {
        // Both sets are loaded at once before IDLE is played.
        figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
        figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);   // creatures have all theirs there
        figure->PlayAnime(Anime::IDLE, true);
    }
    return figure;
}

void PartsDialogSkipTicketResult::SetDepth(int depth)
{
    stage->SetDepth(depth);
    stage->SetSortingOrder(depth);
    // The list is sorted apart from the panel, and one step higher puts it in front.
    rewardList->SetSortOrder(depth + 1);
}

// The handle is kept because StartHide has to stop a fight that still runs.
void PartsDialogSkipTicketResult::FinishShow() { fight = StartRoutine(Fight()); }

// Many runs go by faster.
Routine PartsDialogSkipTicketResult::Fight()
{
    constexpr float BLOW = 0.3f, PAUSE = 0.35f, LONGEST = 5;
    int runs = param->Result.RunCount;
    // A run takes 0.65 seconds. Five runs take 3.25, and the max keeps the haste at 1 so that they
    // aren't slowed down. Ten would take 6.5, so the haste is 1.3, each run takes 0.5 and the
    // whole fight 5. Haste sets in at eight runs.
    float haste = std::max(1.0f, runs * (BLOW + PAUSE) / LONGEST);
    for (int run = 1; run <= runs; run++) {
        if (player) {
            player->PlayAnime(Anime::ATTACK, false);
            // Puts him back to standing after the blow.
            player->EntryAnime(Anime::IDLE);
        }
        co_await Seconds(BLOW / haste);
        if (monster) {
            // The last blow fells the creature. No IDLE follows that one, or it would get up
            // again.
            monster->PlayAnime(run < runs ? Anime::DAMEGE : Anime::DIE, false);
            if (run < runs)
                monster->EntryAnime(Anime::IDLE);
        }
        // The count goes up when the blow lands, not when it begins.
        runLabel->SetText(eTextId::PROGRESS_PARAM, run, runs);
        co_await Seconds(PAUSE / haste);
    }
    if (player)
        player->PlayAnime(Anime::JOY_SHORT, false);
    ShowRewards();
}

void PartsDialogSkipTicketResult::ShowRewards()
{
    const SkipResult& result = param->Result;
    expLabel->SetText(eTextId::PLUS_NUMBER, result.TotalTeamExp);
    goldLabel->SetText(eTextId::PLUS_NUMBER, result.TotalGold);
    levelUpLabel->SetActive(param->LevelUpgrade > 0);
    // TeamLevel is the level already reached, since the param is made after the answer has come
    // in. The text is set even when the label is hidden.
    levelUpLabel->SetText(eTextId::SKIP_LEVEL_UP, UserData::Instance()->UserInfo->TeamLevel);
    rewardList->Init(result.TotalRewardList);
    rewardList->Unfold();
    soundMgr->PlaySe(eSE::SYS_RECIEVE_GIFT_02);
}

void PartsDialogSkipTicketResult::StartHide()
{
    // The routine goes first: resumed after the loop below, it would play animations on figures
    // that are being destroyed.
    StopRoutine(fight);
    for (Ref<UiSkeletonController> figure : {player, monster})
        if (figure)
            figure->Destroy();
}
