/*
 * Builds an instance for each list entry whose template can be loaded, when the component wakes or
 * when asked again. Each instance hangs under a centre object of its own, so an entry is placed in
 * two stages: the centre within this object, then the instance within the centre.
 */
#include "motion/ui/VxMultiTemplateComponent.h"

#include "engine/scene/Template.h"

FIELDS(VxMultiTemplateItem, templateObject, centerPosition, centerRotate, centerScaleOffset, localPosition, localRotate,
       localScaleOffset, sortOffset, stencilRefOffset, depthOffset)
FIELDS(VxMultiTemplateComponent, templateItemList)

void VxMultiTemplateComponent::CreateInstanceObject()
{
    // Child 0 is taken again and again, which ends only if Destroy lowers the count at once.
    while (sceneObject->ChildCount())
        sceneObject->Child(0)->Destroy();
    for (int i = 0; i < templateItemList.Count(); i++)
        CreateInstance(templateItemList[i], i);
}

void VxMultiTemplateComponent::CreateInstance(VxMultiTemplateItem& item, int index)
{
    Ref<SceneObject> original = Template::Load(item.templateObject);
    if (!original)
        return;
    std::string name = original->name + "_" + VxCommon::GetNumberString(index, 2);
    Ref<SceneObject> center = SceneObject::Create(name + "_center", sceneObject);
    VxCommon::AttachObject(*center, *sceneObject, item.centerPosition, item.centerRotate, item.centerScaleOffset);
    item.instanceObject = SceneObject::Instantiate(*original, center);
    item.instanceObject->name = name;
    item.instanceObject->SetActive(true);
    item.root = item.instanceObject->GetComponentInChildren<VxRoot>();
    if (item.root) {
        // Offsets are added to the template's own: a default of 5 and a sortOffset of 10 give 15.
        item.root->SetDefaultSortOffset(item.root->DefaultSortOffset() + item.sortOffset);
        item.root->SetDefaultDepthOffset(item.root->DefaultDepthOffset() + item.depthOffset);
        item.root->SetDefaultStencilRefOffset(item.root->DefaultStencilRefOffset() + item.stencilRefOffset);
    }
    VxCommon::AttachObject(*item.instanceObject, *center, item.localPosition, item.localRotate, item.localScaleOffset);
}
