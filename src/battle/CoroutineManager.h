// Steps the battle's routines. What units do runs as SYSTEM, what is only seen as VISUAL; both can be held, and in a
// blackout only the units that act in it go on.
#pragma once

#include "battle/CoroutineData.h"
#include "skeleton/BattleSkeletonController.h"

#include <array>

class CoroutineManager {
public:
    explicit CoroutineManager(Shared<CoroutineData::Units> blackOutUnitList);

    // IGNORE_BLACK_OUT and NO_DIALOG belong to nobody.
    void AppendCoroutine(Routine routine, ePauseType pauseType, Ref<Component> unit = nullptr);
    void RemoveCoroutine(Ref<Component> unit);
    void _Update();          // once a step
    void NoDialogUpdate();   // while the battle stands still, too

    bool SystemPause = false, VisualPause = false;

private:
    CoroutineData& Of(ePauseType pauseType) { return routines[static_cast<int>(pauseType)]; }

    std::array<CoroutineData, 4> routines;
};
