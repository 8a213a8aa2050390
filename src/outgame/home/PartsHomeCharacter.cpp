/*
 * Shows the selected favourite as a skeleton figure, a still picture or a movie, with its comment
 * and voice. UpdateParty fills the list and picks the first entry; stepping and mode changes alter
 * the index or illustMode, and all of them end in updateCharacter, which starts the matching Show
 * method. Two flags travel along that path: fadeExec marks arrival on the screen,
 * playChangeParticle marks a change made by the player. Init has to come first, because it finds
 * the managers, the background and the callback that the rest use unchecked.
 */
#include "outgame/home/PartsHomeCharacter.h"

#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitBackground.h"
#include "engine/particle/ParticleSystem.h"
#include "outgame/home/LivingPicture.h"
#include "outgame/home/PartsPlaceName.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/UnitSkin.h"
#include "skeleton/UiSkeletonController.h"
#include "sound/movie/MovieManager.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/PartsCommentPanel.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/MathUtil.h"

FIELDS(PartsHomeCharacter, facialCharacter, partsCommentPanel, Optional(changeParticle), placePlate)

static constexpr int STILL_MOVIE_INDEX = 2;
static constexpr float FADE_SECONDS = 0.2f;

// A unit that is not in the player's dictionary keeps the defaults, false and 0, and so FirstMode
// gives it the skeleton.
PartsHomeCharacter::CharacterInfo::CharacterInfo(int unitId)
    : UnitId(unitId), StillId(UnitUtility::GetSkinId(unitId, 3)), IsRarity3OrMore(false), SetStillSkin(0)
{
    if (const Shared<UnitParameter>* unit = UserData::Instance()->UnitParameterDictionary.TryGet(unitId)) {
        IsRarity3OrMore = (*unit)->UniqueData->UnitRarity > 2;
        SetStillSkin = UnitUtility::GetSetSkinNo(*(*unit)->UniqueData, UnitDefine::eSkinType::Still);
    }
}

int PartsHomeCharacter::CharacterInfo::GetResourceId(eIllustMode mode) const
{
    return mode == eIllustMode::SKELETON ? UnitUtility::GetSkinId(UnitId, 1) : StillId;
}

PartsHomeCharacter::eIllustMode PartsHomeCharacter::CharacterInfo::FirstMode() const
{
    // A chosen look outranks rarity. With SetStillSkin 1 even a unit of rarity 5 starts as a
    // skeleton; with 0, nothing chosen, the same unit starts as a still.
    bool isStill = SetStillSkin != 0 ? SetStillSkin == 3 : IsRarity3OrMore;
    return isStill ? eIllustMode::STILL : eIllustMode::SKELETON;
}

void PartsHomeCharacter::Init(Action<CharacterInfo> onUpdateCharacter)
{
    FindManagers();
    partsBackground = viewMgr->CurPartsBackGround();
    // Stored before UpdateParty, since updateCharacter calls it without a test.
    onUpdateCharacterCallback = std::move(onUpdateCharacter);
    partsCommentPanel->SetOnClickCallback(Bind(this, &PartsHomeCharacter::UpdateCommentAndIndexByTimer));
    UpdateParty(true);
}

void PartsHomeCharacter::UpdateParty(bool fadeExec)
{
    auto make = [](int unitId) { return CharacterInfo(unitId); };
    UserData::Instance()->FindPartyUnitIdList(ePartyType::FAVORITE, charaInfoList, make);
    // The list has just been replaced, so an old index could point past its end.
    nowCharaIndex = 0;
    partsCommentPanel->SetActive(!charaInfoList.IsEmpty());
    // Hidden here in every case; ShowFigure brings it back if the unit has a place.
    placePlate->SetActive(false);
    if (charaInfoList.IsEmpty())
        return;
    illustMode = Selected().FirstMode();
    updateCharacter(fadeExec, false);
}

void PartsHomeCharacter::OnClickUpdateCharacter(int addIndex)
{
    if (charaInfoList.IsEmpty())
        return;
    StartRoutine(StepCharacter(addIndex));
}

Routine PartsHomeCharacter::StepCharacter(int addIndex)
{
    {
        // The inner scope ends the block after one frame, before updateCharacter lets the Show
        // methods set their own.
        TouchBlock untilDrawn(BlockLayerManager::eColliderType::COMMON_SUB);
        co_await EndOfFrame();
    }
    // The result must lie from 0 to Count() - 1, because Selected() indexes the list without a
    // check.
    nowCharaIndex = MathUtil::Wrap(nowCharaIndex + addIndex, 0, charaInfoList.Count());
    illustMode = Selected().FirstMode();
    updateCharacter(false, true);
}

