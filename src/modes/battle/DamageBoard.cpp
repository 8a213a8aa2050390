/*
 * Lists the units of both sides by the damage they did, with an icon and a bar for each. Show
 * sorts both sides, keeps them with the greatest damage of all, sizes the panels and fills the
 * icons. ShowDamages then fills the bars from what Show kept, so Show has to come first. Icons are
 * made once and used again when the board is shown anew.
 */
#include "modes/battle/DamageBoard.h"

#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "modes/battle/PartsGivenDamagePlate.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitDamageInfo.h"
#include "rules/UnitSkin.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUILabel.h"

#include <algorithm>

FIELDS(DamageBoard, playerPanel, enemyPanel, playerName, enemyName, partsGivenDamagePlatePlayer, partsGivenDamagePlateEnemy,
       myUnitIconPoses, opponentUnitIconPoses)

// By damage, the strongest first, then by unit
static std::vector<int> Order(const List<Shared<UnitDamageInfo>>& units)
{
    // Equal damage falls back on the unit's id, so the order doesn't depend on how the list was
    // given. Damages 50, 80, 80 of units 3, 9, 4 give the order 2, 1, 0.
    return SortedOrder(units.Count(), [&units](int a, int b) {
        const UnitDamageInfo &one = *units[a], &other = *units[b];
        return one.damage != other.damage ? one.damage > other.damage : one.unitId < other.unitId;
    });
}

// The result is as long as the order, and what the list lacks becomes T(). Colours {7} in the
// order 1, 0 become {0, 7}, and an empty list gives 0 for each enemy.
template <class T>
static List<T> Ordered(const List<T>& list, const std::vector<int>& order)
{
    List<T> ordered;
    for (int i : order)
        ordered.Add(i < list.Count() ? list[i] : T());
    return ordered;
}

int DamageBoard::HeightFor(int playerCount, int enemyCount)
{
    // The longer side decides for both panels: 3 against 5 units give 54 + 77 * 5 = 439. Empty
    // sides still get 131, and more than five units add nothing.
    constexpr int HEADER = 54, UNIT = 77, LEAST_UNITS = 1, MOST_UNITS = 5;
    return HEADER + UNIT * std::clamp(std::max(playerCount, enemyCount), LEAST_UNITS, MOST_UNITS);
}

void DamageBoard::CreateIcons(const List<Ref<SceneObject>>& places, List<Ref<UnitIcon>>& icons)
{
    // The count of icons is also the index of the next place, so a second call adds just what is
    // missing.
    while (icons.Count() < places.Count())
        icons.Add(ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                                    places[icons.Count()]));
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
        // Without skin data a unit isn't treated as another player's, even if the viewer's id
        // differs.
        bool isOther = unit.viewerId != viewerId && unit.skinData;
        int skin = UnitUtility::GetSetSkinNo(unit.rarity, unit.skinData, UnitDefine::eSkinType::Icon, isOther);
        // A coloured icon takes neither rarity, skin nor shadow.
        if (i < colors.Count() && colors[i] != 0)
            icons[i]->SetUnitIconWithEnemyColor(unit.unitId, colors[i]);
        else
            icons[i]->SetSimpleUnitIcon(unit.unitId, 1, unit.rarity, skin, isShadow);
        icons[i]->SetScale(eUnitIconScale::TINY);
    }
}

void DamageBoard::Show(const List<Shared<UnitDamageInfo>>& givenPlayers, const List<Shared<UnitDamageInfo>>& givenEnemies,
                       const List<int>& enemyColorIds, bool isEnemyShadow)
{
    players = Ordered(givenPlayers, Order(givenPlayers));
    std::vector<int> order = Order(givenEnemies);
    enemies = Ordered(givenEnemies, order);
    maxDamage = 0;
    // Both sides are sorted by now, so the first of each has its greatest damage.
    for (const auto* side : {&players, &enemies})
        if (!side->IsEmpty())
            maxDamage = std::max(maxDamage, (*side)[0]->damage);
    playerName->SetText(eTextId::DAMAGE_GIVEN);
    enemyName->SetText(eTextId::DAMAGE_TAKEN);
    int height = HeightFor(players.Count(), enemies.Count());
    playerPanel->SetHeight(height);
    enemyPanel->SetHeight(height);
    CreateIcons(myUnitIconPoses, myUnitIcons);
    CreateIcons(opponentUnitIconPoses, opponentUnitIcons);
    ShowIcons(myUnitIcons, players, {}, false);
    // The colours go through the enemies' order, so each stays with its enemy.
    ShowIcons(opponentUnitIcons, enemies, Ordered(enemyColorIds, order), isEnemyShadow);
}

void DamageBoard::ShowDamages(bool isGrowing)
{
    // Plates beyond the last unit are set to zero. All bars get the same maximum, so the two sides
    // can be compared.
    auto show = [=, this](const List<Ref<PartsGivenDamagePlate>>& plates, const List<Shared<UnitDamageInfo>>& units) {
        for (int i = 0; i < plates.Count(); i++)
            if (i < units.Count())
                plates[i]->Initialize(units[i]->unitId, units[i]->damage, maxDamage, isGrowing);
            else
                plates[i]->Initialize(0, 0, 0);
    };
    show(partsGivenDamagePlatePlayer, players);
    show(partsGivenDamagePlateEnemy, enemies);
}
