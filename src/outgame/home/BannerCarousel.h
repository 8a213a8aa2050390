// Shows one of several objects at a time, in an endless row that fingers can turn. The next ones stand at its sides, and
// show while it turns.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/TouchReceiver.h"

class BannerCarousel final : public Component {
public:
    float itemSize = 300;   // from one object to the next

    void SetItems(const List<Ref<SceneObject>>& objects);   // they become its children
    void TurnTo(int index);                                  // the short way
    int Index() const { return index; }
    bool IsAtRest() const { return !isHeld && place == Goal(); }

    Action<bool> onTurned;   // another one is in the middle now; whether a finger did it

    void Fields(FieldList& list) override;

private:
    friend class BannerCarouselItem;

    void Update() override;
    void BeginDrag();
    void Drag(float units);
    void EndDrag();

    float Goal() const { return static_cast<float>(turns); }
    void Show();

    List<Ref<SceneObject>> items;
    int index = 0;
    int turns = 0;      // as the index, but it also counts the rounds
    float place = 0;    // which one stands in the middle, also on the way from one to the next
    bool isHeld = false;
    bool isTurnedByFinger = false;
    float speed = 0;    // of the finger, in objects a second
};

// Takes the finger's way to the carousel: beside the collider of each object.
class BannerCarouselItem final : public Component, public TouchReceiver {
public:
    void OnDragStart() override;
    void OnDrag(Vector2 pixels) override;
    void OnDragEnd() override;

private:
    friend class BannerCarousel;
    Ref<BannerCarousel> carousel;
};
