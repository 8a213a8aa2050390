// The banner of a gacha that is offered once, for a while: ten characters at a special price.
#pragma once

#include "core/time/TimeUtil.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "rules/GachaPull.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

class PartsViewGachaTopOneShotGacha final : public Component {
public:
    void SetUp(int gachaId, Action<> timeEndAction, Action<const GachaPullParameter&> pullButtonAction);
    void StopRemainDateTimeIE() { StopRoutine(remainDateTimeIE); }
    Ref<SceneObject> Balloon() const { return balloonObject; }

    void Fields(FieldList& list) override;

private:
    void ShowTimeLeft(const TimeUtil::TimeLeftParam& left);

    Ref<SceneObject> balloonObject;
    Ref<CustomUIButton> pullButton;
    Ref<CustomUILabel> pullCostLabel, pullableRemainDateTimeLabel;
    List<Ref<UITexture>> characters;                        // whom it features
    Ref<CustomUILabel> onerousJewelLabel, freeJewelLabel;   // paid ones, and those that came for nothing

    GachaPullParameter pullParameter;
    Action<> timeEndAction;
    Routine remainDateTimeIE;
};
