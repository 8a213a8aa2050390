// What a piece of equipment gives to whoever wears it: a line for each value.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class CustomUILabel;

class PartsEquipmentStatusGrid final : public Component {
public:
    // Nothing for what isn't worn. A higher level to come shows what it adds.
    void SetEquipItemStatus(int equipmentId, int enhanceLevel, int nextEnhanceLevel = 0);
    void Fields(FieldList& list) override;

private:
    List<Ref<CustomUILabel>> names, values;   // a value goes with its name
};
