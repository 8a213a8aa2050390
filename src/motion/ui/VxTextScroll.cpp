/*
 * Scrolls one wrapped text: its printed height is the length of the content, and its object is
 * what moves.
 */
#include "motion/ui/VxTextScroll.h"

#include "motion/runtime/VxRootManager.h"
#include "motion/runtime/VxText.h"

FIELDS_ON(VxScrollBase, VxTextScroll, Named("TextObject", textObject))

void VxTextScroll::InitializeThisData()
{
    VxScrollBase::InitializeThisData();
    text = Need<VxText>(*motion->GameObject(), PathOf(VxCommon::TextPrefix, textObject, ""));
    text->SetTextWrap(true);
}

float VxTextScroll::MeasureLength()
{
    const VxTextMesh& mesh = *text->MainTextMesh();
    // The printed size is local to the mesh, so its world scale is needed to compare it with the
    // window.
    return mesh.PrintedSize().y * mesh.sceneObject->LossyScale().y;
}

void VxTextScroll::PlaceContent() { MoveContent(*text->GameObject(), text->Parameter().position); }

bool VxTextScroll::UpdateUI(VxUIInputDirectionTypes direction)
{
    float increment = VxRootManager::Instance()->Settings().scrollIncrementValue * WorldUnit();
    int step = GetStep(directionType, direction);
    // A step of 0 scrolls nothing and returns false.
    if (step)
        SetScrollPosition(CurrentScrollPosition() + static_cast<float>(step) * increment, true);
    return step;
}
