// The way from an area's map down into a dungeon, open once a certain quest has been cleared.
#pragma once

#include "modes/quest/map/PartsMapPoint.h"

class CustomUILabel;
namespace Master {
struct DungeonAreaData;
}

class PartsQuestDungeonPoint final : public PartsMapPoint {
public:
    void Initialize(const Master::DungeonAreaData& area, Action<int> onTap, Action<int> onTapDisabled);   // get the area's id
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> questNameLabel;
};
