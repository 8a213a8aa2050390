// Fills its object with copies of templates, each turned and placed about a centre of its own:
//
//     row
//         .VxMultiTemplateComponent
//             templateItemList templateObject=room/lamp centerPosition=-200,0
//             templateItemList templateObject=room/lamp centerPosition=200,0 localRotate=0,0,90 sortOffset=10
#pragma once

#include "motion/runtime/VxRoot.h"

struct VxMultiTemplateItem {
    void Fields(FieldList& list);

    std::string templateObject;
    Vector3 centerPosition, centerRotate, centerScaleOffset;   // degrees; scales are added to 1
    Vector3 localPosition, localRotate, localScaleOffset;      // from the centre
    int sortOffset = 0, stencilRefOffset = 0;                  // of the motion in it
    float depthOffset = 0;

    Ref<SceneObject> instanceObject;
    Ref<VxRoot> root;                                          // null: it has no motion
};

class VxMultiTemplateComponent final : public Component {
public:
    const List<VxMultiTemplateItem>& TemplateItemList() const { return templateItemList; }
    void CreateInstanceObject();   // anew, in place of whatever there is

    void Fields(FieldList& list) override;

private:
    void Wake() override { CreateInstanceObject(); }
    void CreateInstance(VxMultiTemplateItem& item, int index);

    List<VxMultiTemplateItem> templateItemList;
};
