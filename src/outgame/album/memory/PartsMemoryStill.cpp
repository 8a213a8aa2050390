/*
 * Shows one picture out of a list, with its animated figures, and frees it before the next is
 * loaded. Show sets the list and loads the first, Turn goes to a neighbour, and Release frees the
 * last one and empties the list, which also makes IsShown false. loadStillData and releaseStill
 * are a pair that both go by showStillIndex, so the index may change only between them. For a tall
 * picture a routine also runs each frame, from its loading to its release.
 */
#include "outgame/album/memory/PartsMemoryStill.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/album/MasterStill.h"
#include "engine/input/BoxCollider.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/UITextureFitting.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TouchManager.h"

FIELDS(PartsMemoryStill, stillController, stillTexture, stillButton, stillBackButton, arrowLButton, arrowRButton,
       stillGroupingObject, groupingNumLabel, verticalStillObject, arrowUpSprite, arrowDownSprite)

static constexpr int STILL_WIDTH = 1280, STILL_HEIGHT = 720, TALL_STILL_HEIGHT = 1333;

// The callers check the result, since a picture may have no row.
static Ref<const Master::Still> RowOf(int stillId) { return MasterDataManager::Instance()->masterStill->Get(stillId); }

void PartsMemoryStill::AddDownloads(const List<int>& stillIds)
{
    auto downloads = DownloadManager::Instance();
    for (int id : stillIds) {
        downloads->AddDownload(eResourceId::STORY_STILL, id);
        // Only pictures with units in them need the skeletons as well.
        if (auto still = RowOf(id); still && !still->StillUnitIDs().IsEmpty())
            downloads->AddDownload(eBundleId::SKELETON_STILL, id);
    }
}

void PartsMemoryStill::Init(Action<> onBack)
{
    stillBackButton->onClick = {onBack};
    // The lambdas drop the result of the arrow methods, which only OnFlick needs, for its sound.
    arrowLButton->onClick = {Bind(this, [this] { onClickArrowLButton(); })};
    arrowRButton->onClick = {Bind(this, [this] { onClickArrowRButton(); })};
    TouchManager::Instance()->AddFlick(stillButton, Bind(this, &PartsMemoryStill::OnFlick));
    SetActive(false);
}

// The list must not be empty, as its first entry is loaded at once. A picture already shown has to
// be given back by Release before, because its id is lost with the old list.
void PartsMemoryStill::Show(const List<int>& stillIds)
{
    dispStillIdList = stillIds;
    showStillIndex = 0;
    SetActive(true);
    loadStillData();
}

void PartsMemoryStill::OnFlick(eFlick direction)
{
    // A flick to the right pulls in the previous picture. At either end Turn returns false and
    // there is no sound.
    if (direction == eFlick::RIGHT ? onClickArrowLButton() : onClickArrowRButton())
        SoundManager::Instance()->PlaySe(eSE::SYS_SWIPE);
}

bool PartsMemoryStill::Turn(int step)
{
    int next = showStillIndex + step;
    if (next < 0 || next >= dispStillIdList.Count())
        return false;
    // Has to come before the index changes, since it unloads whatever the index points to. At the
    // end of the list nothing is released: with three pictures, index 2 and step 1, next is 3 and
    // the method has already returned.
    releaseStill();
    showStillIndex = next;
    loadStillData();
    return true;
}

void PartsMemoryStill::loadStillData()
{
    int id = dispStillIdList[showStillIndex], count = dispStillIdList.Count();
    // For the first of three pictures the label gets 1 and 3, and only the right arrow is shown. A
    // single picture has neither label nor arrows.
    stillGroupingObject->SetActive(count > 1);
    groupingNumLabel->SetText(eTextId::PROGRESS_PARAM, showStillIndex + 1, count);
    arrowLButton->SetActive(showStillIndex > 0);
    arrowRButton->SetActive(showStillIndex < count - 1);
    // Undoes what a tall picture before this one may have left: its hint arrows and the position
    // it was dragged to.
    verticalStillObject->SetActive(false);
    stillController->SetLocalPosition({});

    stillTexture->SetMainTexture(
        ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::STORY_STILL, id));
    auto still = RowOf(id);
    // The arrows are already set by now, so the player can still move on from a picture that did
    // not load.
    if (!stillTexture->MainTexture() || !still)
        return;
    if (still->vertical_still_flg == 1)
        ShowTall(*still);
    else
        UITextureFitting::FitBGFullPictureView(*stillTexture, STILL_WIDTH, STILL_HEIGHT);
    // Comes after the fitting, because the figures are scaled by the width it gives the picture.
    ShowFigures(*still);
}

