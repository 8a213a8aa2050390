/*
 * Shows the player's kept fights as a scrolling list of titles and log plates. The controller
 * turns the logs into rows, where a row without a log is a title; Show gives the list a height for
 * each row, and callbackContentSetData fills the plates as they are needed. Real fights are
 * grouped by day of the period, rehearsals stand under a single title with their number. Choose
 * marks one log without building the rows again.
 */
#include "modes/clan_battle/mylog/MyLogList.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/clan_battle/ClanBattleDefine.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "outgame/party/MyPartyUtility.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleMyLogInformationPlate, headerObject, informationObject, overWriteSelectObject, headerTextLabel,
       bossNameLabel, phaseNumLabel, givenDamageLabel, plateButton, bossTexture, partyIconPositions)

int DamageIn(const MyLog& log)
{
    // Three units with 12345 each and a total of 0 give 37035; a total of 500 is returned as it
    // is, whatever the units say.
    int damage = log.TotalDamage;
    if (damage == 0)
        for (const MyLogUnitData& unit : log.Units)
            damage += unit.Damage;
    return damage;
}

void PartsClanBattleMyLogInformationPlate::ShowTitle(const std::string& title)
{
    // The same plate can serve as title or log, so both halves are switched each time, here and in
    // ShowLog.
    headerObject->SetActive(true);
    informationObject->SetActive(false);
    headerTextLabel->SetText(title);
}

void PartsClanBattleMyLogInformationPlate::ShowLog(const MyLog& log, Action<int> onTap, bool isChosen)
{
    headerObject->SetActive(false);
    informationObject->SetActive(true);
    overWriteSelectObject->SetActive(isChosen);
    ShowBoss(log);
    ShowParty(log.Units);
    givenDamageLabel->SetTextCurrency(DamageIn(log));
    // Without an action the plate can't be tapped, so the empty onTap in the handler below is not
    // called.
    plateButton->SetCollider(bool(onTap));
    // Only the id is captured, so the handler doesn't depend on the log's lifetime.
    plateButton->onClick = {Bind(this, [onTap, id = log.MylogId] { onTap(id); })};
}

void PartsClanBattleMyLogInformationPlate::ShowBoss(const MyLog& log)
{
    auto master = MasterDataManager::Instance();
    // Null when the log names no enemy or the master data doesn't know it; then the name stays
    // empty and no picture is loaded.
    auto enemy = log.Enemy ? master->masterEnemyParameter->GetFromAllKind(log.Enemy->EnemyId) : nullptr;
    bossNameLabel->SetText(enemy ? enemy->name : "");
    phaseNumLabel->SetText(eTextId::CLAN_BATTLE_BOSS_LEVEL, log.PhaseNum);
    phaseNumLabel->SetEffectColor(ColorUtil::Color(ClanBattleUtil::GetClanBattleBossPhaseOutlineColor(log.PhaseNum)));
    // A log doesn't say which battle it belongs to, so the picture is looked up with the battle id
    // kept in UserData.
    if (enemy)
        bossTexture->SetMainTexture(
            ClanBattleUtil::LoadBossPicture(UserData::Instance()->LastAcquireClanBattleId, enemy->enemy_id));
}

void PartsClanBattleMyLogInformationPlate::ShowParty(const List<MyLogUnitData>& units)
{
    // The icons are created on the first call and used again for later logs.
    if (unitIconList.IsEmpty())
        unitIconList = MyPartyUtility::CreateUnitIcons(partyIconPositions, eUnitIconScale::MINUSCULE);
    for (int i = 0; i < unitIconList.Count(); i++) {
        UnitIcon& icon = *unitIconList[i];
        // A party of three fills three icons; the rest are cleared, or they would still show units
        // of an earlier log.
        if (i >= units.Count()) {
            icon.SetNonCharacter();
            continue;
        }
        const MyLogUnitData& unit = units[i];
        // The list of slots may be empty, so that is asked before its first entry is read.
        bool hasUniqueEquip = !unit.UniqueEquipSlot.IsEmpty() && unit.UniqueEquipSlot[0].IsSlot;
        icon.SetUnitIcon(unit.UnitId, unit.UnitRarity, 0, unit.PromotionLevel, hasUniqueEquip);
        icon.SetTopLeftValue(eUnitIconTopLeftSprite::LEVEL, std::to_string(unit.UnitLevel));
    }
}

