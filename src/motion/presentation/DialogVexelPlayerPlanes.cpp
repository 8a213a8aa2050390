// Characters that stand in the place of a presentation's planes.
#include "data/UnitUtility.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxPlane.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/figure/FacialCharacter.h"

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
