// The sweets that can be given to a unit, each with a button that gives one, and more and more while it is held.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentController.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class ItemIcon;
enum class eTextId : int;

class PartsItemDecidePlate final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    void SetInfo(int itemId);
    void UpdateNumber();
    void UpdateEnableButton();

    bool IsLimit = false;                   // the unit can't rise any further
    Func<int, int> CountLeft;               // of an item
    Action<int, Vector3> CallbackUseItem;   // with the place of its picture

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void plusNum();

    Ref<SceneObject> itemIconNode;
    Ref<CustomUILabel> itemName, itemInfoLabel;
    Ref<CustomUIButton> plusButton;
    Ref<Animator> animator;

    Ref<ItemIcon> itemIcon;
    int selectId = 0;
    eTextId noticeTextId{};    // why it gives none
};

class UnitLvUpPlateScrollContentsController final : public CustomUIScrollContentController {
public:
    void Initialize(const List<int>& itemIds, Func<int, int> countLeft, Action<int, Vector3> onUse);
    List<Ref<PartsItemDecidePlate>> ActivePlates() const;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<int> itemArray;
    Func<int, int> countLeft;
    Action<int, Vector3> callback;
};