void PartsHomeCharacter::ChangeIllustMode()
{
    // MOVIE counts as a picture here, so it goes back to SKELETON. Coming from SKELETON the mode
    // is set to STILL, and updateCharacter raises it to MOVIE if there is one.
    illustMode = illustMode == eIllustMode::SKELETON ? eIllustMode::STILL : eIllustMode::SKELETON;
    updateCharacter(false, true);
}

void PartsHomeCharacter::updateCharacter(bool fadeExec, bool playChangeParticle)
{
    // The listener hears of the new character before anything is loaded, and the old one's lips
    // stop before the new comment is prepared.
    onUpdateCharacterCallback(Selected());
    StopCharacterLipsync();
    int stillId = Selected().StillId;
    // Settled before the branches below, so that illustMode names what is really on the screen. A
    // movie keeps the StillId as its illustration id.
    if (illustMode == eIllustMode::STILL && movieMgr->IsExist(eMovieType::CHARACTER, stillId, STILL_MOVIE_INDEX))
        illustMode = eIllustMode::MOVIE;
    initSelectCommenIndex();
    if (illustMode == eIllustMode::SKELETON)
        StartRoutine(ShowFigure(Selected().UnitId, fadeExec, playChangeParticle));
    else if (illustMode == eIllustMode::MOVIE)
        ShowMovie(stillId, fadeExec, playChangeParticle);
    else
        StartRoutine(ShowStill(stillId, fadeExec, playChangeParticle));
}

void PartsHomeCharacter::FadeOut()
{
    if (facialCharacter->UnitId())
        facialCharacter->tweenFaicalCharacterAplha(1, 0, FADE_SECONDS);
}

// It stands where it lives. On arrival the screen is still covered, or busy coming in: then it waits for a calm moment.
Routine PartsHomeCharacter::ShowFigure(int unitId, bool fadeExec, bool playChangeParticle)
{
    // Held across the wait below and lifted by hand once the change begins; otherwise it would
    // last until HideBlack is done, as the routine lives that long.
    TouchBlock untilThere(BlockLayerManager::eColliderType::COMMON_SUB);
    auto place = masterDataMgr->masterUnitBackground->Get(unitId);
    int placeId = place ? place->bgId : 0;
    bool isOther = partsBackground->LoadBgTextureLoadOnly(eResourceId::BG, placeId);
    // The figure stays loaded while its own picture is shown, so switching back to it skips this
    // setup.
    if (facialCharacter->UnitId() != unitId) {
        facialCharacter->SetUpUiSkeletonCharacterRegistCommon(unitId);
        facialCharacter->SetUiSafeAreaRateScale();
        if (auto figure = facialCharacter->UiUnitSkeleton())
            figure->SetDepth(-1);   // behind all that the screen shows
    }
    // Made invisible before the wait, so that it can't appear early; FadeIn at the end brings it
    // up.
    facialCharacter->SetAlpha(0);
    if (fadeExec)
        co_await WaitNormalProcess();
    viewMgr->StopMovie();
    untilThere.Lift();
    partsBackground->BlackBG()->SetActive(true);
    Breathe(false);
    if (isOther)
        partsBackground->ExecBgCrossFade(placeId);
    partsBackground->SetEffectScale();
    facialCharacter->SetActive(true);
    StopCharacterLipsync();
    ShowContent(fadeExec, playChangeParticle);
    placePlate->SetActive(bool(place));
    if (place) {
        placePlate->SetPlaceName(place->bgName);
        placePlate->StartAnimation();
    }
    // On arrival it fades in over 0.2 seconds. After a change by the player the duration is 0.
    if (auto figure = facialCharacter->UiUnitSkeleton())
        figure->FadeIn(fadeExec ? FADE_SECONDS : 0);
    // Without a place the id is 0 and the black layer stays on behind the figure.
    if (placeId > 0)
        co_await HideBlack(unitId);
}

// On arrival, the same.
Routine PartsHomeCharacter::ShowStill(int stillId, bool fadeExec, bool playChangeParticle)
{
    // Same order as for the figure: load, wait on arrival, stop the movie, then swap. HideFigure
    // comes after the wait, so the old figure is not taken away before the picture is due.
    TouchBlock untilThere(BlockLayerManager::eColliderType::COMMON_SUB);
    bool isOther = partsBackground->LoadBgTextureLoadOnly(eResourceId::UNIT_STILL, stillId, false);
    if (fadeExec)
        co_await WaitNormalProcess();
    viewMgr->StopMovie();
    HideFigure();
    untilThere.Lift();
    partsBackground->BlackBG()->SetActive(true);
    if (isOther)
        partsBackground->ExecBgCrossFade(stillId, true, false);
    partsBackground->FitBGStillUnit();
    partsBackground->SetEffectScale();
    Breathe(true);
    ShowContent(fadeExec, playChangeParticle);
    co_await HideBlack(stillId);
}

