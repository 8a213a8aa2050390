/*
 * Searches for clans by the conditions kept in ClanTempData and shows the result. The first
 * Initialize wires the buttons and starts a search; a reload repeats it, and the search dialog
 * stores new conditions before it does so. Each search goes through clanSearch, which sends the
 * request, updates the text about the conditions and fills the list once the answer is there.
 */
#include "outgame/clan/ClanSearch.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDefine.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanInfomationController.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/home/ViewUtil.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanSearch, infomationController, buttonClanSearch, buttonReload, nothingLabel, settingInfoLabel)

void ClanSearch::Initialize(Action<> onSearched)
{
    // A later call returns here, so its onSearched is dropped and no new search starts.
    if (isInit)
        return;
    isInit = true;
    buttonClanSearch->onClick = {Bind(this, &ClanSearch::onClickSearch)};
    buttonReload->onClick = {Bind(this, [this] { clanSearch(); })};
    nothingLabel->SetActive(false);
    clanSearch(std::move(onSearched));
}

void ClanSearch::clanSearch(Action<> onSearched)
{
    const SearchConditionOfClan& condition = ClanTempData::Instance()->ClanSearchCondition;
    // The name is sent only in a name search and is empty otherwise. The other three conditions go
    // along in both cases.
    apiMgr->AddClanSearchPostParam({.clanName = condition.IsNameSearch ? condition.Name : "",
                                    .joinCondition = condition.Condition,
                                    .memberConditionRange = condition.Member,
                                    .activity = condition.ActivityGuideline});
    // Runs before the answer comes, so the text already tells the new conditions while the old
    // list still stands.
    updateSettingInformation();
    apiMgr->Exec(Bind(this, [this, onSearched = std::move(onSearched)] {
        // The list is filled before onSearched runs, so the caller finds the new clans in place.
        initClanList();
        if (onSearched)
            onSearched();
    }));
}

void ClanSearch::initClanList()
{
    const List<Shared<ClanInfo>>& clans = ClanTempData::Instance()->ClanInfoList;
    infomationController->Initialize(clans, &ViewUtil::ChangeToClanMemberList);
    nothingLabel->SetActive(clans.IsEmpty());
}

void ClanSearch::updateSettingInformation()
{
    using namespace ClanDefine;
    const SearchConditionOfClan& condition = ClanTempData::Instance()->ClanSearchCondition;
    // A name search shows the name alone, although the request carries the other conditions too.
    if (condition.IsNameSearch)
        return settingInfoLabel->SetText(eTextId::CLAN_SEARCH_SETTING_NAME, condition.Name);
    settingInfoLabel->SetText(
        ConstText::Format(eTextId::CLAN_SEARCH_SETTING_MEMBER_NUM, GetMemberConditionText(condition.Member)) +
        "      " +
        ConstText::Format(eTextId::CLAN_SEARCH_SETTING_ACTIVITY_GUIDELINE,
                          GetActivityGuidelineText(condition.ActivityGuideline)) +
        "      " +
        ConstText::Format(eTextId::CLAN_SEARCH_SETTING_JOIN_CONDITION, GetClanConditionText(condition.Condition)));
}

void ClanSearch::onClickSearch()
{
    Dialogs::OpenClanSearch(ClanTempData::Instance()->ClanSearchCondition,
                            Bind(this, [this](const SearchConditionOfClan& condition) {
                                // Has to be stored before the search, as clanSearch reads the
                                // conditions from there. A later reload and the next opening of
                                // the dialog start from them too.
                                ClanTempData::Instance()->ClanSearchCondition = condition;
                                clanSearch();
                            }));
}
