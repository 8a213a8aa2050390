/*
 * Picks the banner rows that may be shown now, makes a plate for each and hands the plates to the
 * base class, which turns them. A tap goes from the plate's button through the bound callback to
 * onClickBanner, which opens a dialog or leads on to ChangeView. Validity is checked only in Init,
 * so a banner whose time runs out later stays until the list is made anew.
 */
#include "outgame/home/PartsBanner.h"

#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "core/util/Random.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterBanner.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/vote/VoteUtility.h"
#include "outgame/web/WebDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsBannerPlate, bannerTexture, buttonBannerPlate)

void PartsBanner::Init(bool isShowRoom)
{
    FindManagers();
    List<Row> rows;
    for (Row banner : masterDataMgr->masterBanner->dictionary())
        if (IsValid(*banner, isShowRoom))
            rows.Add(banner);
    // The lowest priority number comes first.
    rows.Sort([](const Row& a, const Row& b) { return a->priority < b->priority; });

    List<Ref<SceneObject>> plates;
    for (Row banner : rows) {
        // This parent is only for the start: SetBanners moves the plate below the wrap content.
        auto plate = resourceMgr->InstantiateAndGetComponent<PartsBannerPlate>(eResourceId::BANNER_BASE, sceneObject);
        plate->SetData(banner, Bind(this, &PartsBanner::onClickBanner), isShowRoom);
        plates.Add(plate->sceneObject);
    }
    SetBanners(plates);
}

bool PartsBanner::IsValid(const Master::Banner& banner, bool isShowRoom)
{
    auto user = UserData::Instance();
    int64_t now = user->NowUnixTime();
    // Both dates are needed for a limit. A row with one of them empty counts as unlimited here.
    bool hasTime = !banner.start_date.empty() && !banner.end_date.empty();
    if ((hasTime && !TimeUtil::IsWithinTheTimeLimit(now, banner.start_date, banner.end_date)) ||
        (isShowRoom && !banner.is_show_room))
        return false;
    switch (eSystemId(banner.system_id)) {
    case eSystemId::FESTIVAL_GACHA:
        return !TutorialState::IsStartTutorial();
    case eSystemId::START_DASH_GACHA:
        // A start or end of 0 means that the player has no such period, so the banner stays
        // hidden.
        return user->StartDashGachaStartUnixTime != 0 && user->StartDashGachaEndUnixTime != 0 &&
               TimeUtil::IsWithinTheTimeLimit(now, user->StartDashGachaStartUnixTime, user->StartDashGachaEndUnixTime);
    case eSystemId::LEGEND_GACHA:
        return !TutorialState::IsStartTutorial() && user->CanPullStarLegendGacha();
    case eSystemId::CARTOON:
        return user->IsCartoonOpenSP;
    case eSystemId::VOTE:
        return VoteUtility::GetInSessionVoteId(now, VoteDefine::eVotePeriodType::ALL) != 0;
    default:
        return true;
    }
}

void PartsBanner::onClickBanner(Row banner)
{
    switch (eBannerType(banner->type)) {
    case eBannerType::CHANGE_VIEW:
        return ChangeView(eSystemId(banner->system_id));
    case eBannerType::JEWEL_DIALOG:
        return Dialogs::OpenChargesJewel();
    case eBannerType::NEWS_DIALOG:
        return Dialogs::OpenWebInformation();
    default:
        return;
    }
}

void PartsBanner::ChangeView(eSystemId systemId)
{
    if (systemId == eSystemId::CLAN_BATTLE_SHOP && !ShopUtility::IsShopReleased(systemId))
        return viewMgr->OpenNoticeWindow(eTextId::PARTY_EDIT_NOT_RELEASE);
    // Handled before the general lookup, which it never reaches.
    if (systemId == eSystemId::CARTOON)
        return ViewUtil::ChangeCartoon();
    eViewId view = ViewUtil::ChangeViewFromSystemId(systemId);
    if (view == eViewId::CLAN_BATTLE_TOP && !ClanBattleUtil::CheckJoinedClan())
        return;
    // A vote without a view gets the dialog about its end, which can happen as the plate may
    // outlive the vote. Other systems without a view ignore the tap.
    if (view != eViewId::NONE)
        viewMgr->ChangeView(view);
    else if (systemId == eSystemId::VOTE)
        VoteUtility::OpenVotePeriodEndInfoDialog(VoteDefine::eVotePeriodType::CLOSE);
}

void PartsBannerPlate::SetData(Row banner, Action<Row> onClick, bool isShowRoom)
{
    // The lambda holds its own copies of onClick and banner, since it runs long after this call
    // has returned.
    buttonBannerPlate->onClick = {Bind(this, [onClick, banner] { onClick(banner); })};
    int picture = banner->banner_id;
    // The second picture stands in whenever the first id is 0; otherwise chance decides between
    // them. The draw happens once per SetData, so the plate doesn't change its picture while it
    // turns.
    if (banner->sub_banner_id_1 != 0 && (picture == 0 || Random::Global().Int(0, 2) == 0))
        picture = banner->sub_banner_id_1;
    auto resources = ResourceManager::Instance();
    eResourceId kind = isShowRoom ? eResourceId::ROOM_BANNER : eResourceId::HOME_BANNER;
    // Without a texture the plate keeps the one it already has.
    if (Ref<Texture> texture = resources->LoadResourceImmediately<Texture>(kind, picture, false))
        bannerTexture->SetMainTexture(texture);
}
