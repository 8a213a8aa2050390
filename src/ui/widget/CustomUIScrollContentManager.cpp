/*
 * Gathers the contents of one plate: those named in the template, else the first one found on the
 * plate or below it, else ones loaded from a resource until there are contentNum.
 */
#include "ui/widget/CustomUIScrollContentManager.h"

#include "engine/ui/UIGrid.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

FIELDS(CustomUIScrollContentManager, strResourceId, contentNum, Optional(curUIGrid), contentArray)

void CustomUIScrollContentManager::Init()
{
    eResourceId resource = ParseEnum(strResourceId, eResourceId::NONE);
    Ref<SceneObject> parent = curUIGrid ? curUIGrid->sceneObject : sceneObject;
    if (contentArray.IsEmpty() && resource == eResourceId::NONE) {
        contentArray = sceneObject->GetComponentsInChildren<CustomUIScrollContentObject>(true);
        contentArray.Resize(std::min(contentArray.Count(), 1));
    }
    // Contents already there count, so contentNum = 3 with one present loads two. A failed load
    // ends the filling early.
    while (contentArray.Count() < contentNum) {
        Ref<SceneObject> object = ResourceManager::Instance()->LoadImmediately(resource, parent);
        if (!object)
            return;
        object->ChangeChildObjectLayer(parent->layer);
        contentArray.Add(object->GetComponent<CustomUIScrollContentObject>());
    }
    Reposition();
}

void CustomUIScrollContentManager::Reposition()
{
    if (curUIGrid)
        curUIGrid->Reposition();
}
