// Tells beside a unit by how much each of its values has risen, one after another.
#pragma once

#include "engine/scene/Routine.h"

class CustomUILabel;
struct UnitData;

class PartsEquipAnim final : public Component {
public:
    void PlayEquipAnim(const UnitData& before, const UnitData& after);
    void Stop();
    void Fields(FieldList& list) override;

private:
    Routine ShowEach(List<std::string> texts);

    List<Ref<CustomUILabel>> Labels;   // take turns
    Routine showing;
};
