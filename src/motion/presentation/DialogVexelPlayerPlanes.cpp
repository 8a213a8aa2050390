// Characters that stand in the place of a presentation's planes.
#include "data/UnitUtility.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxPlane.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "resource/StillDisplayOffsetAsset.h"
#include "rules/UnitSkin.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/UITextureFitting.h"

void DialogVexelPlayer::SwitchVxPlane(PlayData& data)
{
    using enum eSkeletonType;
    static constexpr struct {
        const char* plane;
        bool isFullMatch;
        eSkeletonType type;
        bool isShadow;
    } TABLE[] = {
        {"PLN_class01", true, SD_FULL, false},
        {"SDchara", false, SD_NORMAL, false},
        {"PLN_class01__shadow", true, SD_FULL, true},
        {"PLN_AdvSkeleton", true, SD_FULL, false},
        {"PLN_AdvSkeleton__shadow", true, SD_FULL, true},
    };
    if (data.controller)
        for (const auto& row : TABLE)
            if (Ref<VxPlane> plane = data.player->Find<VxPlane>(row.plane, row.isFullMatch))
                PutCharacter(data, plane, row.type, row.isShadow);
    if (Ref<VxPlane> plane = data.player->Find<VxPlane>("PLN_class02", true))
        PutStill(data, plane);
}

// The character's picture with three stars fills the screen, also a wide one: there it moves to where its face is seen.
void DialogVexelPlayer::PutStill(PlayData& data, Ref<VxPlane> plane)
{
    constexpr int STILL_RARITY = 3;
    constexpr float BASE_ASPECT = 16.0f / 9, LEAST_SCALE = 1281.0f / 1280;
    int skinId = UnitUtility::GetSkinId(data.playInfo->unitId, STILL_RARITY);
    VxPlane::OuterTexture still;
    still.color = resourceMgr->LoadResourceImmediately<Texture>(eResourceId::UNIT_STILL, skinId);
    if (!still.color)
        return;
    float scale = std::max(ScreenWrapper::GetAspect() / BASE_ASPECT, LEAST_SCALE);
    still.keepSize = false;
    still.size = Vector2{float(still.color->Width()), float(still.color->Height())} * scale;
    still.offset.y = UITextureFitting::StillOffsetY(StillDisplayOffsetAsset::LoadAndGetOffsetY(skinId));
    plane->SetOuterTexture(still);
}

void DialogVexelPlayer::PutCharacter(PlayData& data, Ref<VxPlane> plane, eSkeletonType type, bool isShadow)
{
    bool isLarge = type == eSkeletonType::SD_FULL;   // with a face that moves
    int unitId = data.playInfo->unitId;
    if (isLarge)
        unitId = UnitUtility::GetUnitId(UnitUtility::GetCharaId(unitId), 1);
    constexpr int ANY_RARITY = 0, AS_SET = -2;
    Ref<UnitSkeletonController> figure = UnitSkeletonController::LoadCreateImmidiate(
        type, unitId, isLarge ? ANY_RARITY : AS_SET, isLarge ? plane->GameObject() : plane->OffsetObject());
    if (!figure)
        return;
    figure->SetDepth(plane->SortOrder());
    if (!isShadow) {
        using Anime = eSkeletonCharacterAnimeId;
        data.controller->currentSkeletonAnimeId = isLarge ? Anime::STORY_EYE_IDLE : Anime::IDLE;
        if (isLarge) {
            figure->ChangeSkin(FacialCharacter::SkinOfFace(data.playInfo->faceId));
            figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, Anime::STORY_MOUTH_IDLE, true);
        } else {
            figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
            figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::POSING);
            figure->sceneObject->InitTransform();
            plane->SetAlphaOffset(-0.99f);
        }
        figure->PlayAnime(0, data.controller->currentSkeletonAnimeId, true);
        data.skeleton = figure;
        data.controller->SetSkeleton(figure);
    }
    figure->SetActive(false);   // until the plane shows
    data.controller->SetSkeletonPair(figure, plane);
}