void PartsClanBattleMyLogInformationScrollController::CreateActualMyLogData(const List<Shared<MyLog>>& logs,
                                                                            Span period)
{
    using DateTimeUtils::ToStringFormatDateTimeWithoutYears;
    rows.Clear();
    // No fight within the period has day -1, so the first one shown always gets a title above it.
    int64_t shownDay = -1;
    for (const Shared<MyLog>& log : logs) {
        if (!TimeUtil::IsWithinTheTimeLimit(log->BattleTime, period.start, period.end))
            continue;
        // Days run from the start of the period, not from midnight. If it starts at 05:00, a fight
        // at 04:30 the next morning is 84600 seconds in and still day 0; one at 05:10 is day 1.
        int64_t day = (log->BattleTime - period.start) / TimeUtil::DAY_SECOND;
        // Remembers the new day and compares it with the previous one in a single step. The logs
        // must come ordered by time, or a day would get its title more than once.
        if (std::exchange(shownDay, day) != day) {
            DateTime start{period.start + day * TimeUtil::DAY_SECOND};
            // A day that starts at 05:00 ends at 04:59:59, and the last one no later than the
            // period itself.
            DateTime end{std::min(period.end, start.unixTime + TimeUtil::DAY_SECOND - 1)};
            Add(ConstText::Format(eTextId::SIMPLE_DURATION, ToStringFormatDateTimeWithoutYears(start, false),
                                  ToStringFormatDateTimeWithoutYears(end, true)));
        }
        // The empty title is never shown, since the log decides what kind of row this is.
        rows.Add({"", log});
    }
    Show();
}

void PartsClanBattleMyLogInformationScrollController::CreateRehearsalMyLogData(const List<Shared<MyLog>>& logs)
{
    rows.Clear();
    // The title tells how many are kept and how many can be, and it stands there even when there
    // are none.
    Add(ConstText::Format(eTextId::CLAN_BATLLTE_REHEARSAL_MY_LOG_SAVE_NUM_TITLE, logs.Count(),
                          ClanBattleDefine::REHEARSAL_BATTLE_LOG_SAVE_NUM_MAX));
    for (const Shared<MyLog>& log : logs)
        rows.Add({"", log});
    Show();
}

void PartsClanBattleMyLogInformationScrollController::Show()
{
    constexpr int TITLE_ITEM_SIZE_HEIGHT = 36, LOG_PLATE_ITEM_SIZE_HEIGHT = 138;
    List<int> heights;
    // One height for each row, in the same order; titles are lower than plates, so the test must
    // match the one in callbackContentSetData.
    for (const Row& row : rows)
        heights.Add(row.log ? LOG_PLATE_ITEM_SIZE_HEIGHT : TITLE_ITEM_SIZE_HEIGHT);
    CreateVariable(eResourceId::SCROLL_ITEM_CLAN_BATTLE_MYLOG_INFORMATION_PLATE, rows.Count(), heights, true);
    ForceItemUpdate();
}

void PartsClanBattleMyLogInformationScrollController::Choose(int mylogId)
{
    // The rows stay as they are; filling the plates again compares each log's id with this one and
    // moves the mark.
    chosenId = mylogId;
    ForceItemUpdate();
}

void PartsClanBattleMyLogInformationScrollController::callbackContentSetData(const ScrollContents& contents,
                                                                             int dataIndex)
{
    FillContents<PartsClanBattleMyLogInformationPlate>(
        contents, dataIndex, rows.Count(), [this](auto& plate, int index) {
            const Row& row = rows[index];
            if (row.log)
                plate.ShowLog(*row.log, onClickPlateCallback, row.log->MylogId == chosenId);
            else
                plate.ShowTitle(row.title);
        });
}
