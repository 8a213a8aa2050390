/*
 * Runs the screen of one unit: it loads a part for each tab, shows the part that status names, and
 * gives the parts callbacks by which they report answers and previews. The first tab, the first
 * refresh and callbackStartView wait until the loading started in StartView has ended. A change of
 * tab or unit, the profile, the gold shop and leaving the screen pass through
 * insertApiCommunication, which sends what was chosen and goes on in its callback. After that
 * ViewRefresh reads the owned unit afresh, whereas Preview draws a unit with choices not yet sent.
 */
#include "outgame/unit/detail/ViewUnitDetail.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/UnitStatus.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/animator/Animator.h"
#include "engine/scene/World.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/unit/detail/PartsEquipAnim.h"
#include "outgame/unit/detail/PartsEquipment.h"
#include "outgame/unit/detail/PartsUniqueEquipment.h"
#include "outgame/unit/detail/PartsViewUnitDetailStatus.h"
#include "outgame/unit/detail/PartsViewUnitDetailTab.h"
#include "outgame/unit/detail/RecommendedLevelupEffect.h"
#include "outgame/unit/detail/UnitDetailEffectManager.h"
#include "outgame/unit/detail/UnitLvup.h"
#include "outgame/unit/detail/UnitRarityUp.h"
#include "outgame/unit/detail/UnitSkill.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "rules/UnitNotification.h"
#include "rules/UnitSkin.h"
#include "rules/UnitSort.h"
#include "skeleton/SkeletonDefine.h"
#include "sound/SoundManager.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS_ON(ViewBase, ViewUnitDetail, headerCurrentGoldLabel, nameLabel, addGoldButton, skinButton, howToButton,
          helpButton, beforeCharaButton, nextCharaButton, sdCharaTap, partsViewUnitDetailStatus, partsViewDetailTab,
          partsParent, recommendedEffectParent, effectManager, partsEquipAnim, rankUpAnimator, beforeRank, afterRank)

