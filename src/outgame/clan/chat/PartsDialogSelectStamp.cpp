/*
 * Slides the drawer of stamps open and shut and fills its rows. Opening and closing only turn
 * isOpen; a single routine, Slide, moves progress towards it and hands each step to SetHeight,
 * which resizes the drawer and tells the owner. Initialize has to come first, as it measures the
 * open drawer and takes the callbacks.
 */
#include "outgame/clan/chat/PartsDialogSelectStamp.h"

#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "rules/StampUtil.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(StampScrollContentsObject, stampIcon, stampButton)
FIELDS(PartsDialogSelectStamp, stampController, bg)

void StampScrollContentsObject::UpdateStampButtonParam(int stampId, Action<int> onClick)
{
    stampIcon->SetMainTexture(ResourceIcons::LoadStampImmediately(stampId));
    // Cells are used again for other stamps, so the handler is replaced together with the picture.
    stampButton->onClick = {Bind(this, [stampId, onClick] { onClick(stampId); })};
}

void PartsStampScrollContentController::InitializeScroll(eResourceId row, const List<int>& stampIds, Action<int> onClick)
{
    // Both are kept before Create, so that callbackContentSetData finds them whenever a cell is to
    // be filled.
    mainStampIdAry = stampIds;
    stampButtonCallback = std::move(onClick);
    Create(row, stampIds.Count(), true);
}

void PartsStampScrollContentController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<StampScrollContentsObject>(
        contents, dataIndex, mainStampIdAry.Count(),
        [this](auto& cell, int index) { cell.UpdateStampButtonParam(mainStampIdAry[index], stampButtonCallback); });
}

void PartsDialogSelectStamp::Initialize(eResourceId row, Action<int> onStamp, Action<int> onHeight)
{
    heightChanged = std::move(onHeight);
    // Measured while the background still has its full height, since SetHeight changes it from
    // then on.
    stampOffset = bg->Height();
    stampPlace = stampController->sceneObject->LocalPosition();
    stampController->InitializeScroll(row, StampUtil::GetStampIds(), std::move(onStamp));
    SetActive(false);
}

void PartsDialogSelectStamp::PlayOpenAnimation()
{
    // A second call while it is open or opening does nothing.
    if (std::exchange(isOpen, true))
        return;
    SetActive(true);
    if (!sliding.IsRunning())
        sliding = StartRoutine(Slide());
}

void PartsDialogSelectStamp::PlayCloseAnimation()
{
    // While a slide is running, turning isOpen is enough: the loop goes back from where it is,
    // without a jump.
    if (std::exchange(isOpen, false) && !sliding.IsRunning())
        sliding = StartRoutine(Slide());
}

// On its way it may be turned back.
Routine PartsDialogSelectStamp::Slide()
{
    constexpr float STAMP_APPEAR_TIME = 0.3f;
    // Comparing floats exactly works here because the clamp ends on exactly 0 or 1.
    while (progress != (isOpen ? 1.0f : 0.0f)) {
        float step = World::Current().DeltaTime() / STAMP_APPEAR_TIME;
        progress = std::clamp(progress + (isOpen ? step : -step), 0.0f, 1.0f);
        // Fast at first, then slower: after 0.15 s progress is 0.5 and the height 1 - 0.25 = 0.75
        // of the whole.
        SetHeight(1 - (1 - progress) * (1 - progress));
        co_await NextFrame();
    }
    SetActive(isOpen);
}

void PartsDialogSelectStamp::SetHeight(float part)
{
    constexpr float SHOWN_FROM = 0.3f;   // there is no room for stamps before
    int height = static_cast<int>(part * static_cast<float>(stampOffset));
    bg->SetHeight(height);
    heightChanged(height);
    stampController->SetActive(part > SHOWN_FROM);
    if (part <= SHOWN_FROM)
        return;
    // Both offsets are 0 when it is open. At 0.75 of a height of 400 they are -100, so the list
    // shrinks and moves along with the background.
    stampController->SetScrollViewSizeOffset(height - stampOffset);
    stampController->sceneObject->SetLocalPosition(stampPlace + Vector3(0, static_cast<float>(height - stampOffset)));
}
