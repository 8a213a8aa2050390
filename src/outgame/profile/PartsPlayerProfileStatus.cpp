#include "outgame/profile/PartsPlayerProfileStatus.h"

#include "core/text/TextId.h"
#include "data/UserRecords.h"
#include "engine/app/Application.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "outgame/profile/ProfileRecords.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPlayerProfileStatus, partsEmblemUserInfo, unitAllPowerLabel, clanNameLabel, introductionLabel, gameIDLabel,
       copyGameIDButton, favoriteUnitIconPostion)

void PartsPlayerProfileStatus::Initialize(const ProfileDataForView& profile, const Shared<UnitDataForView>& favoriteUnit)
{
    const ProfileUserInfo& user = profile.UserInfo;
    viewerId = user.ViewerId;
    partsEmblemUserInfo->SetEmblemAndUserName(user.UserName, UserUtil::IsReleaseEmblem() ? user.Emblem : nullptr);
    partsEmblemUserInfo->SetUserLevel(user.TeamLevel);
    if (profile.IsClanJoin())
        clanNameLabel->SetText(profile.ClanName);
    else
        clanNameLabel->SetText(eTextId::DEFAULT_GUILD_NAME);
    unitAllPowerLabel->SetTextCurrency(user.TotalPower);
    introductionLabel->SetText(user.UserComment);
    gameIDLabel->SetText(UserUtil::GetSeparatedViewerId(viewerId));
    copyGameIDButton->onClick = {Bind(this, &PartsPlayerProfileStatus::CopyGameId)};

    if (!favoriteUnitIcon)
        favoriteUnitIcon = ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                                             favoriteUnitIconPostion);
    favoriteUnitIcon->SetUnitIconFromUnitDataForView(favoriteUnit, false, true);
    favoriteUnitIcon->SetTopLeftSprite(eUnitIconTopLeftSprite::NONE);
    favoriteUnitIcon->SetScale(eUnitIconScale::BIG);
}

void PartsPlayerProfileStatus::CopyGameId()
{
    Application::SetClipboard(std::to_string(viewerId));
    ViewManager::Instance()->OpenNoticeWindow(eTextId::COPY_GAME_ID);
}
