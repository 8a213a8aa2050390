/*
 * Lists the bosses that have fallen, lap by lap with a title over each, and fetches further pages
 * as the player scrolls. Initialize starts the list afresh and AddList puts a page behind it; both
 * go through Add, which collects the bosses by lap and builds all rows anew.
 * callbackContentSetData fills the plates that come into view and asks for the next page at the
 * end. Rows and their heights lie in two lists that must keep the same order and length.
 */
#include "modes/clan_battle/top/PartsClanBattleSubjugation.h"

#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossData.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleSubjugationPlate, lapCount, subjugationInfo, lapCountLabel, bossNameLabel, clearTimeLabel, button,
       bossThumbNail)

void PartsClanBattleSubjugationScrollController::Initialize(const List<BossHistory>& historyList,
                                                            Action<const SubjugationInfo&> onTap,
                                                            Action<int> onNextPage)
{
    infoDictionary.Clear();
    platePushCallback = std::move(onTap);
    requestNextPageCallback = std::move(onNextPage);
    // The first list counts as page 0, so the first request is for page 1. No rows have been asked
    // from yet, so that request can go out.
    lastRequestPageCount = requestedRows = 0;
    Add(historyList);
    CreateVariable(eResourceId::SCROLL_ITEM_CLAN_BATTLE_SUBJUGATION_INFO, plateList.Count(), sizeList, true);
    ForceItemUpdate();
}

void PartsClanBattleSubjugationScrollController::AddList(int page, const List<BossHistory>& historyList)
{
    lastRequestPageCount = page;
    Add(historyList);
    CreateVariable(eResourceId::SCROLL_ITEM_CLAN_BATTLE_SUBJUGATION_INFO, plateList.Count(), sizeList, false);
    ForceItemUpdate();
}

// The last boss of a lap stands first.
void PartsClanBattleSubjugationScrollController::Add(const List<BossHistory>& historyList)
{
    // Bosses are kept across pages, since one lap may be split between two. If bosses 5 and 4 come
    // first and 3 to 1 with the next page, they still end up under one title.
    for (const BossHistory& boss : historyList) {
        if (!infoDictionary.ContainsKey(boss.LapNum))
            infoDictionary.Add(boss.LapNum, {});
        infoDictionary[boss.LapNum].Add(boss);
    }
    // Rows cannot just be added at the end, because a new page may add to a lap that is already
    // listed.
    plateList.Clear();
    sizeList.Clear();
    for (const auto& lap : infoDictionary) {
        // An empty boss marks the title: its Id is 0, and the plate tells the two kinds of row
        // apart by that.
        plateList.Add({lap.key, {}});
        sizeList.Add(PartsClanBattleSubjugationPlate::LAP_COUNT_TITLE_HEIGHT);
        List<BossHistory> bosses = lap.value;
        bosses.Sort([](const BossHistory& a, const BossHistory& b) { return a.OrderNum > b.OrderNum; });
        for (const BossHistory& boss : bosses) {
            plateList.Add({lap.key, boss});
            sizeList.Add(PartsClanBattleSubjugationPlate::SUBJUGATION_INFO_HEIGHT);
        }
    }
}

void PartsClanBattleSubjugationScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsClanBattleSubjugationPlate>(
        contents, dataIndex, plateList.Count(),
        [this](auto& plate, int index) { plate.Initialize(plateList[index], platePushCallback); });
    bool isAtEnd = !plateList.IsEmpty() && dataIndex >= plateList.Count() - 1;
    // Asks once for each length of the list. At 12 rows it asks for a page; if that makes 24, it
    // asks again at their end. A page that brings nothing leaves the count as it was, and the
    // asking stops.
    if (isAtEnd && requestedRows != plateList.Count()) {
        requestedRows = plateList.Count();
        requestNextPageCallback(lastRequestPageCount + 1);
    }
}

void PartsClanBattleSubjugationPlate::Initialize(const SubjugationInfo& info, Action<const SubjugationInfo&> onTap)
{
    const BossHistory& boss = info.BossHistory;
    bool isTitle = boss.Id == 0;
    // Both parts are set every time, because a plate may have shown the other kind of row before.
    lapCount->SetActive(isTitle);
    subjugationInfo->SetActive(!isTitle);
    if (isTitle)
        return lapCountLabel->SetText(eTextId::CLAN_BATTLE_LAP_NOW_NAME, info.LapCount);
    auto enemy = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(boss.Id);
    bossNameLabel->SetText(enemy ? enemy->name : "");
    clearTimeLabel->SetText(DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime{boss.ClearTime}, true));
    // The row is captured by value, so the tap does not depend on plateList, which Add clears and
    // builds anew.
    button->onClick = {Bind(this, [onTap, info] { onTap(info); })};
    ShowThumbnail(boss);
}

void PartsClanBattleSubjugationPlate::ShowThumbnail(const BossHistory& boss)
{
    constexpr int SEASON = 10000, DIFFICULTY = 100;   // the places of these in a boss's number
    auto master = MasterDataManager::Instance();
    int season = ClanBattleTempData::Instance()->ClanBattleTopInfo.ClanBattleId;
    // In season 12, the fifth boss of difficulty 3 has the number 120000 + 300 + 5 = 120305.
    auto row = master->masterClanBattleBossData->Get(season * SEASON + boss.Difficulty * DIFFICULTY + boss.OrderNum);
    auto schedule = master->masterClanBattleSchedule->Get(season);
    auto texture = row && schedule ? ResourceManager::Instance()->LoadIconBossReportImmediately(
                                         schedule->resource_id, row->boss_thumb_id)
                                   : nullptr;
    // Without a row, a schedule or a picture the thumbnail is hidden, so that no other boss's
    // picture stays on the plate.
    bossThumbNail->SetActive(bool(texture));
    if (texture)
        bossThumbNail->SetMainTexture(texture);
}
