// Buys jewels for real money, in the store of the device. This machine has none: whoever asks for its goods learns that
// at once, and no purchase can wait to be finished.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

// What the game shows while the store is busy. One that doesn't answer is given up.
class PaymentProcessDependOnGameImpl final {
public:
    void StartLoading(Action<> onTimeout);
    void StopLoading();

private:
    Routine WatchForTimeout(Action<> onTimeout);

    Routine watching;
};

class PaymentImpl final : public Component {
public:
    // One of the four is called.
    struct GameCallbacks {
        Action<std::string, int, int> PurchaseSuccessCallback;   // a former one: its name, its jewels, and all he has now
        Action<> ProductListSucceededCallback;
        Action<> ProductListFailedCallback;
        Action<> TimeoutCallback;
    };

    void InitializePayment(GameCallbacks callbacks);
    void FinalizePayment();

private:
    void Start() override;
    void OnDestroy() override { FinalizePayment(); }
    void evInitializeFailed();

    PaymentProcessDependOnGameImpl paymentProcessDependOnGame;
    GameCallbacks gameCallbacks;
};
