// One unit and all that makes it stronger. It stands at the left; a panel tells how strong it is, and tabs under it lead to
// its equipment, to sweets, skills, stars, and to what is made for it alone. Arrows lead through the list from which the
// player came. Each source shows one side of the screen:
//
//     ViewUnitDetail       its tabs, the unit that it shows, and how one leaves it
//     UnitDetailGrowth     what is asked of the server from here, and how its answer is celebrated
//     UnitDetailArrival    what goes on where the player was before another screen, and what is explained to him
#pragma once

#include "data/UnitData.h"
#include "rules/eUnitDetailStatus.h"
#include "ui/screen/ViewBase.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class PartsEquipAnim;
class PartsEquipment;
class PartsUniqueEquipment;
class PartsViewUnitDetailStatus;
class PartsViewUnitDetailTab;
class RecommendedLevelupEffect;
class UnitDetailEffectManager;
class UnitDetailPart;
class UnitLvup;
class UnitRarityUp;
class UnitSkill;
enum class eSE : int;
struct InventoryInfo;
struct RecommendedPlan;
enum class eResourceId : int;

class ViewUnitDetail final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;   // in UnitDetailArrival
    void FinishView() override;
    void NotifyChangeUserGameCurrency() override { ShowGold(); }
    void Fields(FieldList& list) override;

private:
    void startSlideIn() override;
    void startSlideOut() override;

    // The middle one stays, with a new figure.
    enum class eChangeUnitType { MOVE_PREV = -1, CHANGE_RARITY, MOVE_NEXT };

    void SetButtons();
    template <class Part>
    void LoadPart(eUnitDetailStatus tab, eResourceId resource, Action<Part&> initialize);

    // Whatever leads away from a tab first sends what was chosen there.
    void insertApiCommunication(Action<> callback);
    void OpenProfile();
    void BuyGold();
    void changeTab(eUnitDetailStatus tab);
    void ShowTab(eUnitDetailStatus tab);
    void changeUnit(eChangeUnitType type);
    void ViewCharaRefresh(bool isLeaving);
    void ViewRefresh();   // all that a change of the unit or of possessions can touch
    void OnAnswered();    // which may also have fulfilled a mission
    void Preview(const UnitData& unit);   // as what is chosen would make it
    void ShowGold();

    // UnitDetailArrival
    eUnitDetailStatus FirstTab();
    void GoOnLooking();
    void updateNotificationIcon();
    bool equipEnhanceTutorialSetting();
    Routine StartEvolutionTutorialNext();
    void startEvolutionTutorial(Action<> onEnd);
    void branchEvolutionTutorial();
    Routine ExplainAfterPurchase();
    void startOpenEvolutionPlayInfo();
    void ExplainTab();

    // UnitDetailGrowth
    void StartPromotion(bool isBulkEquipment);   // with what it doesn't wear yet, if that fits
    void StartBulkEquipment();
    RecommendedPlan MakePlan() const;
    void UpdateRecommendedEnable();
    void onClickRecommended();
    void CelebrateEquipment();   // it has been put on
    void CelebrateRecommended(const UnitData& before);
    void ShowWhatHasRisen(const UnitData& before, eSE sound);
    Routine PlayRankUpAnimation(List<InventoryInfo> returned, bool isSendPresent);
    void OnRarityUpUpdate();

    Ref<CustomUILabel> headerCurrentGoldLabel, nameLabel;
    Ref<CustomUIButton> addGoldButton, skinButton, howToButton, helpButton, beforeCharaButton, nextCharaButton,
        sdCharaTap;
    Ref<PartsViewUnitDetailStatus> partsViewUnitDetailStatus;
    Ref<PartsViewUnitDetailTab> partsViewDetailTab;
    Ref<SceneObject> partsParent;   // of the tabs' contents
    Ref<SceneObject> recommendedEffectParent;
    Ref<UnitDetailEffectManager> effectManager;
    Ref<PartsEquipAnim> partsEquipAnim;
    Ref<Animator> rankUpAnimator;
    Ref<CustomUILabel> beforeRank, afterRank;   // while it rises
    Ref<RecommendedLevelupEffect> levelupEffect;

    Dictionary<eUnitDetailStatus, Ref<UnitDetailPart>> parts;
    Ref<PartsEquipment> partsEquipment;
    Ref<PartsUniqueEquipment> partsUniqueEquipment;   // only once the player can have some
    Ref<UnitLvup> partsLvup;
    Ref<UnitSkill> partsSkill;
    Ref<UnitRarityUp> partsRarityUp;
    eUnitDetailStatus status = eUnitDetailStatus::EQUIPMENTS;
    eUnitDetailStatus left = eUnitDetailStatus::NONE;   // where he left this screen for a quest or the shop
    int unitId = 0;
    UnitData shownUnit;   // with its values
    bool isStartTutorialEvolution = false;   // it is due
};
