// Opens, stacks, pools and closes every dialog. A screen asks for one by what it shows:
//
//     dialogMgr->OpenConfirm(DialogConfirm::eType::CLAN_LEAVE, Bind(this, &ViewClan::Leave));
//     dialogMgr->OpenSubmit(title, message);
//
//     auto param = MakeShared<ParamDialogShopConfirm>(item);        a content of its own, in one of the common frames
//     param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(this, &ViewShop::Buy, item));
//     dialogMgr->OpenMiddleCommon(eDialogId::SHOP_CONFIRM, param);
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "ui/dialog/DialogConfirm.h"
#include "ui/dialog/DialogDefine.h"
#include "ui/dialog/DialogSubmit.h"

class BattleManager;
class BlurOptimized;
class CustomUILabel;
class DialogBase;
class ParamDialogCommonAbstract;
class ParamDialogCommonText;
class ParamDialogPresentFilter;
class PartsDialogDarkFilter;
class ProfileDataForView;
class TweenAlpha;
class TweenScale;
struct CampaignMasterData;
struct GrandArenaSearchOpponent;
struct SearchOpponent;
struct TowerTempData;
struct UserMyParty;
struct UserMyPartyTab;
enum class ePartyEdit : int;
enum class ePartyEditQuest : int;
enum class eUnitIconBottomLabel : int;
namespace MyPartyDefine {
enum class eSaveDialogType : int;
enum class eSelectParty : int;
}
namespace UnitSort {
enum class eSortType : int;
enum class ePriorityType : int;
}
struct UnitData;
struct UnitDamageInfo;
struct InventoryData;
struct InventoryInfo;
struct PresentParameter;
enum class DownloadErrorType : int;
enum class eAcceptType : int;
enum class eBattleCategory : int;
enum class eClanChatBattleType : int;
enum class eDialogSize : int;
enum class eResourceId : int;
enum class eTextId : int;
enum class eTutorialId : int;
enum class eSystemSettingTab : int;
enum class eUrlId : int;
namespace SortDefine {
enum class eSortFilterType : int;
}
namespace Master {
struct RizuzuzPresent;
struct Tips;
}
namespace RizuzuzDefine {
enum class DescriptionType : int;
}
namespace ItemListSort {
enum class eSortType : int;
}

// Name what differs: OpenConfirm(title, message, onOk, {.okText = "Leave", .closesOnBackKey = false});
struct ConfirmOptions {
    std::string okText = "", cancelText = "";          // "OK" and "Cancel" when empty
    std::string firstAlert = "", secondAlert = "";     // near the buttons, and above it
    Action<> onCancel = nullptr;
    bool isOkEnabled = true;
    bool closesOnOk = true;
    bool closesOnBackKey = true;
    bool isNetworkError = false;             // over everything else, and kept when the screen changes
};

struct SubmitOptions {
    std::string alert = "";
    DialogSubmit::eButtonLabel label = DialogSubmit::eButtonLabel::OK;
    Action<> onClose = nullptr;
    bool isBlue = false;
    bool closesOnBackKey = true;
    eDialogOpenSe openSe = eDialogOpenSe::NONE;   // NONE is the usual sound
    bool isKept = false;
};

class DialogManager final : public ManagerSingleton<DialogManager> {
public:
    // A dialog of that id, with its depth and backdrop, still to be filled and shown.
    Ref<DialogBase> Open(eDialogId id, eDialogDepthLevel level = eDialogDepthLevel::MIN);

    // Keeps a new one for later openings.
    Ref<DialogBase> Entry(eDialogId id, Ref<SceneObject> object, eDialogDepthLevel level);

    // Whatever is on its way in or out stays: a forced close only overrules dialogs that the back key doesn't close.
    bool CloseOne(bool isForced = false);   // the top one; false when none is open
    void CloseAll();
    bool CloseBackKey();                    // whether a dialog took the key
    bool ForceCloseOne(eDialogId id);
    void ForceCloseOne();                   // the top one, whatever it does

    bool IsProcess() const;
    bool IsOpen() const;
    bool IsUse(eDialogId id) const;
    Ref<SceneObject> ObjectOf(eDialogId id) const;   // of one that is open and has come to rest
    bool IsUseSuperFront() const;
    bool IsTopFront(const DialogBase& dialog) const;
    int CountVisibleDialog() const { return dialogStackList.Count(); }

    void ClearForViewChange();   // keeps the open ones that asked to survive it
    void Clear();

