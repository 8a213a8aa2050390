// What makes a unit stronger at one stroke: all equipment that fits, a rank, or everything that helps.
#include "core/text/TextId.h"
#include "data/UnitStatus.h"
#include "engine/animator/Animator.h"
#include "modes/quest/where/PartsDialogRecommendedQuest.h"
#include "network/ApiManager.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/unit/GrowthRequests.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "outgame/unit/detail/PartsEquipAnim.h"
#include "outgame/unit/detail/PartsEquipment.h"
#include "outgame/unit/detail/PartsViewUnitDetailStatus.h"
#include "outgame/unit/detail/RecommendedLevelupEffect.h"
#include "outgame/unit/detail/RecommendedPlan.h"
#include "outgame/unit/detail/UnitDetailEffectManager.h"
#include "outgame/unit/detail/UnitLvup.h"
#include "outgame/unit/detail/UnitSkill.h"
#include "outgame/unit/detail/ViewUnitDetail.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitNotificationInfo.h"
#include "skeleton/SkeletonDefine.h"
#include "sound/SoundManager.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// The copy has to be taken before OnAnswered, since the level and the slots are compared below
// with shownUnit as it is afterwards. Taken later, both sides would be the same and nothing would
// seem to have risen.
void ViewUnitDetail::CelebrateEquipment()
{
    using enum UnitDetailEffectManager::eEffectId;
    UnitData before = shownUnit;
    OnAnswered();
    auto figure = viewMgr->UnitSkeleton();
    effectManager->Play(shownUnit.UnitLevel > before.UnitLevel ? LevelUp2 : LevelUp1, figure->SkeletonPosition());
    figure->Play(eSkeletonCharacterAnimeId::JOY_LONG);
    ShowWhatHasRisen(before, eSE::SYS_EQUIP);
}

// Adds up the levels in all three lists, so that one total tells whether anything was trained:
// bursts at 3, main skills at 2 and 2 and an ex skill at 1 make 8, and a single rise makes 9.
static int SumOfSkillLevels(const UnitData& unit)
{
    int sum = 0;
    for (const List<SkillLevelInfo>* skills : {&unit.UnionBurst, &unit.MainSkill, &unit.ExSkill})
        for (const SkillLevelInfo& skill : *skills)
            sum += skill.SkillLevel;
    return sum;
}

// Gives the indexes, counted from 0, of slots that were empty before and are filled now: with only
// the first filled before and the first and third after, it gives just 2. The unit before must
// have at least as many slots as the one after.
static List<int> SlotsFilled(const UnitData& before, const UnitData& after)
{
    List<int> slots;
    for (int i = 0; i < after.EquipSlot.Count(); i++)
        if (after.EquipSlot[i].IsSlot && !before.EquipSlot[i].IsSlot)
            slots.Add(i);
    return slots;
}

// First its level, then its skills, then what it has put on. A tutorial about that comes afterwards.
void ViewUnitDetail::CelebrateRecommended(const UnitData& before)
{
    const UnitData& after = UnitUtility::OwnUnit(unitId);
    bool hasTrained = SumOfSkillLevels(before) < SumOfSkillLevels(after);
    // Skills and equipment count as one each, however many there are: training plus two new pieces
    // makes 2, and a mere rise in level makes 0.
    tutorialMgr->SetWaitTime(TutorialDefine::eTutorial::UNIT_EQUIP_ENHANCE,
                             TutorialDefine::SceneID::ENHANCE_EQUIP_START_WAIT,
                             (hasTrained ? 1 : 0) + (SlotsFilled(before, after).IsEmpty() ? 0 : 1));
    OnAnswered();
    // The last callback also comes when neither level nor skills have risen, so a unit that has
    // only put something on still gets its spark.
    levelupEffect->Play(
        before.UnitLevel, after.UnitLevel, hasTrained,
        Bind(this, [this] { viewMgr->UnitSkeleton()->Play(eSkeletonCharacterAnimeId::JOY_LONG); }),
        Bind(this, &ViewUnitDetail::ShowWhatHasRisen, before, eSE::SYS_AUTO_EQUIP));
}

