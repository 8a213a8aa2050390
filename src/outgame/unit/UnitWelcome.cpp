// Somebody comes to the player: the server is asked, she appears and says a word, and a dialog tells that she stays.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/StoryDefine.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "motion/presentation/CharacterMovie.h"
#include "motion/presentation/MemoryPiece.h"
#include "network/ApiManager.h"
#include "outgame/unit/CollectionRequests.h"
#include "outgame/unit/UnitCollection.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/StoryUtility.h"
#include "rules/UnitNotification.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"

// Between two steps nobody may touch anything. Each step takes this away once it is seen.
static void Block() { BlockLayerManager::Instance()->SetBlockCommon(true); }
static void Unblock() { BlockLayerManager::Instance()->SetBlockCommon(false); }

// The rarity for the icon is read from the player's own unit, so she must have been unlocked by
// now. Both ways of welcoming open this only after the server has answered and the movie has been
// started.
static void openGetUnitInfomation(int unitId, Action<> onStartHide, Action<> onStartShow)
{
    using enum ParamDialogBulkConfirm::TablePos;
    std::string name = MasterDataManager::Instance()->masterUnitData->Get(unitId)->UnitName;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(ConstText::Format(eTextId::UNIT_GET_INFO_TITLE, name));
    param->SetRewardIcon(unitId, eInventoryType::Unit, UnitUtility::OwnUnit(unitId).UnitRarity, BOTTOM);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM, BOTTOM);
    param->SetText(ConstText::Format(eTextId::UNIT_GET_INFO_DETAIL, name), BOTTOM);
    param->StartHideCallback = std::move(onStartHide);
    param->StartShowCallback = std::move(onStartShow);
    param->SetOneButtonParam(eTextId::OK, true);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// Her movie is added to the downloads before the routine starts. The voice is listed only if it
// isn't there yet, but goOn is handed to the routine in both cases and not called from here.
void UnitCollection::DownloadEntrance(int unitId, Action<bool> goOn)
{
    CharacterMovie::AddDownload(unitId);
    auto downloads = DownloadManager::Instance();
    List<int> missing;
    if (!DownloadUtil::isCharaCmnVoiceDataDownloaded(unitId))
        missing.Add(unitId);
    downloads->StartRoutine(DownloadUtil::DownloadCharaCmnVoice(missing, std::move(goOn), false));
}

// Runs when the dialog starts to hide. The notification is updated before onChanged, so that
// whatever the caller redraws can show it already; the states of character and guild stories
// follow last.
static void OnWelcomed(int unitId, const Action<>& onChanged)
{
    using enum UnitDefine::UnitNotificationType;
    ViewManager::Instance()->OpenMissionNoticeWindow();
    UnitUtility::UpdateUnitNotification(SPECIFIC_EQUIP, unitId, -1, true);
    onChanged();
    StoryUtility::UpdateStoryStatusDictionary(StoryDefine::StoryDetailType::CHARACTER);
    StoryUtility::UpdateStoryStatusDictionary(StoryDefine::StoryDetailType::GUILD);
}

// The steps are built from the last to the first, since each captures the one after it. They run
// the other way round: the request, DownloadEntrance, her movie, the dialog, and OnWelcomed when
// that hides. Touches are blocked from the request until the movie is seen, and again from its end
// until the dialog shows.
void UnitCollection::Welcome(int unitId, Action<> onChanged)
{
    auto views = ViewManager::Instance();
    Action<> inform = Bind(views, [unitId, onChanged] {
        // The movie has taken the block away, so it is set again for the gap before the dialog.
        Block();
        openGetUnitInfomation(unitId, Bind(ViewManager::Instance(), [=] { OnWelcomed(unitId, onChanged); }), &Unblock);
    });
    // The flag from the download isn't looked at: the movie follows whatever it says.
    Action<bool> enter = Bind(views, [=](bool) {
        Dialogs::MemoryPiecePresentation entrance = Dialogs::GetMemoryPieceVexelType(unitId);   // her movie is there now
        Dialogs::OpenVexelPlayerWithParam(entrance.type, inform, unitId, entrance.pattern, &Unblock);
    });
    Block();
    auto requests = ApiManager::Instance();
    requests->AddUnlockUnitPostParam({.unitId = unitId});
    // If the server refuses, no later step comes to take the block away, so it is done here. Then
    // neither the movie nor onChanged follows.
    requests->Exec(Bind(views, [=] { DownloadEntrance(unitId, enter); }), [](int) { Unblock(); });
}

// A shorter way than Welcome: it downloads nothing, sets no block, and updates neither
// notifications nor stories itself. The entrance is looked up before the request and carried along
// by value. As nothing is blocked, the dialog needs no callback when it shows, and a refused
// request leaves nothing to undo here.
void UnitCollection::WelcomeNewForm(int unitId, Action<> onChanged)
{
    auto views = ViewManager::Instance();
    Dialogs::MemoryPiecePresentation entrance = Dialogs::GetMemoryPieceVexelType(unitId);
    Action<> inform = Bind(views, [unitId, onChanged] {
        openGetUnitInfomation(unitId, Bind(ViewManager::Instance(), [onChanged] {
                                  ViewManager::Instance()->OpenMissionNoticeWindow();
                                  onChanged();
                              }),
                              nullptr);
    });
    auto requests = ApiManager::Instance();
    requests->AddUnlockUnitPostParam({.unitId = unitId});
    requests->Exec(Bind(
        views, [=] { Dialogs::OpenVexelPlayerWithParam(entrance.type, inform, unitId, entrance.pattern); }));
}
