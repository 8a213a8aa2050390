// What lies in a box, five things on a page. Swipes and arrows turn them.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/InventoryInfo.h"
#include "outgame/item/ItemIconRow.h"

class CustomUIButton;
class UICenterOnChild;
class UIScrollView;

class PartsSekaiDropRewardPlate final : public Component {
public:
    void SetData(const List<InventoryInfo>& rewards);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> itemIcons;
    ItemIconRow icons;
};

class PartsSekaiDropRewardList final : public Component, private ManagerReferences {
public:
    void Init(const List<InventoryInfo>& rewards);   // without any it is empty
    void SetDepth(int depth);
    void Fields(FieldList& list) override;

private:
    void ChangePage(int step);   // round and round
    void onChangeScroll(Ref<SceneObject> centered);

    Ref<UIScrollView> uiScrollView;
    Ref<UICenterOnChild> uiCenterOnChild;
    Ref<CustomUIButton> beforeArrowButton, nextArrowButton;
    Ref<SceneObject> emptyLabel;

    List<Ref<PartsSekaiDropRewardPlate>> dropRewardPlateList;
    int scrollIndex = 0;
};