    void NotifyChangeUserGameCurrency();
    void NotifyChangeTeamLevel();
    void NotifyChangeStamina();
    void NotifyChangeJewel();
    void StopVoice();
    bool isUnavailableDialog() const;            // long-press pop-ups open only under a finger, and one at a time
    bool isUnavailableDialogForBattle() const;
    static std::string getAlertText(bool isClanBattle);   // before a unit is lent to the clan

    // The running battle, of which dialogs ask its kind
    void SetBattleManager(Ref<BattleManager> battle) { battleManager = battle; }
    void ReleaseBattleManager() { battleManager = nullptr; }

    // The common frames, by size.
    void OpenSmallCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                         eDialogDepthLevel level = eDialogDepthLevel::MIN, bool isKept = false);
    void OpenMiddleCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                          eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenBigCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                       eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenFullSizeCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                            eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenWideCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                        eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenWideSmallCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                             eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenTextDialog(Shared<ParamDialogCommonText> param, eDialogDepthLevel level = eDialogDepthLevel::MIN,
                        bool isKept = false);

    // Questions: the right button confirms, the left one and the back key cancel.
    void OpenConfirm(DialogConfirm::eType type, Action<> onOk, bool closesOnOk = true);
    void OpenConfirm(DialogConfirm::eType type, Action<> onOk, Action<> onCancel, bool closesOnOk = true,
                     bool closesOnBackKey = true, eDialogDepthLevel level = eDialogDepthLevel::MIN, bool isKept = false);
    void OpenConfirm(const std::string& title, const std::string& message, Action<> onOk,
                     const ConfirmOptions& options = {});
    void OpenConfirm(eDialogSize size, const std::string& title, const std::string& message, Action<> onOk,
                     const ConfirmOptions& options = {});

    // Notices with one button.
    void OpenSubmit(DialogSubmit::eType type, Action<> onClose = nullptr, bool closesOnBackKey = true, bool isKept = false);
    void OpenSubmit(const std::string& title, const std::string& message, const SubmitOptions& options = {});
    void OpenFrontSubmit(DialogSubmit::eType type, Action<> onClose = nullptr, bool closesOnBackKey = true,
                         bool isKept = false);
    void OpenFrontSubmit(const std::string& title, const std::string& message, const SubmitOptions& options = {});
    void OpenFrontSubmitWithMessageParam(DialogSubmit::eType type, int number, Action<> onClose = nullptr,
                                         bool isKept = false);

    // Asks for one of up to four options: see ParamsDialogCommonRadio.
    void OpenRadioDialog(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                         eDialogDepthLevel level = eDialogDepthLevel::MIN);

    // Lets the player choose one of these texts for a label. The callback gets its number.
    void OpenPullDown(Ref<CustomUILabel> target, const List<std::string>& texts, Action<int> onSelect = nullptr,
                      bool isKeyIndex = false);
    void OpenPullDownPrein(Ref<CustomUILabel> target, const List<std::string>& texts, Action<int> onSelect = nullptr);

    // Asks by what to filter the emblems or their missions, of which only the former have those of events.
    void OpenSortDialog(SortDefine::eSortFilterType sortType, const List<int>& emblems,
                        Action<SortDefine::eSortFilterType> callback, bool isShowEvent = false);

    // Lifts objects of the screen above a dark backdrop until it is closed.
    void OpenFocus(Action<> onFinishShow, const List<Ref<SceneObject>>& objects);

    void OpenGameExit();   // asks whether to quit

    // Lists of units, and parties. The latter end with one of the two callbacks.
    void OpenUnitSort(UnitSort::eSortType sort, const List<UnitSort::eSortType>& sortTypeList,
                      Action<UnitSort::eSortType, UnitSort::ePriorityType> callback,
                      UnitSort::ePriorityType priority = UnitSort::ePriorityType(-1),   // DISABLE
                      const List<UnitSort::ePriorityType>& priorityTypeList = {});
    void OpenPartyEditQuest(ePartyEditQuest type, Action<> decideCallback, Action<> cancelCallback);
    void OpenPartyEditMypage(Action<> decideCallback, Action<> cancelCallback);     // the favourites at home
    void OpenPartyEditFavorite(Action<> decideCallback, Action<> cancelCallback);   // whom other players see
    void OpenPartyEditSelectChara(int currentId, Action<int> updateId, Action<> decideCallback,
                                  Action<> cancelCallback);
    void OpenPartyEditArena(Shared<SearchOpponent> opponent, Action<> decideCallback, Action<> cancelCallback);
    void OpenPartyEditGrandArena(Shared<GrandArenaSearchOpponent> opponent, Action<> decideCallback,
                                 Action<> cancelCallback);   // null: the parties that defend
    void OpenPartyEditRoom(int releaseFloorNum, int defaultFloorNum, Action<> decideCallback, Action<> cancelCallback,
                           Action<> finishCallback);
    void OpenPartyEditClanSupport(bool isClanBattle, Action<int> callback, Action<> cancelCallback);   // whom he lends
    void OpenSupportUnitConfirmDialog(bool isClanBattle, int unitId, Action<> decideExec);             // if he does
    // These ask the server first whom he can borrow.
    void OpenPartyEditDungeon(int dungeonAreaId, Action<> decideCallback, Action<> cancelCallback);
    void OpenPartyEditClanBattle(bool isNeedConfirm, Action<> decideCallback, Action<> cancelCallback, int carryOverType);
    void OpenPartyEditGlobalRaid(Action<> decideCallback, Action<> cancelCallback);
    void OpenPartyEditTower(bool isNeedConfirm, Action<> decideCallback, Action<> cancelCallback);
    void OpenPartyEditTowerEx(Action<> decideCallback, Action<> cancelCallback);
    void OpenPartyEditMyParty(Shared<UserMyParty> party, Action<> decideCallback, Action<> cancelCallback);

    // Saved parties: all of them, to change them; or to choose one, whose units the callback gets
    void OpenDialogMyPartyListEdit();
    void OpenDialogMyPartyListOrganize(ePartyEdit partyEditType,
                                       const Dictionary<MyPartyDefine::eSelectParty, List<int>>& parties,
                                       Shared<TowerTempData> towerTempData, Action<const List<int>&> callback);
    void OpenDialogMyPartyCall(Action<const List<int>&> callback);
    void OpenDialogMyPartyCopy(Shared<UserMyParty> selectMyParty, Action<Shared<UserMyParty>, int> callback);
    void OpenDialogMyPartySelectSave(Shared<UserMyParty> selectMyParty,
                                     Action<Shared<UserMyParty>, int, Action<>> callback);
    // These change one, and call back when the server has done so. The numbers are the parties' power.
    void OpenMyPartyClearConfirm(Shared<UserMyParty> party, int power, Action<> callback);
    void OpenMyPartyNameEdit(Shared<UserMyParty> party, Action<> callback);
    void OpenMyPartyTabNameEdit(Shared<UserMyPartyTab> tab, Action<> callback);
    void OpenMyPartyOverwriteSaveConfirm(Shared<UserMyParty> selectMyParty, int selectPower,
                                         Shared<UserMyParty> targetMyParty, int targetPower, Action<> callback);
    void OpenMyPartySaveConfirm(MyPartyDefine::eSaveDialogType dialogType, Shared<UserMyParty> party, int power,
                                Action<> callback, bool isNotationCopy);
    void OpenMyPartyNotification(Shared<UserMyParty> party,
                                 const Dictionary<int, eUnitIconBottomLabel>& restrictionUnitIdDic,
                                 Action<const List<int>&> callback);

    // Those of single features, written beside their contents
    void OpenTitleMenu();
    void OpenDownloadError(DownloadErrorType type, Action<> callbackRetry, Action<> callbackTitle);
    void OpenAgreementConfirm(Action<> cancelCallback, Action<> acceptCallback);   // of the terms
    void OpenSelectionDownloadMethod(int64_t downloadAllSize, int64_t tutorialSize, Action<bool> callbackDownload,
                                     Action<> okCallback, Action<> cancelCallback);
    void OpenDialogSelectDataTransfer();   // by which service game data is fetched from another device
    void OpenGetAccountLinkDataDialog();   // signs in to the chosen one
    void OpenDialogSelectTransferCodeProcess();                 // sets or enters a link password
    void OpenDialogInputTransferCode(bool isSettingPassword);
    void showAccountTransferConfirmByTransferCode();            // whose data was found by it
    void OpenDataTransferByTransitionCode(bool isDispDialog);   // first shows whose data is lost
    void OpenDownloadProgressShowSetting(bool isFirstSetting, Action<> closeCallback);   // of the gacha
    void OpenSystemSettingDialog(eSystemSettingTab tab);
    void OpenSystemSettingBattleDialog(eBattleCategory battle);
    void OpenFirstSettingEnableFavoriteCharaPushNotifyDialog(Action<> finishHideCallback);   // until it was answered
    void OpenAgeVerification(Action<> finishCallback);   // before the first purchase; the callback goes on to it
    void OpenBirthdayResult(Action<> finishCallback);
    void OpenBirthDayInput(Action<int, int> finishCallback, Action<> cancelCallback, int initMonth, int initDay);
    void OpenBirthDayInputConfirm(int month, int day, Action<> okCallback, Action<> cancelCallback);
    void OpenBirthDayInputFinish(int month, int day, Action<> finishCallback);
    void OpenSupport();                                  // the menu of the next three
    void OpenInquiry(Action<> callback);                 // by mail; the callback is for cancelling
    void OpenAgreement(Action<> callbackClose);          // the terms again, and whose works are used
    // What the units did: in the last battle, or as told
    void OpenDamageRanking(eClanChatBattleType clanChatBattleType, eBattleCategory battleCategory);
    void OpenDamageRanking(const List<Shared<UnitDamageInfo>>& unitDamage, const List<Shared<UnitDamageInfo>>& enemyDamage,
                           const List<int>& enemyColorIds, eClanChatBattleType clanChatBattleType,
                           eBattleCategory battleCategory);
    void OpenUserProfile(const ProfileDataForView& profile, Action<> closeCallback);   // another player's
    void OpenDialogCharacterDetail(Shared<UnitData> unitData, bool trialStoryView);
    void OpenTutorial(eTutorialId tutorialId, Action<> tutorialEndCallback);   // without pages: nothing, nor the callback
    void OpenTutorial(eResourceId tutorialResId, const List<std::string>& textArray, Action<> tutorialEndCallback);
    void OpenTutorialAdventure(int tutorialStoryId, Action<> finishHide, Action<> finishShow, bool isVoiceDownLoad);
    void OpenEventRizuzuzTutorial(const List<RizuzuzDefine::DescriptionType>& selectDescriptionTypes,
                                  Action<> tutorialEndCallback);   // without pages the callback comes at once
    void OpenUnitTutorial();
    void OpenSameSettingCharaDialog(Action<> closeCallback);
    void OpenWebView(eUrlId urlId, Action<> okCallback = nullptr, bool closesOnBackKey = true,
                     const std::string& urlArg = "");    // pages of the web: without a network a notice opens instead
    void OpenWebViewWithCancel(eUrlId urlId, Action<> okCallback, Action<> cancelCallback, bool closesOnBackKey = true,
                               const std::string& urlArg = "");
    void OpenWebViewHalf(eUrlId urlId, const std::string& argument, Action<> okCallback = nullptr,
                         bool closesOnBackKey = true);
    void OpenWebInformation(Action<> finishHideCallback = nullptr);   // the news
    void OpenComicViewing(const Master::Tips& comic);
    void OpenEventTeaserDialog(eResourceId teaserResourceId, int64_t teaserResourceIndex,
                               const std::string& mainButtonText, Action<> mainButtonClickCallback,
                               Action<> closeCallback);
    void OpenRewardAccept(eAcceptType type, const List<InventoryInfo>& rewards, bool isSendToPresent,
                          bool isExchangedWithGold, const std::string& infoText, const std::string& bottomText,
                          Action<> onClosed, const List<int>& roomItemLvUpMissionList = {});
    void OpenRewardAccept(eAcceptType type, const List<InventoryInfo>& rewards, int firstRewardCount,
                          bool isSendToPresent, bool isExchangedWithGold, Action<> onClosed);
    void OpenRewardAcceptWithCategory(eAcceptType type, const List<std::string>& titles,   // one for each reward
                                      const List<InventoryInfo>& rewards, bool isSendToPresent, Action<> onClosed);
    void OpenRewardAcceptWithCategoryList(eAcceptType type, const std::string& infoText,
                                          const List<std::string>& titles, const List<List<InventoryInfo>>& rewards,
                                          bool isSendToPresent, Action<> onClosed);
    void OpenPresentRewardAccept(const List<InventoryInfo>& rewards, bool isOverLimit, bool isExpiration,
                                 Action<> onClosed);
    void OpenEventPresentRewardAccept(const Master::RizuzuzPresent& present, Action<> onClosed);
    void OpenPresentAllReceiptCheck(const List<PresentParameter>& presents, Action<> okCallback);
    void OpenPresentFilter(Shared<ParamDialogPresentFilter> param, Action<> decisionCallback, Action<> cancelCallback);
    void OpenDialogPresentBoxTop(Shared<ParamDialogPresentFilter> presentFilter, bool isDesc,
                                 Action<Shared<ParamDialogPresentFilter>, bool> dialogCloseCallback);
    void OpenClearReward(const Dictionary<int, List<int>>& dungeonItems,   // furniture, by dungeon and by floor; without
                         const Dictionary<int, List<int>>& towerItems, Action<> doneCallback);   // any: nothing
    void OpenTowerResultClearReward(const List<int>& items, Action<> callback, Action<> cancelCallback);
    void OpenUniqueEquipment(int equipId, const Shared<UnitData>& unit, const Dictionary<int, InventoryData>& useItems,
                             int skillId, int skillLevel, Action<> equipCallback);
    void OpenUniqueEquipmentLvLimitUpConfirm(int unitId, int slotIndex, Action<> onDispUpdate);
    void OpenUniqueEquipmentRankUpCraftConfirm(int materialItemId, int materialItemCount, int craftItemId,
                                               int craftItemCount, Action<> onOkCallback);
    void OpenDialogEquipmentCraft(int itemId, int unitId, bool isUnique, Action<> doSuccess);
    void OpenItemRequest(eDialogId id, Action<int> onClick, eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenItemRequestSort(Action<ItemListSort::eSortType> setCallback, ItemListSort::eSortType firstSortType,
                             const List<ItemListSort::eSortType>& sortTypes);
    void OpenCampaignDetailList(const List<CampaignMasterData>& campaigns, const std::string& title, bool isTransition,
                                Action<> closeCallback);

    void Fields(FieldList& list) override;

private:
    friend class DialogBase;

    void processDataTransferByTransitionCode();
    void showAccountLinkedResult();

    void onInit() override;

    template <class Shell>
    void OpenCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level, bool isKept = false);
    void OpenConfirm(DialogConfirm::eType type, Action<> onOk, const ConfirmOptions& options, eDialogDepthLevel level,
                     bool isKept);
    void OpenConfirm(eDialogSize size, const std::string& title, const std::string& message, Action<> onOk,
                     const ConfirmOptions& options, eDialogDepthLevel level, bool isKept);
    void OpenSubmit(DialogSubmit::eType type, const std::string& message, const SubmitOptions& options,
                    eDialogDepthLevel level);
    void OpenSubmit(eDialogSize size, const std::string& title, const std::string& message, const SubmitOptions& options,
                    eDialogDepthLevel level);

    Ref<DialogBase> selectDialog(eDialogId id, eDialogDepthLevel level);
    Ref<PartsDialogDarkFilter> SelectFilter();
    Ref<PartsDialogDarkFilter> AddFilter();
    void OnCloseStart(DialogBase* dialog);
    void OnCloseFinish();
    void clearDepthLevel();
    void EachDialog(const std::function<void(DialogBase&)>& visit) const;

    // Called by the dialogs.
    Ref<TweenScale> InTweenScale() const { return inTweenScale; }
    Ref<TweenScale> OutTweenScale() const { return outTweenScale; }
    Ref<TweenAlpha> InTweenAlpha() const { return inTweenAlpha; }
    Ref<TweenAlpha> OutTweenAlpha() const { return outTweenAlpha; }
    void PlayForwardBlur(DialogBase& dialog, float duration);
    void PlayReverseBlur(DialogBase& dialog, float duration);
    void FadeBlur(float from, float to, float duration);

    Ref<BlurOptimized> blurOptimized;
    Ref<TweenScale> inTweenScale, outTweenScale;   // every dialog copies them
    Ref<TweenAlpha> inTweenAlpha, outTweenAlpha;

    Dictionary<eDialogId, List<Ref<DialogBase>>> dataDic;   // the pool
    Ref<DialogBase> superFrontInstance;
    eDialogId superFrontId = eDialogId::NONE;
    List<Ref<PartsDialogDarkFilter>> cacheFilterList;
    List<Ref<DialogBase>> dialogStackList;                  // by depth, the top one last
    int currentDialogDepthLevelArray[static_cast<int>(eDialogDepthLevel::MAX)] = {};
    int useBlurDialogCount = 0;
    Ref<BattleManager> battleManager;
    Routine blurRoutine;
};
