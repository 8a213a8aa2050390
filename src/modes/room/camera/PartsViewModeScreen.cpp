/*
 * Shows the room's picture as a map and translates between room units and the picture's own.
 * SetItemCulling goes from the room to the picture to place the frame, and Touch goes the other
 * way to report a finger, so both must use the same scale and middle. The button starts a slide,
 * and isOpen keeps its old value until FinishSlide turns it over.
 */
#include "modes/room/camera/PartsViewModeScreen.h"

#include "engine/input/BoxCollider.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIDispatcher.h"
#include "engine/ui/tween/UITweener.h"
#include "modes/room/camera/RoomCapture.h"
#include "modes/room/camera/RoomViewWindow.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsViewModeScreen, screenTexture, buttonFrameMove, buttonRangeDown, buttonRangeUp, buttonClose, itemCulling,
       arrowIcon)

static constexpr Vector2 MIDDLE{0, RoomCapture::WORLD_POS_Y - RoomCapture::WORLD_HEIGHT / 2};

void PartsViewModeScreen::Init()
{
    FindManagers();
    buttonClose->onClick = {Bind(this, &PartsViewModeScreen::onClickClose)};
    screenCollider = GetComponent<BoxCollider>();
    screenCollider->SetEnabled(false);
    slideTween = sceneObject->GetComponentsInChildren<UITweener>();
    // Only the first tween reports its end; if several did, isOpen would flip more than once in a
    // slide.
    slideTween[0]->SetOnFinished(Bind(this, &PartsViewModeScreen::FinishSlide));
    for (Ref<UITweener> tween : slideTween) {
        tween->ResetToBeginning();
        tween->SetEnabled(false);
    }
    isOpen = false;
    screenTexture->SetActive(false);
}

void PartsViewModeScreen::SetScreenTexture(Ref<Texture> picture) { screenTexture->SetMainTexture(picture); }

// The picture shows the room's full height, so height alone sets the scale: 280 high would make
// about 0.37 for each unit.
float PartsViewModeScreen::WorldToScreenScale() const
{
    return static_cast<float>(screenTexture->Height()) / RoomCapture::WORLD_HEIGHT;
}

void PartsViewModeScreen::SetItemCulling(const RoomViewWindow& window)
{
    float scale = WorldToScreenScale();
    // MIDDLE is at y 486 - 378.5 = 107.5, and a window there lands on the picture's origin.
    itemCulling->SetLocalPosition((window.Place() - MIDDLE) * scale);
    itemCulling->SetLocalScale(Vector3{1, 1, 1} * (window.Scale() * scale));
}

// Nothing is touched while it slides.
void PartsViewModeScreen::onClickClose()
{
    blockLayerMgr->SetBlockCommon(true);
    // The picture is hidden while closed, so it must appear before it slides out; sliding in, it
    // stays until FinishSlide.
    screenTexture->SetActive(true);
    screenCollider->SetEnabled(!isOpen);
    arrowIcon->sceneObject->SetLocalScale({isOpen ? 1.0f : -1.0f, 1, 1});
    for (Ref<UITweener> tween : slideTween)
        tween->Play(!isOpen);
}

void PartsViewModeScreen::FinishSlide()
{
    isOpen = !isOpen;
    screenTexture->SetActive(isOpen);
    blockLayerMgr->SetBlockCommon(false);
}

void PartsViewModeScreen::Touch()
{
    Vector2 place = UIDispatcher::CurrentTouch()->PointOn(*screenTexture->sceneObject).XY();
    onTouch(place * (1 / WorldToScreenScale()) + MIDDLE);
}
