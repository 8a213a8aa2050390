#include "data/UnitData.h"
#include "data/eBattleCategory.h"
#include "modes/battle/PartsDialogBattleMenu.h"
#include "modes/battle/PartsDialogBattleStartConfirm.h"
#include "modes/battle/PartsDialogMonsterDetail.h"
#include "modes/battle/ReportDialogs.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogSamples.h"

static List<Shared<UnitDamageInfo>> SampleDamages(const List<int>& unitIds, int most)
{
    List<Shared<UnitDamageInfo>> damages;
    for (int i = 0; i < unitIds.Count(); i++)
        damages.Add(MakeShared<UnitDamageInfo>(1, unitIds[i], most / (i + 1), i % 2 * 2 + 1, nullptr));
    return damages;
}

SAMPLE_DIALOG(OpenDamageRanking(SampleDamages({100101, 100201, 100301, 100401, 100501}, 48210),
                                SampleDamages({101401, 101601, 100701}, 31877), {}, eClanChatBattleType::NONE,
                                eBattleCategory::ARENA, true));
SAMPLE_DIALOG(OpenBattleMenu(eBattleCategory::QUEST, {}, {.questName = "A Walk in the Woods", .questDifficulty = "1-1"}));
SAMPLE_DIALOG(OpenClanBattleStartConfirm(nullptr, false, 0));
SAMPLE_DIALOG(OpenClanBattleStartConfirm(nullptr, true, 1));
SAMPLE_DIALOG(OpenTowerStartConfirm(nullptr, false));
SAMPLE_DIALOG(OpenDungeonStartConfirm(nullptr, false));
SAMPLE_DIALOG(OpenMultiPartyDamageRanking({SampleDamages({100101, 100201, 100301, 100401, 100501}, 48210),
                                           SampleDamages({100601, 100701}, 9120)},
                                          {SampleDamages({101401, 101601, 100701}, 31877), SampleDamages({101401}, 650)}, {},
                                          false, false));
SAMPLE_DIALOG(OpenMultiPartyDamageRanking({SampleDamages({100101}, 900), SampleDamages({100201}, 800),
                                           SampleDamages({100301}, 700)},
                                          {SampleDamages({100701}, 300), SampleDamages({100801}, 500), {}}, {},
                                          false, true));
SAMPLE_DIALOG(OpenMonsterDetail(2003013, 120));
SAMPLE_DIALOG(OpenRoboLlamaDetail(83002050));