// It says by how much the unit's values have risen, and what it has put on sends a spark to it.
void ViewUnitDetail::ShowWhatHasRisen(const UnitData& before, eSE sound)
{
    // Both comparisons need shownUnit to be up to date, so callers run OnAnswered first and hand
    // over the state from before it.
    partsEquipAnim->PlayEquipAnim(before, shownUnit);
    List<int> worn = SlotsFilled(before, shownUnit);
    if (!worn.IsEmpty())
        soundMgr->PlaySe(sound);
    // The spark starts from the pieces in their slots, so it is left out on the other tabs, while
    // the values and the sound are not.
    if (status == eUnitDetailStatus::EQUIPMENTS)
        partsEquipment->PlayEquipmentAnimation(worn, sdCharaTap->sceneObject->Position());
}

// From a certain star on it looks different.
void ViewUnitDetail::OnRarityUpUpdate()
{
    OnAnswered();
    // Equality is meant: the figure is changed at the very star that brings the new look, and not
    // again at higher ones. The pose comes after it, so that it goes to the figure then on screen.
    if (UnitUtility::OwnUnit(unitId).UnitRarity == UnitDefine::SKIN_CHANGE_RARITY)
        changeUnit(eChangeUnitType::CHANGE_RARITY);
    viewMgr->UnitSkeleton()->Play(eSkeletonCharacterAnimeId::JOY_LONG);
}

// Both ways end in the same animation. A plain promotion is sent at once, while the one that fills
// the slots first asks in a dialog and sends equipment and rank as one request.
void ViewUnitDetail::StartPromotion(bool isBulkEquipment)
{
    auto onRisen = [this](const UnitPromotionReceiveParam& answer) {
        StartRoutine(PlayRankUpAnimation(answer.RefundItems, answer.AddPresentCount > 0));
    };
    if (!isBulkEquipment) {
        apiMgr->AddUnitPromotionPostParam(
            {.unitId = unitId, .currentPromotionLevel = UnitUtility::OwnUnit(unitId).PromotionLevel},
            Bind(this, onRisen));
        return apiMgr->Exec();
    }
    Dialogs::OpenBulkEquipPromotion(unitId, Bind(this, [this, onRisen] {
        // Worked out when the player agrees, not when the dialog opens. The items to use are
        // derived from this same result, so that pieces and items in the request belong together.
        UnitUtility::BulkEquipment bulk = UnitUtility::CalcBulkEquipment(unitId, false);
        apiMgr->AddUnitEquipPromotionPostParam({.unitId = unitId,
                                                .equipRecipeList = UnitUtility::EquipDictionaryToList(bulk.materials),
                                                .itemList = ItemsToUse(UnitUtility::CalcPortionInfo(unitId, bulk))},
                                               Bind(this, onRisen));
        apiMgr->Exec();
    }));
}

// Its equipment goes into the new rank, for which the next pieces are shown only afterwards.
Routine ViewUnitDetail::PlayRankUpAnimation(List<InventoryInfo> returned, bool isSendPresent)
{
    constexpr float UNTIL_IT_RISES = 0.35f;
    TouchBlock block;
    // The answer is already in the player's units, but OnAnswered hasn't run, so shownUnit still
    // holds the old rank. Both are copies, since the result dialog needs them after the refresh.
    UnitData before = shownUnit, after = UnitUtility::OwnUnit(unitId);
    // Fills in the values of the copy for the result dialog, without touching the player's own
    // unit.
    UnitUtility::CalcParamAndSkill(after, nullptr, true);
    soundMgr->PlaySe(eSE::SYS_CHAR_RANK_UP);
    partsEquipment->PlayRankUpAnimation(sdCharaTap->sceneObject->Position());
    beforeRank->SetTextNum(before.PromotionLevel);
    afterRank->SetTextNum(after.PromotionLevel);
    rankUpAnimator->Play("UnitDetailRankUp", 0, 0);
    co_await Seconds(UNTIL_IT_RISES);

    auto figure = viewMgr->UnitSkeleton();
    effectManager->Play(UnitDetailEffectManager::eEffectId::RankUp, figure->SkeletonPosition());
    figure->Play(eSkeletonCharacterAnimeId::JOY_SHORT);
    co_await Animator::EndOf(rankUpAnimator);
    // Touches must be free again before the dialog opens, because the player has to close it.
    block.Lift();
    effectManager->Stop(UnitDetailEffectManager::eEffectId::RankUp);
    OnAnswered();
    // What came back is told of only after the result, and not at all if the list is empty.
    Dialogs::OpenDialogPromotionResult(before, after, Bind(this, [returned, isSendPresent] {
        if (!returned.IsEmpty())
            Dialogs::OpenReturnItem(returned, isSendPresent);
    }));
}

