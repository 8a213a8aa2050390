/*
 * Passes a screen's requests on to its CustomUIScrollContent. Each Create function first runs
 * Prepare, which sees to the plate template and binds callbackContentSetData, and then starts the
 * matching Init function, which calls back for the plates it has to fill. The remaining functions
 * reach through to the list's panel and scroll view.
 */
#include "ui/widget/CustomUIScrollContentController.h"

#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "resource/ResourceManager.h"

FIELDS(CustomUIScrollContentController, curUIScrollContent)

CustomUIScrollContent::CALLBACK_CONTENT_SETDATA CustomUIScrollContentController::Prepare(eResourceId itemID)
{
    // The template is loaded once. A list that already has one keeps it, whatever itemID a later
    // call names.
    if (!curUIScrollContent->CreatePrefab())
        curUIScrollContent->SetCreatePrefab(ResourceManager::Instance()->LoadResourceImmediately<SceneObject>(itemID));
    return Bind(this, &CustomUIScrollContentController::callbackContentSetData);
}

void CustomUIScrollContentController::Create(eResourceId itemID, int dataNum, bool resetPos)
{
    auto fill = Prepare(itemID);
    curUIScrollContent->Init(dataNum, fill, resetPos);
}

void CustomUIScrollContentController::CreateVariable(eResourceId itemID, int dataNum, const List<int>& itemSizeList,
                                                     bool resetPos)
{
    auto fill = Prepare(itemID);
    curUIScrollContent->InitVariable(dataNum, itemSizeList, fill, resetPos);
}

// On a list that has shown nothing yet, this works like Create with resetPos set.
void CustomUIScrollContentController::CreateFront(eResourceId itemID, int dataNum)
{
    auto fill = Prepare(itemID);
    curUIScrollContent->InitFront(dataNum, fill);
}

void CustomUIScrollContentController::CreateFrontVariable(eResourceId itemID, int dataNum,
                                                          const List<int>& itemSizeList)
{
    auto fill = Prepare(itemID);
    curUIScrollContent->InitFrontVariable(dataNum, itemSizeList, fill);
}

// `index` is a line, which differs from the item as soon as a plate holds several.
void CustomUIScrollContentController::CreateIndex(eResourceId itemID, int dataNum, int index, eIndexPos position)
{
    auto fill = Prepare(itemID);
    curUIScrollContent->InitIndex(dataNum, fill, index, position);
}

void CustomUIScrollContentController::CreateIndexVariable(eResourceId itemID, int dataNum,
                                                          const List<int>& itemSizeList, int index, eIndexPos position)
{
    auto fill = Prepare(itemID);
    curUIScrollContent->InitIndexVariable(dataNum, itemSizeList, fill, index, position);
}

// A list whose panel lies in another panel takes its order from that one at every Create, so this
// has to be called after it.
void CustomUIScrollContentController::SetSortOrder(int sortOrder)
{
    Ref<UIPanel> panel = curUIScrollContent->CurUIPanel();
    panel->SetSortingOrder(sortOrder);
    panel->SetDepth(sortOrder);
}

Vector3 CustomUIScrollContentController::GetScrollPosition() const
{
    return curUIScrollContent->CurUIScrollView()->sceneObject->LocalPosition();
}

void CustomUIScrollContentController::SetScrollPosition(Vector3 position)
{
    // The scroll view is moved by the difference: from y = 100 to a wanted 530 it moves by 430. z
    // is dropped.
    curUIScrollContent->CurUIScrollView()->MoveRelative((position - GetScrollPosition()).XY());
}
