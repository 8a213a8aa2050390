/*
 * Draws a posted battle as a card in the chat. Show makes a BattleLogCard from the row's log,
 * fills the heading, the overall result and the stars, and then gives each fight of the card to
 * one of the battleLogIcons. Such a part shows both parties with icons that it makes once and uses
 * again, so a call has to set or hide whatever an earlier battle may have left there.
 */
#include "outgame/clan/battlelog/ClanChatOneTimeBattleLog.h"

#include "core/Toolbox.h"
#include "core/text/TextId.h"
#include "data/UnitDataForView.h"
#include "engine/ui/UISprite.h"
#include "outgame/clan/battlelog/BattleLogActions.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanChatOneTimeBattleLogIcons, leftUnitIconParentList, rightUnitIconParentList, victory, defeat, damageLabel,
       autoLabel, notFoughtLabel, reportButton, copyButton)
FIELDS(ClanChatOneTimeBattleLog, ownerBg, otherBg, content, logContentsName, nameLabel, totalVictory, totalDefeat,
       questClearStarParent, questClearStarSprites, battleLogIcons)

static UnitDataForView ForView(const ClanChatUnitData& posted)
{
    UnitDataForView unit;
    unit.Id = posted.id;
    unit.UnitLevel = posted.unit_level;
    unit.UnitRarity = posted.unit_rarity;
    unit.PromotionLevel = posted.promotion_level;
    // The list holds one number per slot; anything but 0 counts as equipped.
    for (int isEquipped : posted.unique_equipped_list)
        unit.UniqueEquipSlot.Add({.Id = posted.id, .IsSlot = isEquipped != 0});
    return unit;
}

void ClanChatOneTimeBattleLogIcons::SetIcons(bool isPlayer, const BattleLogCard::Fight& fight)
{
    const List<Ref<SceneObject>>& places = isPlayer ? leftUnitIconParentList : rightUnitIconParentList;
    const List<ClanChatUnitData>& units = isPlayer ? fight.party : fight.enemies;
    List<Ref<UnitIcon>>& icons = isPlayer ? leftUnitIconList : rightUnitIconList;
    // It goes over the places, not the units: with five places and three units the last two icons
    // are hidden, and units beyond the places aren't drawn.
    for (int i = 0; i < places.Count(); i++) {
        // Icon i is made under place i the first time and kept for later battles. Without its
        // collider the icon's button takes no taps.
        if (icons.Count() <= i) {
            icons.Add(ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                                        places[i]));
            icons[i]->ButtonObject()->SetCollider(false);
        }
        icons[i]->SetActive(i < units.Count());
        if (i >= units.Count())
            continue;
        // Only enemies can have a color, and those beyond the end of enemyColors get 0. A colored
        // enemy is drawn from its id and color alone, without the posted rank and rarity.
        int color = !isPlayer && i < fight.enemyColors.Count() ? fight.enemyColors[i] : 0;
        if (color)
            icons[i]->SetUnitIconWithEnemyColor(units[i].id, color);
        else
            icons[i]->SetUnitIconFromUnitDataForView(MakeShared<UnitDataForView>(ForView(units[i])),
                                                     !isPlayer && fight.isEnemyShadow, !isPlayer);
        icons[i]->SetTopLeftValue(eUnitIconTopLeftSprite::LEVEL, std::to_string(units[i].unit_level));
        icons[i]->SetDisable(fight.marksDead && units[i].is_dead);
    }
}

void ClanChatOneTimeBattleLogIcons::ShowResult(std::optional<bool> isWon)
{
    // Without a value neither comparison holds, and both signs stay hidden.
    victory->SetActive(isWon == true);
    defeat->SetActive(isWon == false);
}

static bool OwnsAnyOf(const List<ClanChatUnitData>& party)
{
    for (const ClanChatUnitData& unit : party)
        if (UserData::Instance()->UnitParameterDictionary.ContainsKey(unit.id))
            return true;
    return false;
}

void ClanChatOneTimeBattleLogIcons::Show(const BattleLogCard::Fight& fight)
{
    SetIcons(true, fight);
    SetIcons(false, fight);
    // A single unit of the party that the player owns is enough.
    copyButton->SetEnabled(OwnsAnyOf(fight.party));
    ShowResult(fight.isWon);
    damageLabel->SetActive(fight.damage.has_value());
    if (fight.damage)
        damageLabel->SetText(eTextId::CAUSED_DAMAGE, *fight.damage);
    autoLabel->SetActive(fight.isAuto.has_value());
    if (fight.isAuto)
        autoLabel->SetText(*fight.isAuto ? eTextId::MODE_AUTO : eTextId::MODE_MANUAL);
    notFoughtLabel->SetActive(!fight.wasFought);
    reportButton->SetEnabled(fight.wasFought);
    reportButton->onDisabledClick = {Bind(ViewManager::Instance(), [] {
        ViewManager::Instance()->OpenNoticeWindow(eTextId::BATTLE_LOG_NOT_JOIN_PARTY);
    })};
}

void ClanChatOneTimeBattleLogIcons::SetButtons(Action<> onReport, Action<> onCopy, bool canCopy)
{
    reportButton->onClick = {std::move(onReport)};
    // A disabled button runs the same action, so onCopy has to cope with a player who owns none of
    // the units.
    copyButton->onClick = copyButton->onDisabledClick = {std::move(onCopy)};   // which says why not
    copyButton->SetActive(canCopy);
}

int ClanChatOneTimeBattleLog::HeightOf(const ClanChatData& row)
{
    constexpr int ONE_FIGHT = 230, THREE_FIGHTS = 480;
    // The type of the log decides, not how many fights it has: a three-fight log with two fights
    // still takes 480.
    return row.clanChatBattleLog.As<ClanChatThreeBattlesLog>() ? THREE_FIGHTS : ONE_FIGHT;
}

void ClanChatOneTimeBattleLog::Show(const ClanChatData& row)
{
    constexpr int AROUND = 42;   // the sender's line, and the gap to the next row
    constexpr float BESIDE_TIP = -8;   // which is at the other end of his own
    bool isOwn = IsOwn(row);
    ownerBg->SetActive(isOwn);
    // Only the background that is shown gets its height: 230 - 42 = 188 for one fight, 480 - 42 =
    // 438 for three.
    otherBg->SetActive(!isOwn);
    (isOwn ? ownerBg : otherBg)->SetHeight(HeightOf(row) - AROUND);
    content->SetLocalPosX(isOwn ? BESIDE_TIP : 0);

    // value() throws if there is no card, so a row of this message type must hold a log from which
    // BattleLogCard::Of can make one.
    BattleLogCard card = BattleLogCard::Of(*row.clanChatBattleLog).value();
    logContentsName->SetText(card.title);
    nameLabel->SetText(card.name);
    totalVictory->SetActive(card.isWon == true);
    totalDefeat->SetActive(card.isWon == false);
    questClearStarParent->SetActive(card.stars > 0);
    for (int i = 0; i < questClearStarSprites.Count(); i++)
        questClearStarSprites[i]->SetActive(i < card.stars);
    for (int i = 0; i < battleLogIcons.Count(); i++) {
        battleLogIcons[i]->SetActive(i < card.fights.Count());
        if (i >= card.fights.Count())
            continue;
        battleLogIcons[i]->Show(card.fights[i]);
        // Both actions keep their own copy of the row, because the list's rows can move or go
        // before the player taps.
        battleLogIcons[i]->SetButtons(Bind(this, [row, i] { BattleLogActions::ShowReport(row, i); }),
                                      Bind(this, [row] { BattleLogActions::CopyParty(row); }), card.canCopy);
    }
}
