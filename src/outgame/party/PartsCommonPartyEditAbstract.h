// What all party edits share: the parties that are changed, the units to choose from, and the rule that a character
// travels once. A mode's variant says more:
//
//     class PartsPartyEditQuest final : public PartsCommonPartyEditAbstract {
//         void onInit() override;                                  texts, and what the plate shows
//         void onUpdateUnitIcon(int index, UnitIcon& icon) override;   who can't be chosen, and why
//         void OnClickDecide() override;                           checks and saves the party, then DecideExec()
//     };
//
// The dialog makes the variant, gives it the parts that the mode shows, and relays every tap. The other parts stay
// empty.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "outgame/party/MyPartyDefine.h"
#include "outgame/party/PartyEditDefine.h"
#include "rules/UnitSort.h"

class DialogCommonPartyEdit;
class PartsFilterlingButton;
class PartsPartyEditCost;
class PartsPartyEditEnemyPlate;
class PartsPartyEditLabel;
class PartsPartyEditPaymentButton;
class PartsPartyEditPlate;
class PartsPartyEditScrollController;
class PartsPartyEditSelectPlate;
class PartsPartyEditTimer;
class PartsPartyEditTopicLabel;
class UnitIcon;
enum class ePartyType : int;
enum class eTextId : int;
enum class eUnitIconBottomLabel : int;
struct TowerTempData;

// Set by the dialog
struct PartyEditParts {
    Ref<DialogCommonPartyEdit> dialog;
    Ref<PartsFilterlingButton> filterlingButton;
    Ref<PartsPartyEditPlate> editPlate;
    Ref<PartsPartyEditScrollController> scrollController;
    Ref<PartsPartyEditScrollController> supportScrollController;   // units whom others lend
    Ref<PartsPartyEditSelectPlate> selectPlate;                    // the party, or the floor
    Ref<PartsPartyEditEnemyPlate> enemyPlate;
    Ref<PartsPartyEditTimer> timer;
    Ref<PartsPartyEditCost> cost;
    Ref<PartsPartyEditLabel> buttonTopLabel;
    Ref<PartsPartyEditTopicLabel> buttonTopTopicLabel;
    Ref<PartsPartyEditPaymentButton> paymentButton;
};

class PartsCommonPartyEditAbstract : public Object, protected ManagerReferences, public PartyEditParts {
public:
    using eSelectParty = MyPartyDefine::eSelectParty;

    explicit PartsCommonPartyEditAbstract(ePartyEdit type);

    const ePartyEdit PartyEditType;
    void InitCommon();   // once the parts are there
    void SetSortOrder(int sortOrder);   // of both lists

    virtual void OnStartShow() {}
    virtual void OnHide() {}
    virtual void OnClickDecide() = 0;
    virtual void OnClickCancel() { CancelExec(); }
    virtual void OnClickPayment() {}
    virtual void OnClickPaymentDisable() {}
    void OnDisabledClickDecide();

    // A saved party takes the place of the one that is edited.
    virtual void UpdatePartyEdit(const List<int>& unitIds);

    const List<int>& PartyUnitIdList(eSelectParty party) const { return partyUnitIdListDic[party]; }

protected:
    virtual void onInit() = 0;
    virtual void onInitAfterCommon() {}
    virtual void onClickEditUnitIcon(UnitIcon& icon);         // in the plate: takes the unit out
    virtual void onClickScrollViewUnitIcon(UnitIcon& icon);   // in the list: takes it in, and sorts the party
    virtual void onClickSupportScrollViewUnitIcon(UnitIcon&) {}
    virtual void onUpdateUnitIcon(int index, UnitIcon& icon);
    virtual void onUpdateSupportUnitIcon(int, UnitIcon&) {}
    virtual int onSortScrollView(const UnitSort::Order& order);   // fills scrollUnitIdArray
    virtual int onSortSupportScrollView(const UnitSort::Order&) { return 0; }
    virtual void sortPartySearchAreaWidth(List<int>& party);
    virtual int getSupportUnitId() { return 0; }                  // who stands behind the id 1
    virtual void resetAfterPartySetting(const List<int>&, bool) {}   // the new party; whether the lent unit had to go
    virtual void updateDecideButton();

    void DecideExec();   // the party is ready: the dialog closes
    void CancelExec();

    List<int>& nowPartyUnitIdList() { return partyUnitIdListDic[nowSelectParty]; }
    void setPartyUnitIdList(ePartyType type, eSelectParty party, bool isSort = false);   // as it is stored
    bool isSamePartyUnitList(ePartyType type, const List<int>& party) const;
    bool AddMember(int unitId, bool isSort = true);   // false, with a notice, when the party is full
    void Refresh();                                   // after every change of a party
    void updateSelectMember();                        // its first step: checks the party and shows it
    void OfferSameCharaSetting();                     // once, as soon as it matters

    // Sends those that have changed and stores them once the server has them; then the edit is over.
    void SaveParties(const Dictionary<ePartyType, eSelectParty>& parties, Action<> onSaved = nullptr);

    // Why a unit can't be chosen: units of its character are there already.
    bool checkSameCharaUsed(const UnitIcon& icon) { return HasChara(nowPartyUnitIdList(), icon); }
    bool checkAllPartyCharaUsed(const UnitIcon& icon) const;
    static bool HasChara(const List<int>& party, const UnitIcon& icon);
    eUnitIconBottomLabel LabelOfSameChara(const UnitIcon& icon);   // NONE when it can be chosen
    static void Mark(UnitIcon& icon, eUnitIconBottomLabel label, bool isDisabled, bool isChecked = false);

    Dictionary<eSelectParty, List<int>> partyUnitIdListDic;   // without empty places; 1 stands for a lent unit
    eSelectParty nowSelectParty = eSelectParty::PARTY_1;
    List<int> scrollUnitIdArray;                              // the list's units, as they stand there
    ePartyType partyType{};
    eTextId disabledClickDecideText{};
    bool allSelectLock = false;                               // the party can only be looked at
    Shared<TowerTempData> towerTempData;                      // set by the tower's edits

private:
    struct SameCharaPartySetting;
    static SameCharaPartySetting SettingOf(ePartyType type);

    void ConnectParts();
    void RestoreSort();
    void onBaseSortScrollView(const UnitSort::Order& order);
    void onBaseSortSupportScrollView(const UnitSort::Order& order);
    void onSupport(bool isSupport);
    void saveSortInfo(const UnitSort::Order& order);
    void onDisabledClickScrollViewUnitIcon(UnitIcon& icon);
    void onLongPressUnitIcon(UnitIcon& icon);
    void onClickMyPartyButton(eMyPartyButtonType type);
    void allPartyIntegrityCheck();
};
