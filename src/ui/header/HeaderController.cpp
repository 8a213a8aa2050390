/*
 * Chooses which panels stand at the top of the screen and fills them with the player's amounts. A
 * header type becomes a list of parts, and SetStatus switches the parts on or off by it. The
 * Notify methods read UserData and hand the values to hidden panels too, so a panel is up to date
 * when it appears. Stamina goes on by itself: NotifyStamina starts a countdown, whose steps also
 * write the new value back into UserData.
 */
#include "ui/header/HeaderController.h"

#include "core/text/TextId.h"
#include "data/QuestRecords.h"
#include "data/SystemIdDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceTeam.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/header/CampaignIcons.h"
#include "ui/header/PartsHeaderBackButton.h"
#include "ui/header/PartsHeaderPlayerInfo.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsTouchPopupInformation.h"

FIELDS(HeaderController, partsBackButton, partsTitleOnly, partsPlayerInfo, partsPlayerInfoSimple,
       partsPlayerInfoEventRizuzuz, partsPlayerInfoRoom, campaignIcons, partsTouchPopup, StaminaHealTime, ExperienceProgress)

static List<HeaderController::eParts> PartsOf(eHeaderType type)
{
    using enum HeaderController::eParts;
    switch (type) {
    case eHeaderType::PLAYER_INFO_ONLY:
        return {PLAYER_INFO};
    case eHeaderType::BACK_BUTTON_ONLY:
        return {BACK_BUTTON};
    case eHeaderType::BOTH:
        return {BACK_BUTTON, PLAYER_INFO_SIMPLE};
    case eHeaderType::PLAYER_INFO_SIMPLE_ONLY:
        return {PLAYER_INFO_SIMPLE};
    case eHeaderType::TITLE_ONLY:
        return {TITLE_ONLY};
    case eHeaderType::TITLE_INFO_SIMPLE:
        return {TITLE_ONLY, PLAYER_INFO_SIMPLE};
    case eHeaderType::ROOM:
        return {PLAYER_INFO_ROOM};
    case eHeaderType::EVENT_RIZUZUZ:
        return {PLAYER_INFO_EVENT};
    case eHeaderType::BACK_PLAYER_STAMINA:
    case eHeaderType::MINIGAME_PCT:
        return {BACK_BUTTON, PLAYER_INFO_EVENT};
    // NONE ends here: without parts, SetStatus switches the whole header off.
    default:
        return {};
    }
}

void HeaderController::Init()
{
    campaignIcons->Initialize();
    // A panel with a touch area calls this without a check, so it has to be set before the first
    // touch.
    for (Ref<PartsHeaderPlayerInfoSimple> panel : PlayerPanels())
        panel->SetPressNowTouchArea(Bind(this, &HeaderController::ShowDetails));
    NotifyChangeUserGameCurrency();
    NotifyChangeJewel();
    NotifyChangeTeamLevel();
    NotifyStamina();
}

void HeaderController::SetActive(bool active)
{
    sceneObject->SetActive(active);
    if (!active && partsTouchPopup)
        partsTouchPopup->SetActive(false);
}

List<Ref<PartsHeaderPlayerInfoSimple>> HeaderController::PlayerPanels() const
{
    return {partsPlayerInfo, partsPlayerInfoSimple, partsPlayerInfoEventRizuzuz, partsPlayerInfoRoom};
}

Ref<Component> HeaderController::PartOf(eParts part) const
{
    switch (part) {
    case eParts::BACK_BUTTON:
        return partsBackButton;
    case eParts::PLAYER_INFO:
        return partsPlayerInfo;
    case eParts::PLAYER_INFO_SIMPLE:
        return partsPlayerInfoSimple;
    case eParts::TITLE_ONLY:
        return partsTitleOnly;
    case eParts::PLAYER_INFO_ROOM:
        return partsPlayerInfoRoom;
    // PLAYER_INFO_EVENT comes here. A new part without its own case would switch the event panel
    // as well, and the later of the two in SetStatus would win.
    default:
        return partsPlayerInfoEventRizuzuz;
    }
}

void HeaderController::SetStatus(eType type)
{
    List<eParts> shown = PartsOf(type);
    SetActive(!shown.IsEmpty());
    // Goes through the hidden parts too, so that what the last screen showed goes away. BOTH
    // leaves BACK_BUTTON and PLAYER_INFO_SIMPLE on and switches the other four off.
    for (int part = 0; part < static_cast<int>(eParts::MAX); part++)
        PartOf(static_cast<eParts>(part))->SetActive(shown.Contains(static_cast<eParts>(part)));
}

// Both titles get the text, so it doesn't matter which of them SetStatus shows. This hides the
// line below the title, so SetDetailText has to come after it.
void HeaderController::SetTitleText(const std::string& text)
{
    partsTitleOnly->SetTitleText(text);
    partsBackButton->SetTitleText(text);
}

