/*
 * Shows the dialog for a failed replay with made-up parties, once for an ordinary floor and once
 * for an extra one. SampleReplay has to fill ReplayTempData before the dialog opens.
 */
#include "battle/ReplayTempData.h"
#include "core/SingletonTree.h"
#include "modes/tower/DialogReplayFailedResult.h"
#include "ui/dialog/DialogSamples.h"

static void SampleReplay(const List<List<int>>& parties)
{
    auto replay = CreateSingletonTree<DialogReplayFailedResult>().Get<ReplayTempData>();
    // Parties are only added below, so those of an earlier sample would otherwise stay in the
    // list.
    replay->ResetData();
    // One seed for each party, three in the second sample.
    replay->seedList.Resize(parties.Count());
    for (const List<int>& party : parties) {
        List<Shared<ReplayUnitDataForView>> units;
        for (int id : party)
            units.Add(MakeShared<ReplayUnitDataForView>(ReplayUnitDataForView{
                .Id = id, .UnitLevel = 90, .UnitRarity = 3, .PromotionLevel = 7, .SkinData = {}, .UniqueEquipSlot = {}}));
        replay->replayPartyListForView.Add(units);
    }
}
SAMPLE_DIALOG(SampleReplay({{100101, 100201, 100301}}); OpenReplayFailed(eBattleCategory::TOWER_REPLAY));
SAMPLE_DIALOG(SampleReplay({{100101, 100201, 100301, 100401, 100501}, {100601, 100701, 100801}, {100901}});
              OpenReplayFailed(eBattleCategory::TOWER_EX_REPLAY));
