/*
 * Shows the New Year logo and moves the characters who celebrate in it. SetPaper loads the
 * campaign's animation data and puts skeletons for the units of the drawn luck into their places;
 * clip events then call playUnitAnime, which makes them act by group. unitSkeletonControllers and
 * unitControlParams share their indices, and playUnitAnime and LateUpdate rely on that. Without
 * animation data the list of skeletons stays empty and both do nothing.
 */
#include "outgame/login_bonus/PartsNewYearLoginBonusLogo.h"

#include "engine/ui/UITexture.h"
#include "outgame/login_bonus/LoginBonusUnitData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/PartsNaviCharacterCommentPanel.h"
#include "ui/widget/CustomUILabel.h"

#include <algorithm>

FIELDS(PartsNewYearLoginBonusLogo::UnitControlParam, ParentObject, MainWidget)
FIELDS_ON(LoginBonusLogo, PartsNewYearLoginBonusLogo, Optional(sceduleLabel), facialCharacterWidget, facialCharacter,
          charaCommentPanel, fortuneControlObject, handParentObject, rewardInfos, todayLuckMessageLabel,
          unitControlParams, lotteryObjectWidth, lotteryObjectHeight, lotteryShakeAngleMax, lotteryShakeSePlayAngle,
          lotteryShakeSePlayLength, lotteryShakeCueSheetName, lotteryShakeCueName)

void PartsNewYearLoginBonusLogo::SetPaper(int ofCampaign, int luckPattern)
{
    // Stored first: the load below and LoadUnits both go by it.
    campaignId = ofCampaign;
    unitAnimeGroupData = ResourceManager::Instance()->LoadResourceImmediately<LoginBonusUnitAnimationGroupData>(
        eResourceId::LOGIN_BONUS_LOGO_UNIT_ANIME_PARAM, campaignId, false);
    LoadUnits(luckPattern);
    for (const UnitControlParam& place : unitControlParams)
        place.ParentObject->SetActive(false);   // until the clips bring them
}

// Made for the campaign, and called by their names
static bool HasOwnMotions(const LoginBonusUnitAnimationGroupData& data)
{
    for (const auto& group : data.UnitAnimationGroups)
        for (const auto& motion : group.AnimationParams)
            if (!motion.AnimeName.empty())
                return true;
    return false;
}

void PartsNewYearLoginBonusLogo::LoadUnits(int luckPattern)
{
    const auto* units = unitAnimeGroupData ? unitAnimeGroupData->GetUnitIdParam(luckPattern) : nullptr;
    // The shorter list counts: three units for two places give two characters.
    for (int i = 0; units && i < std::min(units->UnitParams.Count(), unitControlParams.Count()); i++) {
        const auto& [skinId, depth] = units->UnitParams[i];
        // A skin of rarity 0 is loaded with rarity 1.
        auto unit = UnitSkeletonController::LoadCreateImmidiate(
            eSkeletonType::SD_NORMAL, UnitUtility::SkinIdToUnitId(skinId), std::max(1, UnitUtility::SkinIdToRarity(skinId)),
            unitControlParams[i].ParentObject);
        if (unit) {
            unit->SetDepth(depth);
            unit->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);   // they rejoice as after one
            if (HasOwnMotions(*unitAnimeGroupData))
                unit->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::EVENT_STORY, campaignId);
        }
        // Added even when null, so that the units after it keep the index of their place.
        unitSkeletonControllers.Add(unit);
    }
}

void PartsNewYearLoginBonusLogo::playUnitAnime(int animeIndex)
{
    const auto* group = unitAnimeGroupData ? unitAnimeGroupData->GetUnitAnimationGroup(animeIndex) : nullptr;
    if (!group)
        return;
    for (const auto& [unitIndex, animeId, animeName, isFlipped, isLoop] : group->AnimationParams) {
        // An index past the loaded units gives null and is skipped like a unit that couldn't be
        // loaded.
        auto unit = unitIndex < unitSkeletonControllers.Count() ? unitSkeletonControllers[unitIndex] : nullptr;
        if (!unit)
            continue;
        unit->sceneObject->SetLocalScale({isFlipped ? -1.0f : 1.0f, 1, 1});
        // The id goes before the name: the name counts just when the id has its default value.
        // With neither, the unit is merely turned.
        if (animeId != eSkeletonCharacterAnimeId())
            unit->PlayAnime(animeId, isLoop);
        else if (!animeName.empty())
            unit->PlayAnimeEventStory(campaignId, animeName, isLoop);
    }
}

bool PartsNewYearLoginBonusLogo::OnClipEvent(const ClipEvent& event)
{
    // The clips carry this name as text, so whoever renames the method has to keep the two in
    // step.
    return event.Call("playUnitAnime", this, &PartsNewYearLoginBonusLogo::playUnitAnime);
}

void PartsNewYearLoginBonusLogo::PlaceBox(const FortuneBox& box) const
{
    fortuneControlObject->SetLocalPosition(box.position);
    fortuneControlObject->SetLocalRotation(Quaternion::Euler({0, 0, box.angle}));
    fortuneControlObject->SetLocalScale({box.scale, box.scale, box.scale});
}

void PartsNewYearLoginBonusLogo::LateUpdate()
{
    // One index fits both lists, because LoadUnits stops at the shorter one and SetPaper is called
    // once for a logo.
    for (int i = 0; i < unitSkeletonControllers.Count(); i++)
        if (auto unit = unitSkeletonControllers[i]; unit && unitControlParams[i].MainWidget)
            unit->SetCurColor(unit->CurColor().WithAlpha(unitControlParams[i].MainWidget->Alpha()));
}