void HeaderController::SetDetailText(const std::string& text)
{
    partsTitleOnly->SetSubTitleText(text);
    partsBackButton->SetSubTitleText(text);
}

void HeaderController::SetClickBackButton(Action<> onClick) { partsBackButton->SetClickBackButton(std::move(onClick)); }

// The units' screens leave them to the quest that is looked at there.
void HeaderController::SetCampaignIcons()
{
    eViewId view = ViewManager::Instance()->CurrentViewId();
    campaignIcons->SetVisibleCampaignIcons(view != eViewId::UNIT_TOP && view != eViewId::UNIT_DETAIL, view,
                                           SystemIdDefine::AreaType::NONE);
    // This is the width from the last Update of partsBackButton; a title set since then isn't
    // measured yet.
    campaignIcons->SetIconPosition(static_cast<float>(partsBackButton->GetUnderLineWidth()));
}

void HeaderController::NotifyChangeUserGameCurrency()
{
    auto user = UserData::Instance();
    for (Ref<PartsHeaderPlayerInfoSimple> panel : PlayerPanels())
        panel->SetGold(user->TotalGold());
    partsPlayerInfoRoom->SetCoin(user->RoomCoin());
}

// Story events don't deal in jewels: their panel has none.
void HeaderController::NotifyChangeJewel()
{
    int64_t jewels = UserData::Instance()->TotalJewelNum();
    partsPlayerInfo->SetJewel(jewels);
    partsPlayerInfoSimple->SetJewel(jewels);
    partsPlayerInfoRoom->SetJewel(jewels);
}

// With a TeamExp of 1250, a total_exp of 1000 and a next_exp of 500, the panels get 250 of 500.
// Without a row for the level both numbers are 0, which the panels draw as a full bar.
void HeaderController::NotifyChangeTeamLevel()
{
    const UserInfo& info = *UserData::Instance()->UserInfo;
    const UnitExpTable* row = (*MasterDataManager::Instance()->masterExperienceTeam)[info.TeamLevel];
    int nowExp = row ? info.TeamExp - row->total_exp : 0;
    int totalExp = row ? row->next_exp : 0;
    partsPlayerInfo->SetTeamLevel(info.TeamLevel, nowExp, totalExp);
    partsPlayerInfoSimple->SetTeamLevel(info.TeamLevel, nowExp, totalExp);
    partsPlayerInfoEventRizuzuz->SetTeamLevel(info.TeamLevel, nowExp, totalExp);
    ExperienceProgress->SetText(eTextId::HEADER_ANNOUNCE_PLAYER_EXP, nowExp, totalExp);
}

// It fills up by itself, so it is counted back from the moment when it will be full. The view manager lends its life to
// the countdown, as the header is switched off now and then.
void HeaderController::NotifyStamina()
{
    auto user = UserData::Instance();
    auto views = ViewManager::Instance();
    // The old countdown would go on writing UserStamina from its own base.
    views->StopRoutine(staminaTimeLeft);
    // The value that the countdown ends at. Stamina above the maximum is its own base: 130 of 120
    // stays 130 once nothing is left to wait for.
    int base = std::max(user->UserInfo->UserStamina, UserUtil::GetCurrentMaxStamina());
    const Shared<QuestSetting>& setting = user->InitSettingParameter->QuestSetting;
    staminaTimeLeft = user->TimeData.StartTimeLeft(views, user->UserInfo->StaminaFullRecoveryTime,
                                                   Bind(this, &HeaderController::OnStaminaTimeLeft, base),
                                                   setting ? setting->RecoveryTime : 0);
}

// The count is the points still missing: a base of 120 with 3 missing gives 117. UserData gets the
// value before the view manager is told, so whoever reads it then finds the new one.
void HeaderController::OnStaminaTimeLeft(int base, TimeUtil::TimeLeftParam left)
{
    currentTimeLeftParam = left;
    int stamina = base - left.count;
    RefreshHealTime();
    UserData::Instance()->UserInfo->UserStamina = stamina;
    for (Ref<PartsHeaderPlayerInfoSimple> panel : PlayerPanels())
        panel->SetStamina(stamina, UserUtil::GetCurrentMaxStamina(), UserUtil::GetCurrentOverLimitStamina());
    ViewManager::Instance()->NotifyChangeStamina();
}

void HeaderController::ShowDetails(Vector3 place)
{
    // The popup opens first, as RefreshHealTime passes over a label that isn't taking part.
    partsTouchPopup->StartDraw({place.x, place.y});
    RefreshHealTime();
}

void HeaderController::RefreshHealTime()
{
    if (StaminaHealTime->IsTakingPart())
        StaminaHealTime->SetText(eTextId::HEADER_ANNOUNCE_HEAL_TIME, currentTimeLeftParam.minute,
                                 currentTimeLeftParam.second);
}
