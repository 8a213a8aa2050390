/*
 * Opens the dialogs around a battle with invented data, so that they can be looked at without
 * fighting. Where one call is enough it stands in SAMPLE_DIALOG itself; where parameters or
 * callbacks have to be prepared, a static function does that first. SampleDamages() supplies the
 * figures of the reports. The enemy cards are no dialog themselves: they are put into a common
 * text dialog when it begins to show and destroyed when it has been hidden.
 */
#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/eBattleCategory.h"
#include "engine/ui/UIPanel.h"
#include "modes/battle/PartsDialogBattleMenu.h"
#include "modes/battle/PartsDialogBattleStartConfirm.h"
#include "modes/battle/PartsDialogDamageRanking.h"
#include "modes/battle/PartsDialogMonsterDetail.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/UnitInfoVerSkeleton.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/dialog/PartsDialogCommonText.h"

static List<Shared<UnitDamageInfo>> SampleDamages(const List<int>& unitIds, int most)
{
    List<Shared<UnitDamageInfo>> damages;
    // The figures fall with the place in the list, in whole numbers: 48210 gives 48210, 24105,
    // 16070, 12052 and 9642. The fourth argument alternates between 1 and 3, so that neighbours
    // differ. An empty list of ids gives an empty list.
    for (int i = 0; i < unitIds.Count(); i++)
        damages.Add(MakeShared<UnitDamageInfo>(1, unitIds[i], most / (i + 1), i % 2 * 2 + 1, nullptr));
    return damages;
}

// The overload that is told its figures, so it doesn't depend on a last battle.
SAMPLE_DIALOG(OpenDamageRanking(SampleDamages({100101, 100201, 100301, 100401, 100501}, 48210),
                                SampleDamages({101401, 101601, 100701}, 31877), {}, eClanChatBattleType::NONE,
                                eBattleCategory::ARENA, true));
// Fills the parameters by hand, because OpenDamageRanking() takes no callback for posting to the
// chat.
static void OpenReportForClan()
{
    auto param = MakeShared<ParamDialogDamageRanking>();
    param->SetTitle(eTextId::DAMAGE_REPORT);
    param->SetOneButtonParam(eTextId::OK, false);
    param->PlayerDamageList = SampleDamages({100101, 100201, 100301, 100401, 100501}, 48210);
    // Does nothing, so the sample can be tried without a message being sent; what matters is that
    // a callback is set.
    param->PostChatBattlLog = [] {};
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_DAMAGE_RANKING_BIG, param);
}
SAMPLE_DIALOG(OpenReportForClan());
SAMPLE_DIALOG(OpenBattleMenu(eBattleCategory::QUEST, {}, {.questName = "A Walk in the Woods", .questDifficulty = "1-1"}));
SAMPLE_DIALOG(OpenClanBattleStartConfirm(nullptr, false, 0));
SAMPLE_DIALOG(OpenClanBattleStartConfirm(nullptr, true, 1));
SAMPLE_DIALOG(OpenTowerStartConfirm(nullptr, false));
SAMPLE_DIALOG(OpenDungeonStartConfirm(nullptr, false));
// Lists at the same index belong to the same fight: five units against three enemies, then two
// against one.
SAMPLE_DIALOG(OpenMultiPartyDamageRanking({SampleDamages({100101, 100201, 100301, 100401, 100501}, 48210),
                                           SampleDamages({100601, 100701}, 9120)},
                                          {SampleDamages({101401, 101601, 100701}, 31877), SampleDamages({101401}, 650)}, {},
                                          false, false));
// Three fights of one unit each. The last has no enemy figures at all, which shows how the report
// looks with an empty list.
SAMPLE_DIALOG(OpenMultiPartyDamageRanking({SampleDamages({100101}, 900), SampleDamages({100201}, 800),
                                           SampleDamages({100301}, 700)},
                                          {SampleDamages({100701}, 300), SampleDamages({100801}, 500), {}}, {},
                                          false, true));
SAMPLE_DIALOG(OpenMonsterDetail(2003013, 120));
SAMPLE_DIALOG(OpenRoboLlamaDetail(83006020));

// Until the tower and the events have screens for them, the cards stand in a dialog without words.
static void ShowEnemyCards()
{
    constexpr float STEP = 230;
    constexpr int ABOVE_DIALOG = 20;
    // Three different states: a wounded enemy with 90 of 400 points, one without any left but with
    // a full second gauge, and an unhurt one at half size.
    const UnitInfoVerSkeletonData ENEMIES[] = {
        {.enemyKindId = 200101, .enemyParameterId = 2003013, .level = 12, .currentHp = 90, .maxHp = 400, .tpRate = 0.4f},
        {.enemyKindId = 200301, .enemyParameterId = 2003013, .level = 12, .currentHp = 0, .maxHp = 400, .tpRate = 1},
        {.enemyKindId = 300101, .enemyParameterId = 2003013, .level = 20, .currentHp = 9, .maxHp = 9, .size = 0.5f},
    };
    // This runs as the dialog's own callback, when it begins to show. Last() takes the last common
    // text dialog below the manager, so another one behind it would get the cards instead.
    Ref<SceneObject> dialog =
        DialogManager::Instance()->sceneObject->GetComponentsInChildren<PartsDialogCommonText>().Last()->sceneObject;
    for (int i = 0; i < std::ssize(ENEMIES); i++) {
        auto card = ResourceManager::Instance()->InstantiateAndGetComponent<UnitInfoVerSkeleton>(
            eResourceId::PARTS_UNIT_INFO_VER_SKELETON, dialog);
        // Gives -230, 0 and 230. The 1 is the index of the middle card, so it has to change if
        // there are more or fewer than three.
        card->sceneObject->SetLocalPosition({(i - 1) * STEP, 0});
        card->Init(ENEMIES[i], i);
        // Counted from the depth of the panel that holds the dialog, so that the cards stay in
        // front wherever the dialog lies in the stack.
        card->SetDepth(dialog->GetComponentInParent<UIPanel>()->Depth() + ABOVE_DIALOG);
        card->LoadSkeleton();
    }
}
static void OpenEnemyCards()
{
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Middle);
    param->SetTitle(eTextId::CLAN_BATTLE_DETAIL_MONSTER);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    param->StartShowCallback = &ShowEnemyCards;
    // The cards were added by hand, so they are also removed by hand. The search goes through
    // everything below the manager, not just this dialog.
    param->FinishHideCallback = [] {
        for (auto card : DialogManager::Instance()->sceneObject->GetComponentsInChildren<UnitInfoVerSkeleton>(true))
            card->sceneObject->Destroy();
    };
    DialogManager::Instance()->OpenTextDialog(param);
}
SAMPLE_DIALOG(OpenEnemyCards());
