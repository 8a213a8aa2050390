/*
 * Lists the latest attacks on the raid's boss; each plate is filled with its own attack when the
 * list asks for that index.
 */
#include "modes/sekai/top/PartsEventRoboLlamaBattleLog.h"

#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"
#include "resource/ResourceId.h"

void PartsEventRoboLlamaBattleLog::Initialize(int raidId, const List<DamageHistory>& attacks)
{
    // Stored before the attacks are shown, since filling a plate reads it.
    sekaiId = raidId;
    ShowAttacks(eResourceId::SCROLL_ITEM_PARTS_ROBO_LLAMA_BATTLE_LOG_PLATE, attacks);
}

void PartsEventRoboLlamaBattleLog::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsEventRoboLlamaBattleLogPlate>(
        contents, dataIndex, damageHistoryList.Count(),
        [this](auto& plate, int index) { plate.Initialize(damageHistoryList[index], sekaiId); });
}
