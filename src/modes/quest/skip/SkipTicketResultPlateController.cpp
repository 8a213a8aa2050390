/*
 * Presents the plates of a skip result one after another in a scrolling list. Init takes the
 * plates from SkipTicketTempData and lays them out, then StartAnimation runs Present, which brings
 * in a plate, waits for the scene and scrolls to the next. animeItemCount is the shared state: it
 * says which plate is due and which ones are drawn as finished. Both Present and SkipToEnd finish
 * in End, which frees the list and tells the listener.
 */
#include "modes/quest/skip/SkipTicketResultPlateController.h"

#include "engine/scene/World.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "modes/quest/skip/PartsSkipTicketResultPlate.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"

FIELDS_ON(CustomUIScrollContentController, SkipTicketResultPlateController, dragArea)

void SkipTicketResultPlateController::Init(float playSpeed, const Listeners& given)
{
    speed = playSpeed;
    listeners = given;
    plates = SkipPlate::ListOf(*SkipTicketTempData::Instance());
    animeItemCount = 0;
    scrollValue = 0;
    List<int> heights;
    for (const SkipPlate& plate : plates)
        heights.Add(PartsSkipTicketResultPlate::HeightFor(plate));
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_SKIP_TICKET_RESULT, plates.Count(), heights, true);
    ForceItemUpdate();
    // The list can't be dragged while the presentation moves it; End turns this on again.
    dragArea->SetActive(false);
}

void SkipTicketResultPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsSkipTicketResultPlate>(contents, dataIndex, plates.Count(), [this](auto& plate, int index) {
        // Plates before animeItemCount have appeared: with a count of 2, plates 0 and 1 are filled
        // as finished and plate 2 still waits for its turn.
        plate.SetData(index, plates[index], index < animeItemCount);
    });
}

void SkipTicketResultPlateController::StartAnimation() { presentation = StartRoutine(Present()); }

Routine SkipTicketResultPlateController::Present()
{
    constexpr float ATTACK_ANIME_TIME = 0.175f;
    while (true) {
        listeners.onPlate(animeItemCount);
        // A higher speed shortens the wait: at 2 it takes 0.0875 seconds instead of 0.175.
        co_await Seconds(ATTACK_ANIME_TIME / speed);
        // Without an active object for this plate there is nothing to animate, and the
        // presentation simply goes on.
        if (Ref<PartsSkipTicketResultPlate> plate = FindPlate(animeItemCount))
            co_await plate->Appear(speed);
        // The count rises only after the plate has appeared, and the last one ends the loop before
        // any waiting or scrolling.
        if (++animeItemCount == plates.Count())
            break;
        while (listeners.isScenePlaying())
            co_await NextFrame();
        co_await ScrollTo(animeItemCount);
        listeners.onScrolled();
    }
    End();
}

Ref<PartsSkipTicketResultPlate> SkipTicketResultPlateController::FindPlate(int plate) const
{
    // Looks through the objects in the lines, passing over inactive ones and those that hold
    // another plate at the moment.
    for (const auto& [line, contents] : curUIScrollContent->ContentDic())
        for (const Ref<CustomUIScrollContentObject>& content : contents)
            if (auto* found = dynamic_cast<PartsSkipTicketResultPlate*>(content.Get());
                found && found->sceneObject->IsActive() && found->Index() == plate)
                return found;
    return nullptr;
}

// Slides a little too far, and back.
Routine SkipTicketResultPlateController::ScrollTo(int plate)
{
    constexpr float PLATE_SCROLL_TIME = 0.375f, OVERSHOOT = 1.70158f;
    SoundManager::Instance()->PlaySe(eSE::SYS_WINDOW_SLIDE_1);
    float from = scrollValue, time = 0;
    // Set to the target before the slide begins, while from keeps the start, so the next slide
    // sets out from where this one ends.
    scrollValue = ScrollValueOf(plate);
    while (time < PLATE_SCROLL_TIME) {
        co_await NextFrame();
        time += World::Current().DeltaTime() * speed;
        float left = 1 - std::min(1.0f, time / PLATE_SCROLL_TIME);
        // Runs from 0 at left = 1 to 1 at left = 0. Halfway, at left = 0.5, it is about 1.088,
        // which is nearly 9 % past the target before it comes back.
        float eased = 1 - left * left * ((OVERSHOOT + 1) * left - OVERSHOOT);
        curUIScrollContent->CurUIScrollView()->SetDragAmount(0, from + (scrollValue - from) * eased);
    }
}

// 0 is the list's beginning, 1 its end.
float SkipTicketResultPlateController::ScrollValueOf(int plate) const
{
    const UIScrollView& view = *curUIScrollContent->CurUIScrollView();
    float above = 0;
    // Adds up the heights and gaps above the plate. With plates of 100, gaps of 10, contents of
    // 530 and a view of 210, plate 2 has 220 above it, and 220 / 320 gives 0.6875.
    for (int i = 0; i < plate; i++)
        above += PartsSkipTicketResultPlate::HeightFor(plates[i]) + curUIScrollContent->ContentOffset();
    // The divisor is what can be scrolled. Holding it at 1 or more avoids dividing by zero or a
    // negative number when everything fits into the view.
    return std::clamp(above / std::max(1.0f, view.Bounds().height - view.View().height), 0.0f, 1.0f);
}

void SkipTicketResultPlateController::SkipToEnd()
{
    // With all plates shown, Present has already called End, and onEnd must not come twice.
    if (animeItemCount == plates.Count())
        return;
    // Stopped before the count is raised, as a routine still running would count on from there and
    // miss its end.
    StopRoutine(presentation);
    animeItemCount = plates.Count();
    // Fills the plates again, now that all their indexes lie below the count.
    ForceItemUpdate();
    curUIScrollContent->CurUIScrollView()->SetDragAmount(0, ScrollValueOf(plates.Count() - 1));
    End();
}

void SkipTicketResultPlateController::End()
{
    dragArea->SetActive(true);
    listeners.onEnd();
}
