/*
 * Adapts the card view to the clan: it replaces the kind of card, the requests, who may edit and
 * the flag of the first visit. The clan's info is updated first, then the card is fetched, and
 * only then does the shared Begin run.
 */
#include "outgame/profilecard/ViewClanProfileCard.h"

#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/profilecard/ClanProfileSetting.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"

const ViewProfileCard::Kind& ViewClanProfileCard::CardKind() const
{
    static const Kind KIND{eTutorialId::CLAN_PROFILE_MAKER, eSaveTextureType::CLAN_PROFILE,
                           eTextId::CLAN_PROFILE_DEFAULT_TWITTER_TEXT, eViewId::MY_PROFILE_CARD};
    return KIND;
}

// Whoever comes from his own card doesn't know yet who leads the clan.
void ViewClanProfileCard::RequestCard()
{
    auto request = Bind(this, [this] {
        apiMgr->AddProfileMakerGetClanProfilePostParam(
            {}, Bind(this, [this](const ProfileMakerGetClanProfileReceiveParam& answer) {
                profileSetting = MakeShared<ClanProfileSetting>(answer);
            }));
        // Begin uses profileSetting, which the answer above creates, and through CanChange the
        // member info that was updated before.
        apiMgr->Exec(Bind(this, &ViewClanProfileCard::Begin));
    });
    ClanUtility::UpdataClanInfo(request);
}

bool ViewClanProfileCard::CanChange() const
{
    auto self = ClanTempData::CreateInstance()->GetClanMemberInfo(UserData::Instance()->UserInfo->ViewerId);
    // Whoever isn't found among the members can't edit either.
    return self && self->Role == eClanRole::LEADER;
}

void ViewClanProfileCard::StartEditing()
{
    apiMgr->AddCheckExistClanPostParam({});
    // Editing starts only once the check has come back; errors go to the clan's own handler.
    apiMgr->Exec(Bind(this, &ViewClanProfileCard::Edit), &ClanUtility::OnErrorClanApiRequest);
}

bool ViewClanProfileCard::TakeFirstVisit()
{
    // Read before it is set, or no visit would be the first.
    bool isFirst = !saveDataMgr->TutorialClanprofileCardHowto();
    saveDataMgr->SetTutorialClanprofileCardHowto(true);
    return isFirst;
}
