// What there is to win, five things on a page. Swipes and arrows turn them.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/InventoryInfo.h"
#include "outgame/item/ItemIconRow.h"

class CustomUIButton;
class UICenterOnChild;
class UIScrollView;
enum class eResourceId : int;

class PartsDropRewardPlate : public Component {
public:
    void SetData(const List<InventoryInfo>& rewards, int certain);   // the first ones come with every victory
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> itemIcons;
    List<Ref<SceneObject>> headers;   // one for each; may be missing
    ItemIconRow icons;
};

class PartsDropRewardList : public Component, private ManagerReferences {
public:
    void Init(const List<InventoryInfo>& rewards, int certain = 0);   // without any it is empty
    void SetDepth(int depth);
    void Fields(FieldList& list) override;

protected:
    virtual eResourceId Plate() const;

private:
    void ChangePage(int step);   // round and round
    void onChangeScroll(Ref<SceneObject> centered);

    Ref<UIScrollView> uiScrollView;
    Ref<UICenterOnChild> uiCenterOnChild;
    Ref<CustomUIButton> beforeArrowButton, nextArrowButton;
    Ref<SceneObject> emptyLabel;

    List<Ref<PartsDropRewardPlate>> dropRewardPlateList;
    int scrollIndex = 0;
};
