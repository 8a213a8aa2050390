/*
 * Lays items out in an endless row and glides to the chosen one. TurnTo and EndDrag only set the
 * goal, Drag moves place directly, and Update draws place towards the goal while no finger holds
 * the row. SetItems has to come first, since it links the touch handles and TurnTo divides by the
 * item count.
 */
#include "outgame/home/BannerCarousel.h"

#include "engine/scene/World.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/input/UIDispatcher.h"

FIELDS(BannerCarousel, itemSize)

static int Wrap(int value, int count) { return (value % count + count) % count; }

void BannerCarousel::SetItems(const List<Ref<SceneObject>>& objects)
{
    items = objects;
    for (Ref<SceneObject> item : items) {
        item->SetParent(sceneObject, false);
        for (Ref<BannerCarouselItem> handle : item->GetComponentsInChildren<BannerCarouselItem>(true))
            handle->carousel = this;
    }
    index = turns = 0;
    place = 0;
    Show();
}

void BannerCarousel::TurnTo(int next)
{
    // With 5 items, going from 4 to 0 wraps to 1, one step forward; from 0 to 4 gives 4, which
    // becomes -1.
    int count = items.Count(), way = Wrap(next - index, count);
    turns += way > count / 2 ? way - count : way;
    index = next;
    isTurnedByFinger = false;
}

void BannerCarousel::BeginDrag()
{
    isHeld = items.Count() > 1;
    speed = 0;
}

void BannerCarousel::Drag(float units)
{
    if (!isHeld)
        return;
    place -= units / itemSize;
    speed = -units / itemSize / std::max(World::Current().UnscaledDeltaTime(), 0.001f);
    Show();
}

// A quick flick turns to the next one, however short it was.
void BannerCarousel::EndDrag()
{
    if (!isHeld)
        return;
    isHeld = false;
    constexpr float FLICK = 1.2f;
    // A flick adds half an object before rounding: at place 0.1 it aims at 0.6 and lands on 1. The
    // clamp allows one step per drag.
    float aim = place + (speed > FLICK ? 0.5f : speed < -FLICK ? -0.5f : 0.0f);
    int next = static_cast<int>(std::lround(std::clamp(aim, Goal() - 1, Goal() + 1)));
    bool isOther = next != turns;
    index = Wrap(index + next - turns, items.Count());
    turns = next;
    if (isOther && onTurned)
        onTurned(true);
}

void BannerCarousel::Update()
{
    if (isHeld || place == Goal())
        return;
    constexpr float PACE = 10, NEAR = 0.002f;
    place += (Goal() - place) * std::min(1.0f, PACE * World::Current().UnscaledDeltaTime());
    // Snaps at the end, because IsAtRest and the early return compare exactly.
    if (std::abs(Goal() - place) < NEAR)
        place = Goal();
    Show();
}

void BannerCarousel::Show()
{
    int count = items.Count();
    for (int i = 0; i < count; i++) {
        // Takes the nearest copy in the ring: of 4 items at place 0, item 3 stands at -1.
        float away = std::remainder(static_cast<float>(i) - place, static_cast<float>(count));
        items[i]->SetLocalPosition({away * itemSize, 0, 0});
        items[i]->SetActive(std::abs(away) < 0.999f);
    }
}

void BannerCarouselItem::OnDragStart()
{
    if (carousel)
        carousel->BeginDrag();
}

void BannerCarouselItem::OnDrag(Vector2 pixels)
{
    if (carousel)
        carousel->Drag(pixels.x * UIRoot::PixelSizeAdjustment());
}

void BannerCarouselItem::OnDragEnd()
{
    if (carousel)
        carousel->EndDrag();
}
