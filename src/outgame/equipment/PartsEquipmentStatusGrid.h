// What a piece of equipment gives to whoever wears it: a line for each value.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class CustomUILabel;

class PartsEquipmentStatusGrid final : public Component {
public:
    void SetEquipItemStatus(int equipmentId, int enhanceLevel);   // nothing for what isn't worn
    void Fields(FieldList& list) override;

private:
    List<Ref<CustomUILabel>> names, values;   // a value goes with its name
};
