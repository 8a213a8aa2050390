/*
 * Wires the buttons that quest detail panels share to the callbacks of whoever opened them, and
 * draws what those panels have in common. Wake binds the buttons once and ends with the derived
 * panel's Init; Settings then swaps the quest and the callbacks for each quest looked at. The
 * background, campaign and enemy helpers are left for derived panels to call, and they keep their
 * icons from one call to the next.
 */
#include "modes/quest/detail/PartsQuestDetailBase.h"

#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/quest/detail/EnemyIcon.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/CampaignIcons.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestDetailBase, questNameLabel, editButton, cancelButton, Optional(extraEditButton), questDetailBg,
       Optional(campaignParent))

void PartsQuestDetailBase::Wake()
{
    FindManagers();
    editButton->onClick = {Bind(this, &PartsQuestDetailBase::onEditButton)};
    editButton->onDisabledClick = {Bind(this, &PartsQuestDetailBase::onEditButtonDisabled)};
    cancelButton->onClick = {Bind(this, [this] { dialogMgr->CloseOne(); })};
    // This button is optional in the template. Its lambdas read callbacks at the moment of the
    // click, so what is bound here follows every later Settings.
    if (extraEditButton) {
        extraEditButton->onClick = {Bind(this, [this] { callbacks.extraEdit(); })};
        extraEditButton->onDisabledClick = {Bind(this, [this] { callbacks.disabledExtraEdit(); })};
    }
    // Kept before a picture is loaded: loadBgTexture overwrites y, and without this start value
    // the offsets of successive quests would add up.
    bgPosition = questDetailBg->UVRect().y;
    Init();
}

void PartsQuestDetailBase::Settings(int questId, const QuestDetailCallbacks& given)
{
    thisQuestId = questId;
    callbacks = given;
}

// On the way from a unit's details, the material that it needs is remembered.
void PartsQuestDetailBase::StartShow()
{
    eViewId view = viewMgr->CurrentViewId();
    bool isOnTheWay = view == eViewId::UNIT_TOP || view == eViewId::UNIT_DETAIL || view == eViewId::BATTLE;
    if (auto skip = SkipTicketTempData::Instance(); skip && !isOnTheWay)
        skip->Clear();
}

void PartsQuestDetailBase::loadBgTexture(int bgId, int bgOffset)
{
    auto texture = resourceMgr->LoadResourceImmediately<Texture>(eResourceId::BG_BATTLE, bgId);
    if (!texture)
        return;
    Rect part = questDetailBg->UVRect();
    // Texture coordinates count the whole height as 1, so an offset of 100 in a picture 1000 high
    // adds 0.1. The casts keep the integer division from giving 0.
    part.y = bgPosition + static_cast<float>(bgOffset) / static_cast<float>(texture->Height());
    questDetailBg->SetMainTexture(texture);
    questDetailBg->SetUVRect(part);
}

void PartsQuestDetailBase::setCampaignIcon()
{
    if (TutorialState::IsStartTutorial())
        return;
    // Made on the first call outside the tutorial and then kept; later calls only choose again by
    // view and areaType, which a derived panel has to set before.
    if (!campaignIcons) {
        campaignIcons = resourceMgr->InstantiateAndGetComponent<CampaignIcons>(eResourceId::CAMPAIGN_ICONS, campaignParent);
        campaignIcons->Initialize();
    }
    campaignIcons->SetVisibleCampaignIcons(true, viewMgr->CurrentViewId(), areaType);
}

// A few are shown larger.
void PartsQuestDetailBase::ShowEnemies(const List<int>& enemyIds, Ref<SceneObject> parent)
{
    constexpr float ICON_STEP = 140, ICON_HALF = 50;
    constexpr int FEW = 3;
    int count = 0;
    for (int i = 0; i < enemyIds.Count(); i++) {
        // An icon is made only for a place that has none yet, at x 50, 190, 330 and so on.
        if (i == enemyIcons.Count()) {
            enemyIcons.Add(resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, parent));
            enemyIcons[i]->sceneObject->SetLocalPosition({ICON_HALF + i * ICON_STEP, ICON_HALF});
        }
        count += ShowEnemyIcon(*enemyIcons[i], enemyIds[i]);
    }
    // The sum of what ShowEnemyIcon returned decides, not the length of the list: 3 gives 0.8, 4
    // gives 0.58.
    float size = count > FEW ? 0.58f : 0.8f;
    parent->SetLocalScale({size, size, 1});
}