void ViewUnitDetail::StartView()
{
    auto user = UserData::Instance();
    int selected = TempData::Instance()->SelectedUnitId;   // none yet, if he comes by another way than the list
    // A remembered id that isn't among the player's units gives way to his favourite.
    unitId = user->IsMyUnit(selected) ? selected : user->UserInfo->FavoriteUnitId;
    SetButtons();
    partsViewUnitDetailStatus->Initialize(Bind(this, &ViewUnitDetail::OpenProfile),
                                          Bind(this, &ViewUnitDetail::onClickRecommended));

    effectManager->AddLoadQueue();
    levelupEffect = resourceMgr->InstantiateAndGetComponent<RecommendedLevelupEffect>(
        eResourceId::UNIT_DETAIL_RECOMMENDED_EFFECT, recommendedEffectParent);
    levelupEffect->SetLevelupEffect(Bind(this, [this] {
        effectManager->Play(UnitDetailEffectManager::eEffectId::LevelUp2, viewMgr->UnitSkeleton()->SkeletonPosition());
    }));
    // Each part is kept twice: in parts under its tab, for what is done to whichever tab is in
    // front, and by its own type, for calls that only this part has, such as UseItemDictionary in
    // Preview.
    LoadPart<PartsEquipment>(eUnitDetailStatus::EQUIPMENTS, eResourceId::PARTS_EQUIPMENT,
                             Bind(this, [this](PartsEquipment& equipment) {
                                 partsEquipment = &equipment;
                                 equipment.Initialize(effectManager,
                                                      {Bind(this, &ViewUnitDetail::OnAnswered),
                                                       Bind(this, &ViewUnitDetail::CelebrateEquipment),
                                                       Bind(this, &ViewUnitDetail::StartPromotion),
                                                       Bind(this, &ViewUnitDetail::StartBulkEquipment)});
                             }));
    // Without the release there is no entry in parts for this tab. The tab bar learns of it below
    // through ContainsKey.
    if (user->IsReleaseUniqueEquip())
        LoadPart<PartsUniqueEquipment>(eUnitDetailStatus::UNIQUE_EQUIPMENT, eResourceId::PARTS_UNIQUE_EQUIPMENT,
                                       Bind(this, [this](PartsUniqueEquipment& equipment) {
                                           partsUniqueEquipment = &equipment;
                                           equipment.Initialize(Bind(this, &ViewUnitDetail::OnAnswered),
                                                                Bind(this, &ViewUnitDetail::CelebrateEquipment));
                                       }));
    LoadPart<UnitLvup>(eUnitDetailStatus::LV, eResourceId::UNIT_LVUP, Bind(this, [this](UnitLvup& lvup) {
        partsLvup = &lvup;
        lvup.Initialize(effectManager, Bind(this, &ViewUnitDetail::OnAnswered), Bind(this, &ViewUnitDetail::Preview));
    }));
    LoadPart<UnitSkill>(eUnitDetailStatus::SKILL, eResourceId::UNIT_SKILL, Bind(this, [this](UnitSkill& skill) {
        partsSkill = &skill;
        skill.Initialize(effectManager, Bind(this, &ViewUnitDetail::OnAnswered), Bind(this, &ViewUnitDetail::Preview));
    }));
    LoadPart<UnitRarityUp>(eUnitDetailStatus::EVOLUTION, eResourceId::UNIT_RARITY_UP,
                           Bind(this, [this](UnitRarityUp& rarityUp) {
                               partsRarityUp = &rarityUp;
                               rarityUp.Initialize(effectManager, Bind(this, &ViewUnitDetail::OnRarityUpUpdate),
                                                   Bind(this, &ViewUnitDetail::ViewRefresh));
                           }));
    // What follows needs the parts, so it can't stand after this call. ShowTab has to precede
    // ViewRefresh, which fills the part that status names, and callbackStartView comes last, when
    // the screen is complete.
    resourceMgr->StartLoad(Bind(this, [this] {
        partsViewDetailTab->Initialize(parts.ContainsKey(eUnitDetailStatus::UNIQUE_EQUIPMENT),
                                       Bind(this, &ViewUnitDetail::changeTab));
        ViewCharaRefresh(false);
        TempData::Instance()->IsQuestReplayEnd = false;
        ShowTab(FirstTab());
        ViewRefresh();
        callbackStartView();
    }));
}

void ViewUnitDetail::SetButtons()
{
    // Assigns a new list of handlers instead of adding to the old one, so a second call wouldn't
    // make a button act twice.
    auto set = [](const Ref<CustomUIButton>& button, Action<> action) { button->onClick = {std::move(action)}; };
    set(addGoldButton, Bind(this, &ViewUnitDetail::BuyGold));
    set(skinButton, Bind(this, [this] { viewMgr->ChangeView(eViewId::SELECT_SKIN); }));
    // A disabled skin button still answers a press, with the reason why it can't be used.
    skinButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::CHANGE_SKIN_ERROR_NOTICE); })};
    set(howToButton, &Dialogs::OpenUnitTutorial);
    set(helpButton, [] { Dialogs::OpenWebView(eUrlId::CHARA_DETAIL); });
    set(beforeCharaButton, Bind(this, &ViewUnitDetail::changeUnit, eChangeUnitType::MOVE_PREV));
    set(nextCharaButton, Bind(this, &ViewUnitDetail::changeUnit, eChangeUnitType::MOVE_NEXT));
    set(sdCharaTap, Bind(this, [this] { viewMgr->UnitSkeleton()->Play(eSkeletonCharacterAnimeId::JOY_SHORT); }));
    // With one unit both arrows would lead back to it, and with none the remainder in changeUnit
    // would divide by zero.
    bool isAlone = UnitSortStorage::CreateInstance()->List.Count() < 2;
    beforeCharaButton->SetActive(!isAlone);
    nextCharaButton->SetActive(!isAlone);
}

