/*
 * Lights the dot whose place in the list equals the given index and darkens the others; -1 leaves
 * none lit.
 */
#include "ui/widget/DotIndicator.h"

#include "engine/ui/UISprite.h"

FIELDS(DotIndicator, iconList)

void DotIndicator::SetSelectIndex(int index)
{
    selectIndex = index;
    for (int i = 0; i < iconList.Count(); i++) {
        iconList[i]->SetSpriteName(i == index ? "common_dot_banner_on" : "common_dot_banner_off");
        iconList[i]->MakePixelPerfect();
    }
}
