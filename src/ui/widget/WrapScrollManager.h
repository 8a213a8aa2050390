// A plain list from top to bottom: plates of one height, one in a line, which its owner makes and fills. Lists with more to
// them stand on CustomUIScrollContentController.
//
//     list->CreateList(ranking.Count(), nullptr, Bind(this, [this](SceneObject& plate, int index) { ... }));
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class UIScrollView;
class UIWidget;
class UIWrapContent;

// Is as long as the whole list, so that a scroll bar knows where it stands.
class WrapScrollBar final : public Component {
public:
    void Init();
    void Fields(FieldList& list) override;

private:
    Ref<UIWrapContent> wrapContent;
    Ref<UIWidget> widget;
};

class WrapScrollManager final : public Component {
public:
    using InitPlate = Action<SceneObject&>;            // a new plate
    using PlateSetData = Action<SceneObject&, int>;    // what it shows now

    // Without a callback the one from before stays.
    void CreateList(int dataNumber, InitPlate initPlate = nullptr, PlateSetData plateSetData = nullptr);
    void RecreateScrollView(int dataNumber, bool isResetPos = true);   // another number of the same kind
    void ResetPlatePosition();
    void SetVScrollPosition(int item);   // so many items up from the beginning
    void ClearList();

    const List<Ref<SceneObject>>& Plates() const { return plates; }
    void Fields(FieldList& list) override;

private:
    int plateSpace = 3, plateSizeHeight = 117, scrollTopMargin = 0;
    int plateNumber = 6;      // that are made at most
    int noScrollNumber = 3;   // so many have room without scrolling
    Ref<SceneObject> prefabPlate;
    Ref<UIScrollView> scrollView;
    Ref<UIWrapContent> wrapContent;
    Ref<WrapScrollBar> wrapScrollBar;

    List<Ref<SceneObject>> plates;
    int count = 0;
    InitPlate onInitPlate;
    PlateSetData onSetData;
};
