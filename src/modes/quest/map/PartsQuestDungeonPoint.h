// The way from an area's map down into a dungeon, open once a certain quest has been cleared.
#pragma once

#include "modes/quest/map/PartsMapPoint.h"

class CustomUILabel;
namespace Master {
struct DungeonAreaData;
}

class PartsQuestDungeonPoint final : public PartsMapPoint {
public:
    NAMED_ENUM_IN_CLASS(QuestDungeonIconStatus, NONE, MAIN_QUEST_UNLOCK, MAIN_QUEST_LOCK, MAIN_QUEST_CLEAR)

    void Initialize(const Master::DungeonAreaData& area, Action<int> onTap, Action<int> onTapDisabled);   // get the area's id
    QuestDungeonIconStatus CurIconStatus() const { return curIconStatus; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> questNameLabel;
    QuestDungeonIconStatus curIconStatus{};
};