// Queues the loading of a tab's part and its creation under partsParent; StartView starts the
// queue after the last call. The part enters parts before initialize runs. Part can't be deduced
// from a lambda wrapped in Bind, so callers name it.
template <class Part>
void ViewUnitDetail::LoadPart(eUnitDetailStatus tab, eResourceId resource, Action<Part&> initialize)
{
    resourceMgr->AddLoadResourceId(resource, nullptr);
    resourceMgr->AddInstantiateSceneObject(resource, 0, partsParent,
                                           Bind(this, [this, tab, initialize](Ref<SceneObject> object) {
                                               auto part = object->GetComponent<Part>();
                                               parts.Add(tab, part);
                                               initialize(*part);
                                           }));
}

void ViewUnitDetail::startSlideIn()
{
    ViewBase::startSlideIn();
    // The figure may be missing. Then there is no place for the aura, and it isn't played.
    if (auto figure = viewMgr->UnitSkeleton())
        effectManager->Play(UnitDetailEffectManager::eEffectId::Aura, figure->SkeletonPosition());
}

void ViewUnitDetail::startSlideOut()
{
    ViewBase::startSlideOut();
    effectManager->Stop(UnitDetailEffectManager::eEffectId::Aura);
}

void ViewUnitDetail::FinishView()
{
    soundMgr->StopVoice();
    // The end of the view is reported only from the callback, so choices on the open tab are sent
    // before the screen goes.
    insertApiCommunication(callbackFinishView);
}

// SendChosen must call back even if nothing was chosen: until then the status panel's buttons stay
// without permission and the callback waits. The permission returns before the callback runs.
void ViewUnitDetail::insertApiCommunication(Action<> callback)
{
    partsViewUnitDetailStatus->PermissionButtonAction = false;
    // Asks the part of the current status. Whoever changes status must therefore do it inside the
    // callback, or the wrong tab would be asked to send.
    parts[status]->SendChosen(Bind(this, [this, callback] {
        partsViewUnitDetailStatus->PermissionButtonAction = true;
        callback();
    }));
}

void ViewUnitDetail::OpenProfile()
{
    insertApiCommunication(Bind(this, [this] { Dialogs::OpenUnitProfileDialog(unitId, true); }));
}

void ViewUnitDetail::BuyGold()
{
    insertApiCommunication(Bind(this, [this] {
        // This inner callback belongs to the gold dialog: the refresh shows the new gold before
        // the explanation starts.
        Dialogs::OpenChargesGold(Bind(this, [this] {
            ViewRefresh();
            StartRoutine(ExplainAfterPurchase());
        }));
    }));
}

void ViewUnitDetail::changeTab(eUnitDetailStatus tab)
{
    insertApiCommunication(Bind(this, [this, tab] {
        // Sets status to the new tab, and ViewRefresh then fills that tab's part. In the other
        // order the old one would be filled.
        ShowTab(tab);
        ViewRefresh();
        ExplainTab();
    }));
}

void ViewUnitDetail::ShowTab(eUnitDetailStatus tab)
{
    status = tab;
    TempData::Instance()->PreviousUnitDetailStatus = static_cast<int>(tab);
    partsViewDetailTab->ShowTab(tab);
    // Only switches the parts on and off. Their contents come from ViewRefresh, which has to
    // follow.
    for (const auto& [place, part] : parts)
        part->SetActive(place == tab);
}

