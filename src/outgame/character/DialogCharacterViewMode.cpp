/*
 * Shows one character over the whole screen as a movie, a still or an animated figure. InitParam
 * must run before Show: it chooses the kind and starts loading a movie if one is needed.
 * ShowUnderCover then waits behind an opaque texture, builds the picture and fades the texture
 * out. In rotated mode another routine applies touches to the root until startHide stops it. A
 * movie that was already playing is only borrowed, and isAlreadyPlayMovie makes sure that it goes
 * on afterwards.
 */
#include "outgame/character/DialogCharacterViewMode.h"

#include "data/master/MasterDataManager.h"
#include "data/master/album/MasterActualUnitBackground.h"
#include "data/master/unit/MasterUnitBackground.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "outgame/character/CharacterDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "resource/StillDisplayOffsetAsset.h"
#include "rules/UnitSkin.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/UITextureFitting.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

#include <utility>

FIELDS_ON(DialogBase, DialogCharacterViewMode, rotateBaseObject, viewModeRootTransform, background, facialCharacter,
          buttonViewModeMask, fadeTexture, titleLogo)

static constexpr Vector3 ROTATE_PARAM{0, 0, 90};
static constexpr int STILL_MOVIE = 2;

void Dialogs::OpenCharacterView(int unitId, int rarity, bool isReality, bool isRotate)
{
    auto& dialog =
        dynamic_cast<DialogCharacterViewMode&>(*DialogManager::Instance()->Open(eDialogId::CHARACTER_VIEW_MODE));
    dialog.InitParam(unitId, rarity, isReality, isRotate);
    dialog.Show();
}

void DialogCharacterViewMode::Init()
{
    // A tap on the mask takes the same way out as the back key.
    buttonViewModeMask->onClick = {Bind(this, &DialogCharacterViewMode::OnBackKey)};
}

void DialogCharacterViewMode::InitParam(int unitId, int rarity, bool isReality, bool isRotate)
{
    nowSelectUnitId = unitId;
    isRealityMode = isReality;
    isRotateMode = isRotate;
    movie = {eMovieType::CHARACTER, UnitUtility::GetSkinId(unitId, rarity), STILL_MOVIE};
    // Low rarities and reality mode use the figure. Otherwise a movie goes first, and the still is
    // used where no movie exists.
    if (rarity < UnitDefine::SKIN_CHANGE_RARITY || isReality)
        showType = eShowType::FIGURE;
    else
        showType = movieMgr->IsExist(movie.Type, movie.Id, movie.Index) ? eShowType::MOVIE : eShowType::STILL;
    // ShowFigure sets this in one of its cases only, while FollowFingers reads it for whatever is
    // shown, so an old value must not remain.
    diffPositionByUnit = 0;
    isAlreadyPlayMovie = false;
    // Stills and figures count as loaded, or ShowUnderCover would wait for a movie that is never
    // requested.
    isLoadedMovie = showType != eShowType::MOVIE;
    if (!isLoadedMovie)
        PreLoadMovie();
}

void DialogCharacterViewMode::PreLoadMovie()
{
    // A movie that already plays needs no loading. Its loop setting is left alone, and its
    // collider is switched off as for a new one.
    isAlreadyPlayMovie = movieMgr->IsPlay(movie.Type, movie.Id, movie.Index);
    if (isAlreadyPlayMovie) {
        movieMgr->SetCollider(movie.Type, movie.Id, false, movie.Index);
        isLoadedMovie = true;
        return;
    }
    Action<> onLoaded = Bind(this, [this] {
        isLoadedMovie = true;
        movieMgr->SetLoop(movie.Type, movie.Id, true, movie.Index);
        movieMgr->SetCollider(movie.Type, movie.Id, false, movie.Index);
    });
    movieMgr->Load(movie.Type, movie.Id, false, onLoaded, false, true, movie.Index);
}

void DialogCharacterViewMode::startShow()
{
    // Set in both modes, so that a rotation from an earlier showing cannot remain.
    rotateBaseObject->SetLocalRotation(isRotateMode ? Quaternion::Euler(ROTATE_PARAM) : Quaternion());
    viewModeRootTransform->InitTransform();
    background->SetActive(false);
    fadeTexture->SetAlpha(1);
    titleLogo->SetActive(isRotateMode);
    StartRoutine(ShowUnderCover());
}

