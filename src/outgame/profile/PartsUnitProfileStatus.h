// The most important of a unit in a small space: how far she has come, how strong she is, and her first three skills.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class UIProgressBar;
struct UnitData;

class PartsUnitProfileStatus final : public Component {
public:
    void Initialize(const UnitData& unit);            // the player's own
    void InitializeSupport(const UnitData& unit);     // one that is lent

    void Fields(FieldList& list) override;

private:
    struct Skill {
        void Fields(FieldList& list);

        Ref<CustomUILabel> name, detail;
    };

    void Show(const UnitData& unit, int ownerLevel, const std::string& bond);

    Ref<CustomUILabel> levelLabel, hpLabel, atkLabel, unitPowerLabel, heartRankLabel;
    Ref<UIProgressBar> levelExpGauge;
    List<Skill> skills;
    Ref<CustomUIButton> watchStoryButton;
};