void ViewUnitDetail::changeUnit(eChangeUnitType type)
{
    insertApiCommunication(Bind(this, [this, type] {
        const List<int>& units = UnitSortStorage::Instance()->List;
        // The arrows run in a circle. Adding the count keeps the left side from going negative, as
        // % in C++ keeps the sign: in a list of 5, one back from index 0 gives (0 - 1 + 5) % 5 =
        // 4, and one on from 4 gives (4 + 1 + 5) % 5 = 0. CHANGE_RARITY keeps the unit and merely
        // draws it again.
        if (type != eChangeUnitType::CHANGE_RARITY)
            unitId = units[(units.IndexOf(unitId) + static_cast<int>(type) + units.Count()) % units.Count()];
        // Voices and running effects belong to the figure shown so far, so they end before the new
        // one is loaded.
        soundMgr->RemoveAllVoiceCueSheet();
        partsEquipAnim->Stop();
        levelupEffect->Stop();
        effectManager->Stop(UnitDetailEffectManager::eEffectId::LevelUp2);
        PartsStarControl::StartTiming = static_cast<float>(World::Current().UnscaledTime());
        // True only if another unit takes the place; after a new star the same one stays.
        ViewCharaRefresh(type != eChangeUnitType::CHANGE_RARITY);
        ViewRefresh();
        branchEvolutionTutorial();
    }));
}

void ViewUnitDetail::ViewCharaRefresh(bool isLeaving)
{
    constexpr float FIGURE_SIZE = 1.5f;
    // StartView reads this id, so the screen opens again on the unit last shown.
    TempData::Instance()->SelectedUnitId = unitId;
    nameLabel->SetText(UserData::Instance()->UnitParameterDictionary[unitId]->MasterData->UnitNameOnly());
    // Has to run before the list is searched in the next line, which decides whether the skin
    // button is enabled.
    UnitUtility::UpdatePossibleChangeSkinList();
    skinButton->SetEnabled(TempData::Instance()->PossibleChangeSkinList.Contains(unitId));
    if (auto figure = viewMgr->UnitSkeleton())
        figure->LoadCreateImmidiate(unitId, UnitDefine::USER_DATA_RARITY, isLeaving, nullptr, nullptr,
                                    {FIGURE_SIZE, FIGURE_SIZE});
}

// Shows the unit as the player owns it. The notifications are worked out first because the icons
// are drawn from them further down, and the values are calculated before the status panel gets the
// unit.
void ViewUnitDetail::ViewRefresh()
{
    UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::ALL, unitId);
    shownUnit = UnitUtility::OwnUnit(unitId);
    UnitUtility::CalcParamAndSkill(shownUnit, nullptr, true);
    partsViewUnitDetailStatus->StatusUpdate(shownUnit);
    // On the skill tab this also forgets the chosen steps and sets SkillupCost to 0. ShowGold must
    // come later, or it would still subtract the dropped cost.
    parts[status]->ShowUnit(unitId);
    UpdateRecommendedEnable();
    updateNotificationIcon();
    ShowGold();
}

void ViewUnitDetail::OnAnswered()
{
    viewMgr->OpenMissionNoticeWindow();
    ViewRefresh();
}

// Doesn't call ShowUnit on the part, since that would throw away the very choices being previewed.
// shownUnit also stays as it was.
void ViewUnitDetail::Preview(const UnitData& unit)
{
    auto user = UserData::Instance();
    // The calculation writes into its argument, so it works on a copy of the const unit.
    UnitData shown = unit;
    UnitUtility::CalcParamAndSkill(shown, nullptr, true);
    partsViewUnitDetailStatus->StatusUpdate(shown);
    // Judged by the raised unit and by the gold that is left: of 5000 with 1200 chosen, 3800
    // remain for further skills.
    UnitUtility::UpdateSkillNotification(unit, user->TotalGold() - user->SkillupCost);
    // Counts the sweets already picked on the level tab. That part must have been loaded,
    // whichever tab the preview comes from.
    UnitUtility::UpdateLevelUpNotification(unitId, &partsLvup->UseItemDictionary());
    UpdateRecommendedEnable();
    partsViewDetailTab->UpdateNoticeIcons(unitId);
    ShowGold();
}

// The chosen skill cost is taken off here because TotalGold doesn't contain it yet. The same
// difference decides the skill notifications in Preview, so the two should change together.
void ViewUnitDetail::ShowGold()
{
    auto user = UserData::Instance();
    headerCurrentGoldLabel->SetTextCurrency(user->TotalGold() - user->SkillupCost);
}
