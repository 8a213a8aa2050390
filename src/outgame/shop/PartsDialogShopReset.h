// Other goods for a price: what that leaves of the player's money. Where some goods stay, it lists both kinds.
#pragma once

#include "data/ShopRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UISprite;
class UITexture;
enum class eCurrencyId : int;

// A heading, or five goods
class PartsShopResetItemPlate final : public CustomUIScrollContentObject {
public:
    void SetUp(const ShopDefine::ResetItemData& row);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> headerObject;
    Ref<CustomUILabel> headerLabel;
    List<Ref<UITexture>> itemIcon;
    List<Ref<CustomUILabel>> itemNum;
};

class PartsShopResetItemScrollController final : public CustomUIScrollContentController {
public:
    void Init(const List<ShopDefine::ResetItemData>& data);
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<ShopDefine::ResetItemData> rows;
};

class ParamDialogShopReset final : public ParamDialogCommonAbstract {
public:
    ParamDialogShopReset(eResourceId layout, const ShopInfo& shop);
    bool IsShort() const { return CurrentCurrency < ResetCost; }

    const eCurrencyId CurencyId;
    const int64_t CurrentCurrency;
    const int ResetCost;
    List<ShopDefine::ResetItemData> Rows;   // where some goods stay
};

class PartsDialogShopReset final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> shopConfirmMessage, coinName;
    Ref<UISprite> coinSprite;
    List<Ref<CustomUILabel>> coinNum;   // before and after
    Ref<SceneObject> arrowSprite;
    Ref<PartsShopResetItemScrollController> scrollController;   // may be missing
};

namespace ShopUtility {

// What is sold and doesn't come back is in neither. Those that wait for their time stay.
struct ResetGoods {
    List<Shared<ShopItem>> staying, replaced;
};
ResetGoods CreateResetItemData(const List<Shared<ShopItem>>& goods, int64_t now);
List<ShopDefine::ResetItemData> RowsOf(const ResetGoods& goods);

}
