// One of the buttons that draw from a gacha: how many, and for what. A tap hands the prepared draw on.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "rules/GachaPull.h"

class CustomUIButton;
class CustomUILabel;
class ParticleSystem;
class UISprite;

class PartsGachaButton final : public Component {
public:
    void Initialize(Action<const GachaPullParameter&> onButtonPush);
    void SetGachaParameter(const Shared<GachaParameter>& gacha, GachaDefine::eGachaPullType pullType);
    Ref<CustomUIButton> BaseButton() const { return baseButton; }

    // What the cheaper draw sparkles with. It begins once the screen is there.
    void UnlockButtonEffectSet();
    void SetButtonEffect();
    void StopButtonEffect();

    void Fields(FieldList& list) override;

private:
    void ShowPrice();
    void ShowCampaign();

    Ref<CustomUIButton> baseButton;
    Ref<UISprite> normalBg, limitedBg;   // of the usual draws, and of the cheaper one
    Ref<CustomUILabel> countLabel;       // "x10"
    Ref<UISprite> priceIcon;
    Ref<CustomUILabel> priceLabel;
    Ref<CustomUILabel> labelLimitedEnd;   // it was used today
    Ref<SceneObject> campaignGachaRibbon;
    Ref<CustomUILabel> campaignRibbonLabel;   // free draws that are left
    Ref<ParticleSystem> buttonEffect;

    GachaPullParameter gachaPullParameter;
    Action<const GachaPullParameter&> onButtonPushCallBack;
    bool isLockButtonEffectSet = true;
};
