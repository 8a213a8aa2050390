// The counters of the market, one below the other, each with its coin and its colour.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
enum class eSystemId : int;

class PartsShopTab final : public Component {
public:
    void Initialize(Action<eSystemId> onTab, Action<eSystemId> onDisabledTab);
    void ChangeTabs(eSystemId shop);
    Color ColorOf(eSystemId shop) const;
    void SetLimitedShopActive(bool isActive);   // the trader is there
    void SetLimitedShopRemainTime(int minutes, int seconds);
    void Fields(FieldList& list) override;

private:
    void SetOpen(int tab, bool isOpen);

    List<Ref<CustomUIButton>> tabButton;                        // in the order of their shops
    List<Ref<SceneObject>> activeTabObject, spriteLock, veil;   // a closed one is quieter
    List<Ref<UISprite>> stripes;                                // in the colour of the shop
    Ref<SceneObject> remainingTimeObj;
    Ref<CustomUILabel> remainingTime;
    Action<eSystemId> callbackButtonNormal, callbackButtonDisable;
};
