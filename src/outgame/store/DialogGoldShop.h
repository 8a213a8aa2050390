// Sells gold for jewels, once or as a set of all purchases that cost the same. Beside the list of today's purchases a
// chest opens with each.
#pragma once

#include "outgame/store/GoldPlan.h"
#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class CustomUILabel;
class GoldShopChest;
class PartsGoldShopPlateController;
struct ShopAlchemyReceiveParam;

class DialogGoldShop final : public DialogBase {
public:
    struct BuyButtonParam {
        void Fields(FieldList& list);
        void Show(const GoldPlan& plan, int count);

        Ref<CustomUIButton> Button;
        Ref<CustomUILabel> TopLabel, BottomLabel;
    };

    void InitData(Action<> onBought);   // called as it goes, if he has bought any
    void SetDepth(int depth) override;
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void Update() override;
    void finishShow() override;
    void startHide() override;
    void finishHide() override;

    void updateViewData();
    void ShowPurses(int64_t paidGoldToCome, int64_t freeGoldToCome, int purchasesToCome);
    void onClickBuy(int count);
    void onClickDisabledBuyOne();
    void onClickDisabledBuySet();
    void execShopAlchemyConnect(int count);
    void onAlchemyConnectEnd(const ShopAlchemyReceiveParam& answer);
    void Present();
    void ShowNextPurchase();
    void EndPurchase();
    void SetBusy(bool isOn);
    void SkipQuickly(float speed);

    Ref<PartsGoldShopPlateController> partsItemController;
    Ref<CustomUIButton> cancelButton, detailButton, howToPlayButton;
    BuyButtonParam buyOneButtonParam, buySetButtonParam;
    Ref<CustomUILabel> freeJewelLabel, paidJewelLabel, freeGoldLabel, paidGoldLabel, nowBuyCountLabel, resetTimeLabel;
    Ref<SceneObject> listItemNonSprite, listCover;   // nothing bought yet; nothing can be touched while gold comes
    Ref<GoldShopChest> chest;

    GoldPlan plan;
    List<AlchemyRewardData> added;   // by the last purchase
    int buyAnimationCount = 0;       // so many of them have been shown
    bool isAnimationPlay = false;
    bool isBuy = false;
    Action<> onBought;
    Routine nextDayIE;
};
