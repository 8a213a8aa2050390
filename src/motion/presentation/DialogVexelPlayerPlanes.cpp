// What stands in the place of a presentation's planes: characters, their pictures, names and movies, and a background.
#include "data/UnitUtility.h"
#include "motion/presentation/CharacterMovie.h"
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
#include "ui/figure/LipSyncOthersData.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/UITextureFitting.h"

// Who has no picture of his name or line does without.
static void PutLetters(const Ref<VxPlane>& plane, const SizedTexture& letters)
{
    // Set both ways, so a plane hidden for want of a picture comes back when there is one.
    plane->SetVisible(static_cast<bool>(letters.texture));
    if (!letters.texture)
        return;
    VxPlane::OuterTexture outer;
    outer.color = letters.texture;
    outer.keepSize = false;
    // A size that came with the picture is used for the plane, and otherwise the field keeps its
    // default.
    if (letters.size)
        outer.size = Vector2{float(letters.size->Width), float(letters.size->Height)};
    plane->SetOuterTexture(outer);
}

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
    // PutCharacter writes to the controller without checking it, so characters are left out when
    // there is none.
    if (data.controller)
        for (const auto& row : TABLE)
            if (Ref<VxPlane> plane = data.player->Find<VxPlane>(row.plane, row.isFullMatch))
                PutCharacter(data, plane, row.type, row.isShadow);
    if (Ref<VxPlane> plane = data.player->Find<VxPlane>("PLN_class02", true))
        PutStill(data, plane);
    if (Ref<VxPlane> plane = data.player->Find<VxPlane>("CharaName"))
        PutLetters(plane, ResourceManager::LoadCharaNameTexture(data.playInfo->unitId));
    if (Ref<VxPlane> plane = data.player->Find<VxPlane>("Serif01"))
        PutLetters(plane, data.info->type == VexelType::RARITY_UP
                              ? ResourceManager::LoadCharaSerifTexture(data.playInfo->unitId, data.playInfo->rarity)
                              : ResourceManager::LoadCharaSerifTexture(data.playInfo->unitId));
    // If a presentation has both planes, the repeating one is handled last, and its pattern and
    // delay are those that stay in playInfo.
    for (bool isRepeat : {false, true})
        if (auto plane = data.player->Find<VxPlane>(isRepeat ? "PLN_movie_repeat" : "PLN_movie_appear", true))
            PutMovie(data, plane, isRepeat);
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
    // On 16:9 and narrower screens the least scale applies, which makes a picture 1280 wide 1281,
    // a hair over the edge. An aspect of 2 gives 1.125.
    float scale = std::max(ScreenWrapper::GetAspect() / BASE_ASPECT, LEAST_SCALE);
    still.keepSize = false;
    still.size = Vector2{float(still.color->Width()), float(still.color->Height())} * scale;
    still.offset.y = UITextureFitting::StillOffsetY(StillDisplayOffsetAsset::LoadAndGetOffsetY(skinId));
    plane->SetOuterTexture(still);
}

// The movie plays when the plane would begin to be seen.
void DialogVexelPlayer::PutMovie(PlayData& data, Ref<VxPlane> plane, bool isRepeat)
{
    // Without a movie the plane stays visible with what it already shows.
    if (!CharacterMovie::Exists(data.playInfo->unitId))
        return;
    int64_t id = CharacterMovie::IdOf(data.playInfo->unitId);
    plane->SetVisible(false);
    data.playInfo->pattern = isRepeat ? CharacterMovie::REPEAT : 0;
    // The start of the plane's time range, kept for whoever starts the movie.
    data.playInfo->movieDelay = plane->Parameter().timeRange.x;
    playedGachaMovieId = id;
    playedGachaMovieIndex = data.playInfo->pattern;
    // Id, order and index are copied, since the callback may run after playInfo or the played
    // movie has changed.
    Action<> onLoaded = Bind(this, [this, id, index = data.playInfo->pattern, order = plane->SortOrder()] {
        movieMgr->SetSortOrder(eMovieType::CHARACTER, id, order, index);
    });
    // The repeating plane loads the loop alone, while the other loads the intro together with the
    // loop that follows it.
    if (isRepeat)
        movieMgr->Load(eMovieType::CHARACTER, id, false, onLoaded, false, true, CharacterMovie::REPEAT);
    else
        movieMgr->LoadRepeatMovie(eMovieType::CHARACTER, id, CharacterMovie::INTRO, CharacterMovie::REPEAT, onLoaded);
}

void DialogVexelPlayer::SwitchGachaBg(PlayData& data)
{
    // Without comment data there is no background to choose, and the plane keeps its dummy.
    Ref<VxPlane> plane = data.playInfo->commentData ? data.player->GetPlane("PLN_Background_dummy") : nullptr;
    if (!plane)
        return;
    resourceMgr->AddLoadResourceId(eResourceId::BG, data.playInfo->commentData->BackgroundId(),
                                   Bind(this, [plane](Ref<Object> picture) {
                                       // The picture arrives later, so both it and the plane are
                                       // checked then. Anything that isn't a texture is ignored.
                                       if (auto texture = Ref(dynamic_cast<Texture*>(picture.Get())); texture && plane)
                                           plane->SetOuterTexture(texture);
                                   }));
    resourceMgr->StartLoad();
}

void DialogVexelPlayer::PutCharacter(PlayData& data, Ref<VxPlane> plane, eSkeletonType type, bool isShadow)
{
    bool isLarge = type == eSkeletonType::SD_FULL;   // with a face that moves
    int unitId = data.playInfo->unitId;
    // The large figure is made from the character's unit of rarity 1, whatever unit was asked for.
    // The small one keeps the unit itself.
    if (isLarge)
        unitId = UnitUtility::GetUnitId(UnitUtility::GetCharaId(unitId), 1);
    constexpr int ANY_RARITY = 0, AS_SET = -2;
    Ref<UnitSkeletonController> figure = UnitSkeletonController::LoadCreateImmidiate(
        type, unitId, isLarge ? ANY_RARITY : AS_SET, isLarge ? plane->GameObject() : plane->OffsetObject());
    if (!figure)
        return;
    // Takes the plane's place in the order, so what lies before or behind the plane does the same
    // with the figure.
    figure->SetDepth(plane->SortOrder());
    // A shadow is placed and paired like the figure but gets no animation here. It isn't stored as
    // the skeleton either, so lip sync reaches the figure itself.
    if (!isShadow) {
        using Anime = eSkeletonCharacterAnimeId;
        data.controller->currentSkeletonAnimeId = isLarge ? Anime::STORY_EYE_IDLE : Anime::IDLE;
        if (isLarge) {
            figure->ChangeSkin(FacialCharacter::SkinOfFace(data.playInfo->faceId));
            // The mouth has a track of its own, apart from track 0 used below, so it can move
            // without disturbing the body.
            figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, Anime::STORY_MOUTH_IDLE, true);
        } else {
            // Both sets have to be loaded before PlayAnime below asks for the idle animation.
            figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
            figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::POSING);
            figure->sceneObject->InitTransform();
            // Makes the plane itself almost invisible, as the figure stands in its place.
            plane->SetAlphaOffset(-0.99f);
        }
        figure->PlayAnime(0, data.controller->currentSkeletonAnimeId, true);
        data.skeleton = figure;
        data.controller->SetSkeleton(figure);
    }
    figure->SetActive(false);   // until the plane shows
    // The pair is registered for shadows too, which ties figure and shadow each to its own plane.
    data.controller->SetSkeletonPair(figure, plane);
}
