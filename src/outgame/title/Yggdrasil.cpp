// The game's own singleton tree.
#include "core/SingletonTree.h"

#include "battle/ReplayTempData.h"
#include "modes/tower/TowerTempData.h"
#include "outgame/emblem/EmblemTempData.h"

// The classes that share state through the tree.
class AbromalStateIconController;
class ActionParameter;
class BattleHeaderController;
class BattleManager;
class BattleSkeletonController;
class CoopQuestTask;
class DamageEffectCtrlBase;
class DialogQuestFailed;
class DialogQuestResultWin;
class DialogReplayFailedResult;
class DialogTowerExResult;
class FieldDataBase;
class LifeGaugeController;
class PartsBossGauge;
class PartsBossTotalDamage;
class PartsDialogResultMultiClearPartyDetail;
class PartsDialogResultSingleClearPartyDetail;
class PartsEmblemListScrollController;
class PartsFloorDetailInfoGroup;
class PartsMissionListController;
class PartsMissionMain;
class PartsPartyEditTower;
class PartsPartyEditTowerEx;
class PartsQuestResultFormer;
class PartsQuestResultLater;
class PartsRarityUpHowtogetController;
class PartsTowerBanner;
class PartsTowerButtonCircle;
class PartsTowerClearPartyPlate;
class PartsTowerExResultPlate;
class PartsTowerObject;
class ReleaseContentPlate;
class RizuzuzTask;
class SkillEffectCtrl;
class StrikeBackData;
class TowerTask;
class UbAbnormalData;
class UnitActionController;
class UnitCtrl;
class UnitUiCtrl;
class ViewEmblem;
class ViewMission;
class ViewTowerTop;

// Adds one node under the parent for each class, in the order of the list, by folding over the
// comma. The classes serve just as keys, so the forward declarations above are enough.
template <class... Classes>
static void AddNodes(Shared<SingletonNode> parent)
{
    (SingletonTree::AddNode(parent, KeyOf<Classes>()), ...);
}

// Builds the tree in two steps: first the five nodes right under the root, with the shared objects
// they hold, then the classes below them. A class that needs one of these objects has to be placed
// under a node that holds it.
void SingletonTree::setupTree(Shared<SingletonNode> rootNode)
{
    // One object of each kind is made here and handed to several nodes. They all hold the same
    // one, so what one screen writes another can read.
    auto tower = MakeShared<TowerTempData>();
    auto replay = MakeShared<ReplayTempData>();
    auto emblem = MakeShared<EmblemTempData>();

    auto towerTop = SingletonTree::AddNode(rootNode, KeyOf<ViewTowerTop>());
    auto battle = SingletonTree::AddNode(rootNode, KeyOf<BattleManager>());
    auto mission = SingletonTree::AddNode(rootNode, KeyOf<ViewMission>());
    auto rarityUpHelp = SingletonTree::AddNode(rootNode, KeyOf<PartsRarityUpHowtogetController>());
    auto emblems = SingletonTree::AddNode(rootNode, KeyOf<ViewEmblem>());
    // Tower data goes to four of the five nodes; the emblem screen does without it.
    for (const auto& node : {towerTop, battle, mission, rarityUpHelp})
        node->AddInstance(tower);
    // Replays concern just the tower's top and the battle.
    for (const auto& node : {towerTop, battle})
        node->AddInstance(replay);
    // Emblem data links the missions with the emblem screen. The mission node thus holds tower and
    // emblem data, but no replay data.
    for (const auto& node : {mission, emblems})
        node->AddInstance(emblem);

    AddNodes<TowerTask, PartsTowerObject, PartsFloorDetailInfoGroup, ReleaseContentPlate, PartsTowerBanner,
             PartsTowerButtonCircle>(towerTop);
    // These go one level deeper, so the call above must already have added
    // PartsFloorDetailInfoGroup for FindChild to find it.
    AddNodes<PartsPartyEditTower, PartsPartyEditTowerEx, PartsTowerClearPartyPlate>(
        towerTop->FindChild(KeyOf<PartsFloorDetailInfoGroup>()));
    // Everything here hangs right under the battle node, which holds tower and replay data but no
    // emblem data.
    AddNodes<UnitCtrl, UnitUiCtrl, PartsQuestResultLater, BattleHeaderController, PartsTowerExResultPlate,
             DamageEffectCtrlBase, UnitActionController, PartsBossTotalDamage, FieldDataBase, StrikeBackData,
             ActionParameter, SkillEffectCtrl, AbromalStateIconController, PartsBossGauge, LifeGaugeController,
             UbAbnormalData, CoopQuestTask, RizuzuzTask, BattleSkeletonController, PartsQuestResultFormer,
             PartsDialogResultSingleClearPartyDetail, PartsDialogResultMultiClearPartyDetail, DialogReplayFailedResult,
             DialogQuestFailed, DialogQuestResultWin, DialogTowerExResult>(battle);
    AddNodes<PartsMissionMain, PartsMissionListController>(mission);
    AddNodes<PartsEmblemListScrollController>(emblems);
}
