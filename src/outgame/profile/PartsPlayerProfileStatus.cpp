/*
 * Shows who a player is, for two kinds of caller. Both forms of Initialize go through ShowPlayer
 * for the texts and the icon object, then part: another's profile draws its favourite from the
 * view data, while the player's own draws it by unit id and sets up the edit buttons. Which of
 * ownUnitId and favoriteUnitForView is filled is remembered for the long press, which opens a
 * different dialog for each.
 */
#include "outgame/profile/PartsPlayerProfileStatus.h"

#include "core/text/TextId.h"
#include "data/UserRecords.h"
#include "engine/app/Application.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/profile/ProfileRecords.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPlayerProfileStatus, partsEmblemUserInfo, unitAllPowerLabel, clanNameLabel, introductionLabel, gameIDLabel,
       copyGameIDButton, favoriteUnitIconPostion, Optional(editEmblemButton), Optional(editPlayerNameButton),
       Optional(selectFavoriteUnitButton), Optional(editIntroductionButton))

void PartsPlayerProfileStatus::Initialize(const ProfileDataForView& profile, const Shared<UnitDataForView>& favoriteUnit)
{
    // Has to come first: it creates favoriteUnitIcon when there is none yet, and the calls below
    // use it.
    ShowPlayer(profile);
    // Cleared so that an id from an earlier use as the player's own page can't linger beside the
    // view data.
    ownUnitId = 0;
    favoriteUnitForView = favoriteUnit;
    favoriteUnitIcon->SetUnitIconFromUnitDataForView(favoriteUnit, false, true);
    favoriteUnitIcon->SetTopLeftSprite(eUnitIconTopLeftSprite::NONE);
    favoriteUnitIcon->SetVisibleStarIcon(false);
}

void PartsPlayerProfileStatus::Initialize(const ProfileDataForView& profile, int favoriteUnitId, Action<int> onUpdated)
{
    ShowPlayer(profile);
    favoriteUnitForView = nullptr;
    favoriteUnitUpdateFinishAction = std::move(onUpdated);
    UpdateUnitIcon(favoriteUnitId);
    SetUpButtons();
}

void PartsPlayerProfileStatus::ShowPlayer(const ProfileDataForView& profile)
{
    const ProfileUserInfo& user = profile.UserInfo;
    viewerId = user.ViewerId;
    partsEmblemUserInfo->SetEmblemAndUserName(user.UserName, user.Emblem);
    partsEmblemUserInfo->SetUserLevel(user.TeamLevel);
    if (profile.IsClanJoin())
        clanNameLabel->SetText(profile.ClanName);
    else
        clanNameLabel->SetText(eTextId::DEFAULT_GUILD_NAME);
    unitAllPowerLabel->SetTextCurrency(user.TotalPower);
    introductionLabel->SetText(user.UserComment);
    gameIDLabel->SetText(UserUtil::GetSeparatedViewerId(viewerId));
    copyGameIDButton->onClick = {Bind(this, &PartsPlayerProfileStatus::CopyGameId)};
    CreateUnitIcon();
}

void PartsPlayerProfileStatus::CreateUnitIcon()
{
    // One icon serves every later Initialize. Its long-press handler is bound just once and needs
    // no renewal, because it reads the members at the moment of the press.
    if (favoriteUnitIcon)
        return;
    favoriteUnitIcon = ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                                         favoriteUnitIconPostion);
    favoriteUnitIcon->SetScale(eUnitIconScale::BIG);
    favoriteUnitIcon->ButtonObject()->onLongPress = {Bind(this, &PartsPlayerProfileStatus::onLongPressFavorite)};
}

void PartsPlayerProfileStatus::UpdateUnitIcon(int unitId)
{
    // Stored as well as drawn, so that a long press opens the unit now on the icon.
    ownUnitId = unitId;
    favoriteUnitIcon->SetUnitIconForUserUnit(unitId);
    favoriteUnitIcon->SetTopLeftSprite(eUnitIconTopLeftSprite::NONE);
    favoriteUnitIcon->SetVisibleStarIcon(false);
}

void PartsPlayerProfileStatus::SetUpButtons()
{
    // Optional in the field list, the edit buttons are used here without a test, so the
    // own-profile form of Initialize needs a layout that has them. The name and introduction
    // callbacks write only the changed text, without filling the page again.
    editPlayerNameButton->onClick = {Bind(this, [this] {
        Dialogs::OpenEditName(
            Bind(this, [this](const std::string& name) { partsEmblemUserInfo->UpdatePlayerName(name); }));
    })};
    editIntroductionButton->onClick = {Bind(this, [this] {
        Dialogs::OpenEditIntroduction(
            Bind(this, [this](const std::string& words) { introductionLabel->SetText(words); }));
    })};
    selectFavoriteUnitButton->onClick = {Bind(this, [this] {
        // The new id is read from UserInfo when the choice is done, not when the button is
        // pressed. The icon isn't changed here: the id goes to the caller's action, and
        // UpdateUnitIcon is public for redrawing it.
        Dialogs::OpenPartyEditFavorite(
            Bind(this, [this] { favoriteUnitUpdateFinishAction(UserData::Instance()->UserInfo->FavoriteUnitId); }),
            nullptr);
    })};
    editEmblemButton->SetActive(UserUtil::IsReleaseEmblem());
    editEmblemButton->onClick = {Bind(this, [] { ViewManager::Instance()->ChangeView(eViewId::MENU_EMBLEM); })};
}

// One that the player hasn't got shows only what is known of it.
void PartsPlayerProfileStatus::onLongPressFavorite() const
{
    int unitId = favoriteUnitForView ? favoriteUnitForView->Id : ownUnitId;
    auto user = UserData::Instance();
    // Whose profile it is decides, not whether the player has the same unit: viewer 5 on the page
    // of player 9 gets the smaller dialog in any case. View data of the player's own profile falls
    // through to the full dialog. That one reads the dictionary entry directly, hence the
    // ContainsKey test; an id that isn't there opens nothing.
    if (favoriteUnitForView && viewerId != user->UserInfo->ViewerId)
        Dialogs::OpenNoHaveUnitProfile(
            unitId, UnitUtility::GetSetSkinNo(*favoriteUnitForView, UnitDefine::eSkinType::Icon, true), true);
    else if (user->UnitParameterDictionary.ContainsKey(unitId))
        Dialogs::OpenUnitProfileDialog(unitId);
}

void PartsPlayerProfileStatus::CopyGameId()
{
    // The plain digits, not the separated form that the label shows.
    Application::SetClipboard(std::to_string(viewerId));
    ViewManager::Instance()->OpenNoticeWindow(eTextId::COPY_GAME_ID);
}
