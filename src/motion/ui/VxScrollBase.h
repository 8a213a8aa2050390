// Something long behind a window. A finger drags it, it runs on when the finger is lifted, and springs back from beyond
// its ends. Two objects mark the window: where it begins and where it ends. A scroll bar may stand beside them.
//
// The position is the distance in the world from the beginning of the content to that of the window. Whoever derives
// from this says how long the content is, and puts it in its place.
#pragma once

#include "motion/ui/VxScrollBar.h"

class VxScrollBase : public VxUIBase {
public:
    NAMED_ENUM_IN_CLASS(ScrollModeTypes, Normal, Endless)   // an endless one begins again behind its end
    enum class ScrollStateTypes { None, Scroll, ScrollOut, ScrollSpring };

    VxScrollBase();

    float CurrentScrollPosition() const { return currentScrollPosition; }
    float ScrollRange() const { return scrollRange; }
    float MinScrollPosition() const { return 0; }
    float MaxScrollPosition() const { return std::max(allScrollLength - scrollRange, 0.0f); }
    ScrollStateTypes CurrentScrollState() const { return currentScrollState; }
    Ref<VxScrollBar> ScrollBar() const { return scrollBar; }

    virtual void SetScrollPosition(float position, bool animation);
    void SetBlankLength(float part) { blankLengthMultiplyValue = part; }   // of the window, beyond its ends
    void SetAutoScroll(bool enable, bool animation = true);                // to what direction keys select

    void Fields(FieldList& list) override;

protected:
    void InitializeThisData() override;
    void UpdateState() override;
    void Reset() override;
    void EnterDownIn() override;
    void UpdateDownLoop() override;
    void UpdateValueChange() override;

    virtual float MeasureLength() = 0;
    virtual void PlaceContent() = 0;
    void MoveContent(SceneObject& content, Vector3 localStart) const;   // from where it stands at the beginning
    virtual void EnterScroll();
    virtual void EnterScrollOut();
    virtual void EnterScrollSpring();
    void EndScroll();
    void SetTarget(float position);   // to which the next spring leads

    // The widgets in the content rest while it is dragged, can be touched in the window only, and come into it when
    // they are selected.
    struct Range {
        float start = 0, end = 0;
    };
    void TakeItemWidgets(SceneObject& item);
    void ForgetItemWidgets() { itemWidgets.Clear(); }
    void EnableItemObjectList(bool enable);
    virtual Range RangeOf(const VxUIBase&) const { return {}; }   // of the item in which the widget is
    void ScrollIntoView(Range item, bool animation);

    float Along(Vector3 world) const { return Dot(world, GetDirectionVector(directionType)); }
    float WorldUnit() const;

    ScrollModeTypes scrollModeType = ScrollModeTypes::Normal;
    float currentScrollPosition = 0, allScrollLength = 0, scrollRange = 0;
    float outStartSpeed = 0;   // when the finger was lifted, in each frame
    SceneObject* rangeStartObject = nullptr;
    SceneObject* rangeEndObject = nullptr;

private:
    void UpdateScroll();
    void UpdateScrollOut();
    void UpdateScrollSpring();
    void UpdateScrollBar();
    void OnItemSelectInStart(Ref<VxUIBase> widget, const std::any&);
    float Limit(float position, float beyond) const;

    std::string startObject, endObject, scrollBarMotion;   // settings

    ScrollStateTypes currentScrollState = ScrollStateTypes::None;
    bool isScrollStateNew = false;
    float startWorldPosition = 0, startScrollPosition = 0;   // of the drag
    float currentScrollCancelTime = 0;
    float outCurrentSpeed = 0;
    float blankLengthMultiplyValue = 0.5f;
    bool useTargetScrollPosition = false;
    float targetScrollPosition = 0;
    VxBlendValue scrollBlendValue{VxBlendBase::BlendTypes::Down};
    bool isAutoScroll = true, isAutoScrollAnimation = true;

    Ref<VxScrollBar> scrollBar;
    float barLength = 0, barRange = 0, barPosition = 0;   // as the bar was told
    List<Ref<VxUIBase>> itemWidgets;
};
