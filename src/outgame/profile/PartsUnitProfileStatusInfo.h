// How strong a unit is, in all its values.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
struct UnitData;

class PartsUnitProfileStatusInfo final : public Component {
public:
    void SetStatus(const UnitData& unit, bool isOwn);   // nobody tells the bond of one that is lent

    void Fields(FieldList& list) override;

private:
    struct Value {
        void Fields(FieldList& list);

        Ref<CustomUILabel> name, value;
    };

    Ref<CustomUILabel> charaDetailLabel;
    List<Value> values;
};