void ViewUnitDetail::StartBulkEquipment()
{
    Dialogs::OpenBulkEquipment(unitId, Bind(this, [this] {
        UnitUtility::BulkEquipment bulk = UnitUtility::CalcBulkEquipment(unitId, false);
        List<int> slots;
        for (const auto& [number, slot] : bulk.slots)
            slots.Add(number);
        apiMgr->AddUnitMultiEquipPostParam({.unitId = unitId,
                                            .equipSlotNumList = slots,
                                            .equipRecipeList = UnitUtility::EquipDictionaryToList(bulk.materials),
                                            .itemList = ItemsToUse(UnitUtility::CalcPortionInfo(unitId, bulk))});
        // The answer itself isn't looked at: CelebrateEquipment finds out what was put on by
        // comparing the unit before and after.
        apiMgr->Exec(Bind(this, &ViewUnitDetail::CelebrateEquipment));
    }));
}

// Reads what is chosen on both tabs but not yet sent, so the plan changes with each tap there.
RecommendedPlan ViewUnitDetail::MakePlan() const
{
    return {unitId, partsLvup->UseItemDictionary(), partsSkill->SkillInfoList()};
}

void ViewUnitDetail::UpdateRecommendedEnable()
{
    bool canGrow = !MakePlan().IsEmpty();
    auto notice = UserData::Instance()->UnitNotification.Get(unitId, nullptr);
    // There may be no notice for this unit, so the pointer is tested first. Enhancing counts only
    // once its tutorial is over.
    bool canEnhance = notice && (notice->IsNoticeEnhance(false) || notice->IsNoticeUniqueEnhance()) &&
                      TutorialUtility::IsTheEndEquipEnchantTutorial();
    // Any of the three reasons enables the button, but the second value tells of growth alone:
    // with nothing but a notice for enhancing it gets true and false.
    partsViewUnitDetailStatus->SetRecommendedEnable(canGrow || canEnhance || UnitUtility::IsObtainEquipment(unitId),
                                                    canGrow);
}

// Where nothing can be done now, it tells what to look for.
void ViewUnitDetail::onClickRecommended()
{
    RecommendedPlan plan = MakePlan();
    if (plan.IsEmpty())
        return insertApiCommunication(Bind(this, [this] {
            ShopUtility::CheckUpdateNormalShop(   // where some of it may be bought
                Bind(this, [this] { Dialogs::OpenRecommendedQuest(unitId, Bind(this, &ViewUnitDetail::ViewRefresh)); }),
                nullptr);
        }));
    Dialogs::OpenRecommendedEnhance(plan.shown, Bind(this, [this] {
        apiMgr->AddAutomaticEnhancePostParam(MakePlan().Request());   // what was chosen may have been sent meanwhile
        UnitData before = shownUnit;
        if (status == eUnitDetailStatus::LV)
            before.UnitLevel = partsLvup->CurrentLv();   // as far as he has seen it rise
        // Forgotten only after MakePlan has read them for the request. If they were kept, leaving
        // the tab would send them a second time. They are gone after a refusal too, and
        // ViewRefresh then shows the unit as it is.
        partsLvup->ForgetChosen();
        partsSkill->ForgetChosen();
        apiMgr->Exec(Bind(this, &ViewUnitDetail::CelebrateRecommended, before),
                     Bind(this, [this](int) { ViewRefresh(); }));
    }));
}
