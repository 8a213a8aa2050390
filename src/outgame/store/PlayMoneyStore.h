// The store of a machine that has none: our own server keeps it, and takes play money.
#pragma once

#include "outgame/store/IABManager.h"

// What it is asked
struct StoreRequest {
    void Fields(FieldList& list);

    std::string customer;   // a secret of this device
    List<std::string> productIds;
};

class PlayMoneyStore final : public BillingPlugin {
public:
    void init(const std::string& publicKey) override;
    void queryInventory(const List<std::string>& productIds) override;
    void purchaseProduct(const std::string& productId, const std::string& developerPayload) override;
    void consumeProduct(const std::string& productId) override;
    bool IsAsking() const override { return isAsking; }

private:
    using Message = void (IABManager::*)(const std::string&);

    void Start() override;
    Routine Ask(std::string what, List<std::string> productIds, Message succeeded, Message failed);
    Routine Greet();
    Routine AskPlayer(std::string productId);
    void OpenQuestion(const GoogleSkuDetail& product);   // what he gets, what it takes, and whether he pays

    bool isAsking = false;
};
