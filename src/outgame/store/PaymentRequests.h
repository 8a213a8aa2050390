// What the game's own server has to do with purchases: it knows the products and what they bring, and gives that once
// the store's receipt proves that they were paid.
#pragma once

#include "network/NetworkTask.h"
#include "outgame/store/StoreRecords.h"

struct TrainingQuestCount;

// A product, as the server offers it to this player. Times are unix seconds, and 0 where there is none.
struct PaymentProduct {
    void Fields(FieldList& list);
    bool IsSeasonPack() const { return periodJewelPack == 1; }

    int id = 0;   // a season pack has its row in `season_pack`
    std::string storeProductId, name, text;
    std::string price;       // the store's, once that is known; empty when it doesn't sell this
    int purchaseLimit = 0;   // below 1: none
    int numberOfProductPurchased = 0;
    int iconId = 0;
    int purchaseLimitReset = 0;
    std::string endTime;      // "2018/05/01 13:00:00": of its sale
    int endTimeVisible = 0;   // above 0: then purchases are counted anew
    int periodJewelPack = 0;
    int64_t seasonEndTime = 0, seasonStartTime = 0;
    int64_t activeSeasonEndTime = 0;   // of the one that runs, when another one follows it
};

// What the requests say, and what the last one brings
struct PaymentStartCancelParams {
    struct Payment {
        void Fields(FieldList& list);
        std::string productId, errorMessage;
        int isalertagree = 0, isalertactive = 0;
    };
    void Fields(FieldList& list);
    Payment payment;
};

struct PaymentFinishParams {
    struct Payment {
        void Fields(FieldList& list);
        int agegroup = 0;
        std::string signature, originalReceipt, currencyCode, countryCode, price, purchaseId, productId;
    };
    void Fields(FieldList& list);
    Payment payment;
};

struct PaymentSendLogParams {
    void Fields(FieldList& list);
    std::string logKey, logMessage;
};

struct PaymentFinishAnswer {
    struct PurchasedTimes {
        void Fields(FieldList& list);
        int csvDataId = 0, numberOfProductPurchased = 0;
    };
    struct Season {
        void Fields(FieldList& list);
        int csvDataId = 0;
        int64_t seasonEndTime = 0, seasonStartTime = 0, activeSeasonEndTime = 0;
        Shared<TrainingQuestCount> trainingQuestMaxCount;
    };
    void Fields(FieldList& list);

    bool firstTime = false;   // the server hadn't known of this purchase yet
    int afterJewel = 0, afterFreeJewel = 0, beforeJewel = 0, beforeFreeJewel = 0;
    Shared<PurchasedTimes> purchasedTimesData;
    Shared<Season> seasonEndTimeData;
};

class PaymentItemListTask final : public NetworkTask {
public:
    PaymentItemListTask() : NetworkTask(QuendoNetworkDefine::ApiType::PaymentItemList) {}

private:
    void Parse() override;
};

// Before the store is asked. The server may want the player to be warned first: see PaymentImpl.
class PaymentStartTask final : public NetworkTask {
public:
    PaymentStartTask(const PaymentSkuInfo& sku, bool isAlertAgree, bool isAlertActive);
};

class PaymentCancelTask final : public NetworkTask {
public:
    PaymentCancelTask(const std::string& productId, const std::string& error);
};

class PaymentFinishTask final : public NetworkTask {
public:
    PaymentFinishTask(const GooglePurchase& purchase, const PaymentSkuInfo& sku);

private:
    void Parse() override;
};

class PaymentSendLogTask final : public NetworkTask {
public:
    PaymentSendLogTask(const std::string& key, const std::string& message);
};
