// Who has hit the boss of the world raid last.
#pragma once

#include "modes/clan_battle/top/PartsAttackLog.h"

class PartsEventRoboLlamaBattleLog final : public PartsAttackLog {
public:
    void Initialize(int raidId, const List<DamageHistory>& attacks);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    int sekaiId = 0;
};