// It is seen only while pictures blend: later the new one covers all of it.
Routine PartsHomeCharacter::HideBlack(int illustId)
{
    co_await Seconds(2 * PartsBackGround::BG_FADE_DURATION);
    // Another character or mode may have been chosen during the wait. Then the ids differ, and the
    // black layer is left to the routine that belongs to the newer picture.
    if (illustId == NowSelectCharaIllustId())
        partsBackground->BlackBG()->SetActive(false);
}

// Nothing lies behind it then.
void PartsHomeCharacter::ShowMovie(int stillId, bool fadeExec, bool playChangeParticle)
{
    // Set and released by hand, because the release belongs in the callback; a TouchBlock in this
    // scope would end as soon as the method returns. The flags are captured by value for the same
    // reason.
    blockLayerMgr->SetBlockCommonSub(true);
    viewMgr->ChangeMovie(eMovieType::CHARACTER, stillId, 0, nullptr,
                         Bind(this,
                              [=, this] {
                                  partsBackground->DeleteCurrentTexture();
                                  HideFigure();
                                  ShowContent(fadeExec, playChangeParticle);
                                  blockLayerMgr->SetBlockCommonSub(false);
                              }),
                         STILL_MOVIE_INDEX);
}

// Whoever shows a picture now may be looked at as a figure again; one who has left is not needed.
void PartsHomeCharacter::HideFigure() const
{
    if (facialCharacter->UnitId() != Selected().UnitId)
        facialCharacter->Unload();
    facialCharacter->SetActive(false);
    placePlate->SetActive(false);
}

void PartsHomeCharacter::ShowContent(bool fadeExec, bool playChangeParticle)
{
    // The voice plays unless this is an arrival. Init passes true and false: no voice, no
    // particles. ChangeIllustMode passes false and true: both.
    updateCommentContents(!fadeExec);
    if (!playChangeParticle || !changeParticle)
        return;
    // Cleared first, so that quick changes restart the effect instead of piling up.
    changeParticle->Clear();
    changeParticle->Play();
}

void PartsHomeCharacter::Breathe(bool alive) const
{
    // A background texture without a LivingPicture is left as it is.
    if (Ref<LivingPicture> picture = partsBackground->CurUITexture()->GetComponent<LivingPicture>())
        picture->SetAlive(alive);
}

void PartsHomeCharacter::ChangeRotateMode(bool isRotate)
{
    partsBackground->SetIsBgEffectValid(!isRotate);
    if (illustMode == eIllustMode::SKELETON)
        return TurnFigure(isRotate);
    if (isRotate)
        partsBackground->FitBGStillUnitRotation();
    else
        partsBackground->FitBGStillUnit();
}

// Upright the screen is higher than wide, so the figure is larger and stands lower.
void PartsHomeCharacter::TurnFigure(bool isRotate)
{
    // With a screen 1000 high and 600 wide, an offset of 10 and a safe area x of 40, the figure
    // moves by 13.2 + 200 + 150 - 40 = 323.2.
    constexpr float SKELETON_POS_Y_ADD_ON_ROTATION = 150, ROTATED_SCALE = 1.32f;
    SceneObject& figure = *facialCharacter->sceneObject;
    if (isRotate) {
        partsBackground->FitBGRotation();
        facialCharacter->SetRotateModeScale();
        // Saved before the move. Turning back restores this value, so a call with false needs an
        // earlier call with true.
        backupCharaPosBeforeRotation = figure.LocalPosition();
        figure.SetLocalPosY(backupCharaPosBeforeRotation.y + viewMgr->CharacterOffsetY() * ROTATED_SCALE +
                            (viewMgr->ActiveScreenHeight() - viewMgr->ActiveScreenWidth()) / 2 +
                            SKELETON_POS_Y_ADD_ON_ROTATION - ScreenWrapper::GetUiSafeArea().x);
    } else {
        partsBackground->FitBG();
        figure.SetLocalPosition(backupCharaPosBeforeRotation);
        figure.SetLocalScale({1, 1, 1});
    }
}

void PartsHomeCharacter::StartPlaceNameAnimation() { placePlate->StartAnimation(); }

void PartsHomeCharacter::OnFinishView()
{
    // Init is what sets the background; if the screen is left before that, there is nothing to
    // undo.
    if (!partsBackground)
        return;
    Breathe(false);
    StopCharacterLipsync();
    facialCharacter->SetUnloadTypeToNone();
    partsBackground->BlackBG()->SetActive(true);
}
