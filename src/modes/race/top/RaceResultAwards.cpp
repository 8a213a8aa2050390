/*
 * Fills the awards panel: name, jewels, rank picture and a cheering figure of the runner. The
 * texts and the rank come first and do not depend on the figure, so they stand even if it cannot
 * be created.
 */
#include "modes/race/top/RaceResultAwards.h"

#include "engine/base/Format.h"
#include "engine/ui/UISprite.h"
#include "modes/race/top/PartsRankRewardBar.h"
#include "modes/race/top/RaceNames.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(RaceResultAwards, unitNameLabel, jewelNumLabel, unitRoot, rankSprite, unitScale, unitDepth)

void RaceResultAwards::Init(int unitId, int rank)
{
    constexpr int RARITY = 3;
    unitNameLabel->SetText(RaceNames::NameOf(unitId));
    jewelNumLabel->SetText("x{0:N0}", PartsRankRewardBar::JewelsOf(rank));
    rankSprite->SetSpriteName("rank_" + std::to_string(rank));
    auto figure = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_UI, unitId, RARITY, unitRoot);
    if (!figure)
        return;
    figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
    figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    figure->PlayAnime(eSkeletonCharacterAnimeId::JOY_RESULT, true);
    figure->SetDepth(unitDepth);
    // The figure is created at run time, so it has to take over the panel's layer, children
    // included.
    figure->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    figure->sceneObject->SetLocalScale({unitScale, unitScale, 1});
}
