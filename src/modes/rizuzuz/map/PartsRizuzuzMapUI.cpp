/*
 * Fills and shows the widgets that lie over the map: the area's title, two ticket counts and the
 * gacha icon. UpdateTickets reads the selected event, the master data and the player's
 * possessions, so it needs a selected event and has to be called again when any of these change.
 * SetVisible and FadeIn both work on the alpha of one panel.
 */
#include "modes/rizuzuz/map/PartsRizuzuzMapUI.h"

#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzItem.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/quest/map/PartsQuestMapTitleAnimation.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "outgame/home/PartsHomeIcon.h"
#include "player/RizuzuzTempData.h"
#include "player/UserData.h"
#include "ui/screen/ViewEffectCamera.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsQuestMapUIBase, PartsRizuzuzMapUI, effectWorldCamera, gachaIcon, bossTicketCountLabel,
          gachaTicketCountLabel, uiParentPanel)

using namespace RizuzuzUtility;

const MissionData& PartsRizuzuzMapUI::Missions() const { return *UserData::Instance()->RizuzuzMissionData; }

void PartsRizuzuzMapUI::SetAreaName(int areaId)
{
    auto area = masterDataMgr->masterRizuzuzQuestArea->Get(areaId);
    titleAnimation->SetAreaName(area ? area->area_name : "");
}

void PartsRizuzuzMapUI::SetOnClickGachaButton(Action<> callback) { gachaIcon->Button()->onClick = {callback}; }

void PartsRizuzuzMapUI::UpdateTickets()
{
    // Both lookups may come back null: without ticket info the boss count is 0, and without an
    // item row the search asks for id 0.
    Shared<InventoryInfo> bossTickets = SelectedEvent().TopReceiveParam->BossTicketInfo;
    auto items = masterDataMgr->masterRizuzuzItem->Get(SelectedEvent().SelectedEventId);
    bossTicketCountLabel->SetTextNum(bossTickets ? bossTickets->Stock : 0);
    gachaTicketCountLabel->SetTextNum(
        UserData::Instance()->SearchPossession(eInventoryType::Item, items ? items->gacha_ticket_id : 0));
    // Either a possible pull or a box that can be reset is enough to light the icon.
    gachaIcon->SetIconActive(CalcMultiPullCount() > 0 || IsBoxGachaResetEnable());
}

void PartsRizuzuzMapUI::SetVisible(bool visible) { uiParentPanel->SetAlpha(visible ? 1 : 0); }

void PartsRizuzuzMapUI::FadeIn()
{
    constexpr float SECONDS = 0.3f;
    // The alpha goes to 0 first, or a panel that was already at 1 would have nothing to fade.
    SetVisible(false);
    BeginTween<TweenAlpha>(uiParentPanel->sceneObject, SECONDS, 1);
}
