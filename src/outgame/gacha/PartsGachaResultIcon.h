// One thing that a draw has brought. Who was there already turns into what he is exchanged for.
#pragma once

#include "data/GachaResult.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class PartsStarControl;
class ParticleSystem;
class TweenScale;
class UITexture;

class PartsGachaResultIcon final : public Component {
public:
    void SetData(int index, const GachaRewardInfo& reward, bool isNormalGacha);
    const GachaRewardInfo& Reward() const { return gachaItem; }
    bool AdditionalAnimation() const { return gachaItem.IsExchange(); }

    // They come one after the other. The second step shows what is left in the end, and then calls back.
    void StartResultAnimation();
    void StartExchangeAnimation();
    void SetAnimationEndCallback(Action<> callback) { viewCallBack = std::move(callback); }

    Ref<CustomUIButton> Button() const { return gachaIconButton; }
    void SetIconButtonEnable(bool enable);

    void Fields(FieldList& list) override;

private:
    Routine Appear();
    Routine Convert();
    void animationEndProcess();

    Ref<TweenScale> gachaResultAnimator;   // of the whole icon
    Ref<CustomUIButton> gachaIconButton;
    Ref<UITexture> resultItemTexture, conversionItemTexture;
    Ref<SceneObject> resultItemFrameSprite;   // of units
    Ref<CustomUILabel> getItemNumLabel;
    Ref<PartsStarControl> mainStars;
    Ref<SceneObject> newBadgeObject;
    List<Ref<ParticleSystem>> rarityParticles;   // of two stars, and of three

    int itemIndex = 0;
    GachaRewardInfo gachaItem{{}};
    float animationDelayFrame = 0;
    Action<> viewCallBack;
};
