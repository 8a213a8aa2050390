// A piece of furniture in words: what it is, how much room it takes, and what it does. Gifts are told of here, too.
#pragma once

#include "modes/room/ui/PartsDialogRoomWithThumbnail.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"

class CustomUILabel;
class PartsDialogListingObject;
class UITable;
class UITexture;

class ParamDialogRoomItemDetail final : public ParamDialogCommonAbstract {
public:
    ParamDialogRoomItemDetail(int itemId, int level, bool isThumbnaulUnload);
    explicit ParamDialogRoomItemDetail(int giftId);

    int ItemId, Level = 0;
    bool IsGift = false, IsThumbnaulUnload = false, IsOwnRoom = false;
    std::string ItemName, DescriptionTxt, EffectTxt;   // an effect of its own in each line
    int DealPrice = 0;
    eTextId Place{};             // where it goes
    std::string NeedArea;        // empty: nothing is known of it
    std::string LvUpCondition;   // empty: it has no levels
};

class PartsDialogRoomItemDetail final : public PartsDialogRoomWithThumbnail {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartShow() override;
    void Fields(FieldList& list) override;

private:
    void ShowLines();

    Ref<CustomUILabel> itemName;
    Ref<UITexture> roomItemThumbnail;
    Ref<PartsDialogListingObject> dealPriceText, needAreaText, lvText, lvUpConditionText;
    Ref<CustomUILabel> effectText, descriptionText;
    List<Ref<SceneObject>> contentsObjArray;   // price and area, level, its condition, effect, description
    Ref<UITable> contentsTable;

    Shared<ParamDialogRoomItemDetail> detail;
};
