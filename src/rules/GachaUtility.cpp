/*
 * Answers which gacha the screens show, which movie belongs to it and whether the footer announces
 * a new one, and takes over the rewards of a draw. What is offered comes from the player's
 * GachaDictionary, while periods and movie ids come from the master table.
 * NewGachaEventNotification and ResetGachaUpdateLastestNewUnixTime share a saved start time: the
 * first compares with it, the second moves it forward.
 */
#include "rules/GachaUtility.h"

#include "core/text/ConstText.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/GachaResult.h"
#include "data/eMovieType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterGachaData.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitNotification.h"

using GachaKind = GachaDefine::eGachaType;

const Dictionary<GachaKind, eMovieType> GachaUtility::GachaTypeMovies{
    {GachaKind::LEGEND, eMovieType::VIEW_GACHA_SPECIAL},   {GachaKind::START_DASH, eMovieType::VIEW_GACHA_SPECIAL},
    {GachaKind::FESTIVAL, eMovieType::VIEW_GACHA_SPECIAL}, {GachaKind::ANNIVERSARY, eMovieType::VIEW_GACHA_ANNIVERSARY},
    {GachaKind::PICKUP, eMovieType::VIEW_GACHA_PICKUP},    {GachaKind::PLATINUM, eMovieType::VIEW_GACHA_PLATINUM},
    {GachaKind::NORMAL, eMovieType::VIEW_GACHA_NORMAL},
};

Shared<GachaParameter> GachaUtility::GetGachaInfoDetail(GachaKind gachaType)
{
    for (const auto& [id, gacha] : UserData::Instance()->GachaInfo->GachaDictionary)
        if (GetGachaType(id) == gachaType)
            return gacha;
    return nullptr;
}

int GachaUtility::GetGachaID(GachaKind gachaType)
{
    auto gacha = GetGachaInfoDetail(gachaType);
    // 0 stands for a kind that isn't offered; the callers here test for it.
    return gacha ? gacha->Id : 0;
}

bool GachaUtility::IsOnlyNormalGacha()
{
    const auto& gachas = UserData::Instance()->GachaInfo->GachaDictionary;
    // If there is one entry in total and one of kind NORMAL, they must be the same.
    return gachas.Count() == 1 && GetGachaID(GachaKind::NORMAL) != 0;
}

// Those that are offered only once open with their own tab when the player comes from their banner. Otherwise the
// newest of the others is shown.
static GachaKind HeldSpecialGacha(GachaKind special)
{
    auto temp = TempData::Instance();
    if (special == GachaKind::START_DASH ? temp->IsStartdashGachaBannerTap : temp->IsLegendGachaBannerTap)
        return special;
    int newest = 0;
    // Ids from START_DASH to MAX are left out; among the rest the highest id counts as the newest.
    // With none left, newest stays 0 and PLATINUM is shown.
    for (const auto& [id, gacha] : UserData::Instance()->GachaInfo->GachaDictionary)
        if (id < int(GachaKind::START_DASH) || id > int(GachaKind::MAX))
            newest = std::max(newest, id);
    return newest != 0 ? GachaUtility::GetGachaType(newest) : GachaKind::PLATINUM;
}

GachaKind GachaUtility::GetGachaType(GachaKind startGachaType)
{
    using enum GachaKind;
    if (startGachaType == LEGEND || startGachaType == START_DASH)
        return HeldSpecialGacha(startGachaType);
    if (startGachaType != MAX && GetGachaID(startGachaType) != 0)
        return startGachaType;
    // In order of precedence: with ANNIVERSARY and PICKUP offered and no usable wish, ANNIVERSARY
    // is shown. LEGEND and START_DASH still go through HeldSpecialGacha, which may settle on
    // another gacha when their banner wasn't tapped.
    for (GachaKind type : {LEGEND, START_DASH, FESTIVAL, ANNIVERSARY, PICKUP})
        if (GetGachaID(type) != 0)
            return type == LEGEND || type == START_DASH ? HeldSpecialGacha(type) : type;
    return PLATINUM;
}