void PartsMemoryStill::ShowFigures(const Master::Still& still)
{
    // Figures are made for a picture 1280 wide: if it was fitted to 1600, they are enlarged by
    // 1.25 to stay in their places.
    const float scale = static_cast<float>(stillTexture->Width()) / STILL_WIDTH;
    for (int unitId : still.StillUnitIDs()) {
        auto figure = UiSkeletonController::LoadCreateImmidiateWithoutRarity(eSkeletonType::STILL_UI, unitId,
                                                                             still.still_id, unitId,
                                                                             stillTexture->sceneObject);
        // A figure that could not be made is left out, and the others still appear.
        if (!figure)
            continue;
        using enum eSkeletonCharacterAnimeId;
        figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, STORY_EYE_IDLE, true);
        figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, STORY_MOUTH_CLOSE, true);
        // One above the picture, or it could cover them.
        figure->SetDepth(stillTexture->Depth() + 1);
        figure->sceneObject->SetLocalScale({scale, scale, 1});
        figures.Add(figure);
    }
}

void PartsMemoryStill::ShowTall(const Master::Still& still)
{
    UITextureFitting::FitHorizontal(*stillTexture, STILL_WIDTH, TALL_STILL_HEIGHT);
    verticalStillObject->SetActive(true);
    // Needs the height after the fitting above, as that is what is moved on the screen.
    touchScaleMove.InitVirtical(static_cast<float>(stillTexture->Height()));
    touchScaleMove.AddTransform(stillController);
    touchScaleMove.SetInitPosition({0, static_cast<float>(still.position_y)});
    updateIE = StartRoutine(updateScaleMove());
}

Routine PartsMemoryStill::updateScaleMove()
{
    constexpr float ARROW_DISABLE_ALPHA = 0.5f, ARROW_ENABLE_ALPHA = 1;
    // Has no end of its own: releaseStill stops it. The wait in each round gives the frame back.
    while (true) {
        touchScaleMove.Update();
        arrowUpSprite->SetAlpha(touchScaleMove.IsTopEdge() ? ARROW_DISABLE_ALPHA : ARROW_ENABLE_ALPHA);
        arrowDownSprite->SetAlpha(touchScaleMove.IsBottonEdge() ? ARROW_DISABLE_ALPHA : ARROW_ENABLE_ALPHA);
        co_await EndOfFrame();
    }
}

// Pictures are large, and somebody may look at fifty of them before he leaves.
void PartsMemoryStill::releaseStill()
{
    // The routine, the figures and the texture go first, so that nothing uses the resources when
    // they are unloaded below.
    StopRoutine(updateIE);
    for (Ref<UiSkeletonController> figure : figures)
        figure->Destroy();
    figures.Clear();
    stillTexture->SetMainTexture(nullptr);
    int id = dispStillIdList[showStillIndex];
    auto resources = ResourceManager::Instance();
    if (auto still = RowOf(id))
        for (int unitId : still->StillUnitIDs()) {
            // A figure's resources are kept under picture and unit together, so the same unit in
            // another picture is a different entry.
            int64_t figureIndex = ResourceManager::CreateIndex(id, unitId);
            resources->UnloadResourceId(eResourceId::SKELETON_UNIT_STILL_SKELETONDATA, figureIndex);
            resources->UnloadBundleId(eBundleId::SKELETON_STILL, figureIndex);
        }
    resources->UnloadResourceId(eResourceId::STORY_STILL, id);
}

void PartsMemoryStill::Release()
{
    // Also called after a movie and when the view closes. Without a picture there is no id at the
    // index to release.
    if (!IsShown())
        return;
    releaseStill();
    // Only now, since releaseStill reads the id from this list.
    dispStillIdList.Clear();
    SetActive(false);
}