Routine DialogCharacterViewMode::ShowUnderCover()
{
    constexpr float FADE_TIME = 0.3f;
    {
        // Holds touches back until the end of this inner scope, so they count again while the
        // cover fades.
        TouchBlock untilBuilt;
        // One frame passes even when there is nothing to wait for, so the cover can be drawn
        // before the immediate loading below.
        co_await NextFrame();
        while (!isLoadedMovie)
            co_await NextFrame();
        // A movie that failed is let go and the still takes its place. As showType is STILL from
        // then on, startHide does not release the movie a second time.
        if (showType == eShowType::MOVIE && movieMgr->IsError(movie.Type, movie.Id, movie.Index)) {
            LeaveMovie();
            showType = eShowType::STILL;
        }
        if (showType == eShowType::MOVIE)
            ShowMovie();
        else if (showType == eShowType::STILL)
            ShowStill();
        else
            ShowFigure();
        // Comes after the picture is built, because FollowFingers reads its size.
        if (isRotateMode)
            FollowFingers();
    }
    // The alpha is the share of time left: with 0.15 of 0.3 seconds to go it is 0.5. The last step
    // usually passes zero, hence the lower limit.
    for (float time = FADE_TIME; time > 0;) {
        co_await EndOfFrame();
        time -= World::Current().DeltaTime();
        fadeTexture->SetAlpha(std::max(time / FADE_TIME, 0.0f));
    }
}

void DialogCharacterViewMode::ShowMovie()
{
    movieMgr->SetSortOrder(movie.Type, movie.Id, Depth() + 2, movie.Index);
    movieMgr->SetSortingLayerName(movie.Type, movie.Id, "UI_Dialog", movie.Index);
    // As a child of the root the movie turns with the dialog and follows the touches; LeaveMovie
    // gives it back.
    if (isRotateMode)
        movieMgr->SetParent(movie.Type, movie.Id, viewModeRootTransform, movie.Index);
    // A borrowed movie runs on from where it is and does not start over.
    if (!isAlreadyPlayMovie)
        movieMgr->Play(movie.Type, movie.Id, eMoviePlayType::CUT_IN, nullptr, MovieManager::PlayEndType::Destroy, 0, 0,
                       movie.Index);
    MovieUtility::FitBG(movie, isRotateMode);
}

void DialogCharacterViewMode::ShowStill()
{
    // The still is looked up with the rarity at which the skin changes, whatever rarity was given
    // to InitParam.
    int skin = UnitUtility::GetSkinId(nowSelectUnitId, UnitDefine::SKIN_CHANGE_RARITY);
    background->SetActive(true);
    background->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(eResourceId::UNIT_STILL, skin));
    // The vertical offset of the skin is applied only when the picture is not rotated.
    if (isRotateMode)
        UITextureFitting::FitBGStillUnitRotation(*background);
    else
        UITextureFitting::FitBGStillUnit(*background, StillDisplayOffsetAsset::LoadAndGetOffsetY(skin));
}

void DialogCharacterViewMode::ShowFigure()
{
    // Without a row in the table both stay 0, which means no background and the first entry of the
    // face list.
    int place = 0, faceType = 0;
    if (isRealityMode) {
        if (auto row = masterDataMgr->masterActualUnitBackground->Get(nowSelectUnitId)) {
            place = row->bgId;
            faceType = row->faceType;
        }
    } else if (auto row = masterDataMgr->masterUnitBackground->Get(nowSelectUnitId)) {
        place = row->bgId;
        faceType = row->faceType;
        // FollowFingers starts with this value negated, so a position of 40 puts the root at x =
        // -40.
        diffPositionByUnit = static_cast<float>(row->position);
    }
    background->SetActive(place > 0);
    if (place > 0)
        background->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(eResourceId::BG, place));
    // Fitted even when it is hidden, since FollowFingers takes its size for a figure too.
    if (isRotateMode)
        UITextureFitting::FitBGRotation(*background);
    else
        UITextureFitting::FitBG(*background);

    // A face type from the master data may lie outside the list, below or above; entry 0 is used
    // then.
    bool isKnownFace = faceType >= 0 && faceType < std::ssize(UnitDefine::BG_FACE_TYPE_LIST);
    const auto& [face, eyes, mouth] = UnitDefine::BG_FACE_TYPE_LIST[isKnownFace ? faceType : 0];
    facialCharacter->SetActive(true);
    facialCharacter->SetUpUiSkeletonCharacter(
        nowSelectUnitId, static_cast<int>(face), false, false,
        isRealityMode ? eSkeletonType::STORY_FULL_UI : eSkeletonType::SD_FULL_UI);
    facialCharacter->SetUiSafeAreaRateScale();
    if (auto figure = facialCharacter->UiUnitSkeleton()) {
        // Puts the figure just in front of the background.
        figure->SetDepth(background->Depth() + 1);
        // A skeleton may lack either animation, so each is asked for first. Eyes and mouth have
        // tracks of their own, so one does not replace the other.
        if (figure->IsAnimation(eyes))
            figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, eyes, true);
        if (figure->IsAnimation(mouth))
            figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, mouth, false);
    }
    if (isRotateMode)
        TurnFigure();
}