std::string GachaUtility::PeriodText(eTextId format, int64_t start, int64_t end)
{
    DateTime from(start), to(end);
    // The end shows its year when it differs from that of the start, as for a period over New
    // Year.
    return ConstText::Format(format, DateTimeUtils::ToStringFormatDateTime(from, false),
                             from.Year() == to.Year() ? DateTimeUtils::ToStringFormatDateTimeWithoutYears(to, true)
                                                      : DateTimeUtils::ToStringFormatDateTime(to, true));
}

int64_t GachaUtility::GetMovieId(GachaKind selectGacha)
{
    const eMovieType* movie = GachaTypeMovies.TryGet(selectGacha);
    if (!movie)
        return INVALID_MOVIE_ID;
    // NORMAL and kinds that aren't offered take the movie of the table above; an offered gacha
    // takes the one of its own master row.
    int id = selectGacha == GachaKind::NORMAL ? 0 : GetGachaID(selectGacha);
    if (id == 0)
        return static_cast<int64_t>(*movie);
    auto row = MasterDataManager::Instance()->masterGachaData->Get(id);
    return row ? row->movie_id : INVALID_MOVIE_ID;
}

// The footer announces neither those that are always there nor festivals, which have a balloon of their own.
bool GachaUtility::NewGachaEventNotification()
{
    using enum GachaKind;
    int64_t now = UserData::Instance()->NowUnixTime();
    for (auto gacha : MasterDataManager::Instance()->masterGachaData->dictionary()) {
        GachaKind type = GetGachaType(gacha->gacha_id);
        if (type == NORMAL || type == PLATINUM || type == FESTIVAL || gacha->start_time.empty() ||
            gacha->end_time.empty() || !TimeUtil::IsWithinTheTimeLimit(now, gacha->start_time, gacha->end_time))
            continue;
        // Strictly later, so a gacha whose start was saved as seen isn't announced again.
        if (TimeUtil::ToUnixTime(gacha->start_time) > SaveDataManager::Instance()->GachaUpdateLastestNewUnixTime())
            return true;
    }
    return false;
}

void GachaUtility::ResetGachaUpdateLastestNewUnixTime()
{
    using enum GachaKind;
    auto save = SaveDataManager::Instance();
    int64_t now = UserData::Instance()->NowUnixTime(), latest = save->GachaUpdateLastestNewUnixTime();
    for (auto gacha : MasterDataManager::Instance()->masterGachaData->dictionary()) {
        GachaKind type = GetGachaType(gacha->gacha_id);
        int64_t start = TimeUtil::ToUnixTime(gacha->start_time);
        // Future starts are left out, or those gachas would count as seen before they open: with
        // 100 saved, starts at 150 and 300 and now at 200, 150 is saved and the other can still be
        // announced.
        if (type != NORMAL && type != PLATINUM && start <= now)
            latest = std::max(latest, start);
    }
    if (latest == save->GachaUpdateLastestNewUnixTime())
        return;
    save->SetGachaUpdateLastestNewUnixTime(latest);
    save->Save();
}

void GachaUtility::ParseGachaResult(const List<InventoryInfo>& gachaRewardList)
{
    auto user = UserData::Instance();
    // Old results must go first, as the rewards are appended below.
    user->GachaResult->Reset();
    List<InventoryInfo> goods;
    for (const InventoryInfo& info : gachaRewardList) {
        GachaRewardInfo reward(info);
        user->GachaResult->GachaResultList.Add(reward);
        // New rewards are entered through their UnitData and kept out of goods, so the inventory
        // update below doesn't get them as well. Currency that isn't new appears among the results
        // but is booked in neither place here.
        if (reward.IsNew()) {
            user->UpdateUnitParameter(info.UnitData);
            UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::SPECIFIC_EQUIP, info.Id, -1, true);
        } else if (reward.Type != GachaRewardInfo::GachaRewardType::CURRENCY)
            goods.Add(info);
    }
    user->UpdateUserInventoryByList(goods);
}
