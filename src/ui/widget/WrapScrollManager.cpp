/*
 * Shows a long list with few plates: CreateList makes at most plateNumber of them, and the wrap
 * content asks for new data as they move to other lines. Lines count downwards from 0 to 1 -
 * count, so data index and line differ by their sign. RecreateScrollView keeps the plates where it
 * can, and the optional scroll bar is measured anew whenever the range changes.
 */
#include "ui/widget/WrapScrollManager.h"

#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "engine/ui/scroll/UIWrapContent.h"

#include <algorithm>

FIELDS(WrapScrollBar, wrapContent, widget)
FIELDS(WrapScrollManager, Optional(plateSpace), Optional(plateSizeHeight), Optional(scrollTopMargin), Optional(plateNumber),
       Optional(noScrollNumber), prefabPlate, scrollView, wrapContent, Optional(wrapScrollBar))

void WrapScrollBar::Init()
{
    widget->SetPivot(Pivot::TOP);
    // Needs itemSize and both indexes set before. Ten items of 120 have the range -9 to 0, so the
    // height is 120 * 10 = 1200.
    widget->SetHeight(wrapContent->itemSize * (wrapContent->maxIndex - wrapContent->minIndex + 1));
    sceneObject->SetLocalPosition({0, static_cast<float>(wrapContent->itemSize) / 2});
}

void WrapScrollManager::CreateList(int dataNumber, InitPlate initPlate, PlateSetData plateSetData)
{
    if (initPlate)
        onInitPlate = std::move(initPlate);
    if (plateSetData)
        onSetData = std::move(plateSetData);
    ClearList();
    count = dataNumber;
    // The prefab stays hidden as the pattern, so each copy has to be switched on by itself.
    prefabPlate->SetActive(false);
    for (int i = 0; i < std::min(count, plateNumber); i++) {
        Ref<SceneObject> plate = SceneObject::Instantiate(*prefabPlate, wrapContent->sceneObject);
        plate->SetActive(true);
        onInitPlate(*plate);
        plates.Add(plate);
    }
    wrapContent->itemSize = plateSpace + plateSizeHeight;
    wrapContent->minIndex = 1 - count;
    wrapContent->maxIndex = 0;
    wrapContent->onInitializeItem = Bind(this, [this](SceneObject& plate, int, int line) { onSetData(plate, -line); });
    wrapContent->SetEnabled(count > plateNumber);   // fewer stay where they are
    wrapContent->sceneObject->SetLocalPosY(static_cast<float>(-scrollTopMargin));
    if (wrapScrollBar)
        wrapScrollBar->Init();
    scrollView->SetEnabled(count > noScrollNumber);
    ResetPlatePosition();
}

void WrapScrollManager::ResetPlatePosition()
{
    scrollView->ResetPosition();
    wrapContent->ResetChildPositions();
    wrapContent->Restart();
}

void WrapScrollManager::RecreateScrollView(int dataNumber, bool isResetPos)
{
    // Plates are kept only if the new list needs the full set and that set exists. With
    // plateNumber 6, going from 20 to 10 keeps them, while going to 5 builds anew with the
    // callbacks from before.
    if (dataNumber <= plateNumber || plates.Count() < plateNumber)
        return CreateList(dataNumber);
    count = dataNumber;
    wrapContent->minIndex = 1 - count;
    wrapContent->SetEnabled(true);
    scrollView->SetEnabled(true);
    if (wrapScrollBar)
        wrapScrollBar->Init();
    if (isResetPos)
        ResetPlatePosition();
}

void WrapScrollManager::SetVScrollPosition(int item)
{
    if (item < 1 || item > count || count <= noScrollNumber)
        return;
    int pitch = wrapContent->itemSize;
    auto view = static_cast<int>(scrollView->GetComponent<UIPanel>()->ViewSize().y);
    // Near the end it stops where the last item touches the lower edge. With 20 items of 120 and
    // noScrollNumber 3, item 5 moves by 600, but item 17 and later by 2400 less the view's height.
    int down = item < count - noScrollNumber ? item * pitch : count * pitch - view;
    // MoveRelative counts from the present place, so the view has to be at the beginning first.
    scrollView->ResetPosition();
    scrollView->MoveRelative({0, static_cast<float>(down + scrollTopMargin)});
}

void WrapScrollManager::ClearList()
{
    for (const Ref<SceneObject>& plate : plates)
        if (plate)
            plate->Destroy();
    plates.Clear();
    count = 0;
}