// Upright the screen is higher than wide, so the figure is larger and stands lower.
void DialogCharacterViewMode::TurnFigure()
{
    constexpr float POSITION_Y_ADD = 150, ROTATED_SCALE = 1.32f;
    facialCharacter->SetRotateModeScale();
    // The middle term is negative on a wide screen and lowers the figure. With an offset of -100,
    // a screen 1334 wide and 750 high and a safe area starting at 0, the sum is -132 - 292 + 150 =
    // -274.
    facialCharacter->sceneObject->SetLocalPosY(
        viewMgr->CharacterOffsetY() * ROTATED_SCALE +
        (viewMgr->ActiveScreenHeight() - viewMgr->ActiveScreenWidth()) / 2 + POSITION_Y_ADD -
        ScreenWrapper::GetUiSafeArea().x);
}

void DialogCharacterViewMode::FollowFingers()
{
    // The area to be moved is that of the movie, or of the background for stills and figures.
    Vector2 size = showType == eShowType::MOVIE ? movieMgr->GetScreenSize(movie.Type, movie.Id, movie.Index)
                                                : Vector2(float(background->Width()), float(background->Height()));
    touchScaleMove.InitializeForRotateBG(int(size.x), int(size.y));
    touchScaleMove.AddTransform(viewModeRootTransform);
    touchScaleMove.SetInitPosition({-diffPositionByUnit, 0, 0});
    // Remembers that pinching is switched on, so that finishHide or onDestroy can switch it off
    // again.
    isFollowingTouches = true;
    followingTouches = StartRoutine(FollowTouches());
}

Routine DialogCharacterViewMode::FollowTouches()
{
    touchScaleMove.SetEnablePinch(true);
    // The loop has no end of its own; startHide stops the routine.
    while (true) {
        co_await EndOfFrame();
        touchScaleMove.Update();
    }
}

void DialogCharacterViewMode::startHide()
{
    // Touches stop moving the root before a movie is taken out of it.
    StopRoutine(followingTouches);
    if (showType == eShowType::MOVIE)
        LeaveMovie();
}

void DialogCharacterViewMode::LeaveMovie()
{
    constexpr int BEHIND_THE_SCREEN = -29998;
    // The movie returns to its manager first, so that it does not stay under this dialog's root.
    movieMgr->SetParent(movie.Type, movie.Id, movieMgr->sceneObject, movie.Index);
    // A movie started here is stopped. A borrowed one plays on, but goes back behind the screen
    // and is fitted without rotation.
    if (!isAlreadyPlayMovie)
        return movieMgr->Stop(movie.Type, movie.Id, 0, nullptr, movie.Index);
    movieMgr->SetSortOrder(movie.Type, movie.Id, BEHIND_THE_SCREEN, movie.Index);
    movieMgr->SetSortingLayerName(movie.Type, movie.Id, "UI", movie.Index);
    MovieUtility::FitBG(movie, false);
}

void DialogCharacterViewMode::finishHide()
{
    // Clearing the flag keeps onDestroy from switching pinching off a second time.
    if (std::exchange(isFollowingTouches, false))
        touchScaleMove.SetEnablePinch(false);
    // Lets go of the picture while the dialog is hidden; the next showing loads its own.
    background->SetMainTexture(nullptr);
    facialCharacter->Unload();
    // Undoes the position from TurnFigure, which would otherwise carry over to a showing that is
    // not rotated.
    facialCharacter->sceneObject->InitTransform();
}

void DialogCharacterViewMode::onDestroy()
{
    // For a dialog destroyed before finishHide has run. The view manager may be gone by then, so
    // it is tested as well.
    if (isFollowingTouches && viewMgr)
        touchScaleMove.SetEnablePinch(false);
}
