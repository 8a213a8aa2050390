// A line in the list of what was drawn: two kinds of prizes, each with how many there were.
#pragma once

#include "data/eInventoryType.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UITexture;

struct BoxResultItem {
    eInventoryType type{};
    int id = 0;
    int packet = 1;   // so much of it at once
    int count = 0;    // so many times
    int SortOrder = 0;
};

class PartsRizuzuzGachaResultRewardPlate final : public CustomUIScrollContentObject {
public:
    static constexpr int VIEW_ITEM_COUNT = 2;

    void InitReward(const List<BoxResultItem>& items, int first);
    void Fields(FieldList& list) override;

private:
    struct PartsItemParam {
        void Fields(FieldList& list);
        void Show(const BoxResultItem& item) const;

        Ref<SceneObject> Base;
        Ref<CustomUILabel> NameLabel;
        Ref<UITexture> IconTexture;
    };

    List<PartsItemParam> partsItemParams;
};

class PartsRizuzuzGachaResultRewardListController final : public CustomUIScrollContentController {
public:
    void Init(const List<BoxResultItem>& items);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<BoxResultItem> itemList;
};
