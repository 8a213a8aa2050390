#include "modes/battle/PartsDialogDamageRanking.h"

#include "core/text/TextId.h"
#include "modes/battle/PartsGivenDamagePlate.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/SavePartyButton.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitDamageInfo.h"
#include "rules/UnitSkin.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <algorithm>

FIELDS(PartsDialogDamageRanking, playerName, enemyName, partsGivenDamagePlatePlayer, partsGivenDamagePlateEnemy,
       myUnitIconPoses, opponentUnitIconPoses, myPartySaveButton)

ParamDialogDamageRanking::ParamDialogDamageRanking() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_DAMAGE_RANK) {}

int ParamDialogDamageRanking::MaxDamage() const
{
    int most = 0;
    for (const auto* side : {&PlayerDamageList, &EnemyDamageList})
        for (const Shared<UnitDamageInfo>& unit : *side)
            most = std::max(most, unit->damage);
    return most;
}

// Only their looks are known of enemies that the player still has to discover.
static bool HidesEnemies(eClanChatBattleType type)
{
    using enum eClanChatBattleType;
    return type == QUEST || type == DUNGEON || type == EVENT_BOSS || type == EVENT_SPECIAL || type == TOWER ||
           type == TOWER_EX;
}

static bool HidesEnemies(eBattleCategory category)
{
    using enum eBattleCategory;
    return category == QUEST || category == DUNGEON || (category >= QUEST_REPLAY && category <= TOWER_REHEARSAL);
}

void Dialogs::OpenDamageRanking(eClanChatBattleType clanChatBattleType, eBattleCategory battleCategory, bool canSaveParty)
{
    auto temp = TempData::Instance();
    bool hasColors = temp->EnemyColorIdList.Count() == temp->EnemyDamageInfoList.Count();
    OpenDamageRanking(temp->UnitDamageInfoList, temp->EnemyDamageInfoList,
                      hasColors ? temp->EnemyColorIdList : List<int>(), clanChatBattleType, battleCategory, canSaveParty);
}

void Dialogs::OpenDamageRanking(const List<Shared<UnitDamageInfo>>& unitDamage,
                                const List<Shared<UnitDamageInfo>>& enemyDamage, const List<int>& enemyColorIds,
                                eClanChatBattleType clanChatBattleType, eBattleCategory battleCategory, bool canSaveParty,
                                bool isPossessionCheck)
{
    auto param = MakeShared<ParamDialogDamageRanking>();
    param->SetTitle(eTextId::DAMAGE_REPORT);
    param->SetOneButtonParam(eTextId::OK, false);
    param->PlayerDamageList = unitDamage;
    param->EnemyDamageList = enemyDamage;
    param->EnemyColorIdList = enemyColorIds;
    param->IsEnemyShadowIcon = HidesEnemies(clanChatBattleType) || HidesEnemies(battleCategory);
    param->IsDispSaveMyPartyButton = canSaveParty;
    param->IsPossessionUnitCheck = isPossessionCheck;
    param->BattleCategory = battleCategory;
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_DAMAGE_RANKING_BIG, param);
}

// By damage, the strongest first, then by unit
static std::vector<int> Order(const List<Shared<UnitDamageInfo>>& units)
{
    return SortedOrder(units.Count(), [&units](int a, int b) {
        const UnitDamageInfo &one = *units[a], &other = *units[b];
        return one.damage != other.damage ? one.damage > other.damage : one.unitId < other.unitId;
    });
}

template <class T>
static List<T> Ordered(const List<T>& list, const std::vector<int>& order)
{
    List<T> ordered;
    for (int i : order)
        ordered.Add(i < list.Count() ? list[i] : T());
    return ordered;
}

void PartsDialogDamageRanking::CreateIcons(const List<Ref<SceneObject>>& places, List<Ref<UnitIcon>>& icons)
{
    while (icons.Count() < places.Count())
        icons.Add(resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, places[icons.Count()]));
}

// Places without a unit are hidden.
static void ShowIcons(const List<Ref<UnitIcon>>& icons, const List<Shared<UnitDamageInfo>>& units, const List<int>& colors,
                      bool isShadow)
{
    int viewerId = UserData::Instance()->UserInfo->ViewerId;
    for (int i = 0; i < icons.Count(); i++) {
        bool isThere = i < units.Count() && units[i]->unitId > 0;
        icons[i]->SetActive(isThere);
        if (!isThere)
            continue;
        const UnitDamageInfo& unit = *units[i];
        bool isOther = unit.viewerId != viewerId && unit.skinData;
        int skin = UnitUtility::GetSetSkinNo(unit.rarity, unit.skinData, UnitDefine::eSkinType::Icon, isOther);
        if (i < colors.Count() && colors[i] != 0)
            icons[i]->SetUnitIconWithEnemyColor(unit.unitId, colors[i]);
        else
            icons[i]->SetSimpleUnitIcon(unit.unitId, 1, unit.rarity, skin, isShadow);
        icons[i]->SetScale(eUnitIconScale::TINY);
    }
}

void PartsDialogDamageRanking::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto report = param.As<ParamDialogDamageRanking>();
    if (!report)
        return;
    maxDamage = report->MaxDamage();
    players = Ordered(report->PlayerDamageList, Order(report->PlayerDamageList));
    std::vector<int> order = Order(report->EnemyDamageList);
    enemies = Ordered(report->EnemyDamageList, order);
    playerName->SetText(eTextId::DAMAGE_GIVEN);
    enemyName->SetText(eTextId::DAMAGE_TAKEN);
    CreateIcons(myUnitIconPoses, myUnitIcons);
    CreateIcons(opponentUnitIconPoses, opponentUnitIcons);
    ShowIcons(myUnitIcons, players, {}, false);
    ShowIcons(opponentUnitIcons, enemies, Ordered(report->EnemyColorIdList, order), report->IsEnemyShadowIcon);
    myPartySaveButton->SetActive(report->IsDispSaveMyPartyButton);
    SetUpSavePartyButton(*myPartySaveButton, report->BattleCategory, players, report->IsPossessionUnitCheck);
}

void PartsDialogDamageRanking::StartShow()
{
    auto show = [this](const List<Ref<PartsGivenDamagePlate>>& plates, const List<Shared<UnitDamageInfo>>& units) {
        for (int i = 0; i < plates.Count(); i++)
            if (i < units.Count())
                plates[i]->Initialize(units[i]->unitId, units[i]->damage, maxDamage);
            else
                plates[i]->Initialize(0, 0, 0);
    };
    show(partsGivenDamagePlatePlayer, players);
    show(partsGivenDamagePlateEnemy, enemies);
}
