/*
 * Connects the tabs of memories with what shows them in full. StartView builds the lists, restores
 * the sorting and tab kept in TempData and reports newly read comics. A tapped plate arrives in
 * callbackPlateAction, which opens a comic in a dialog or starts a routine for pictures or a
 * movie. Those routines download first, then exchange the list for the viewer while fadePanel
 * covers the screen, and ReturnToList goes the same way back.
 */
#include "outgame/album/memory/ViewMemoryList.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterTips.h"
#include "engine/ui/UIPanel.h"
#include "network/ApiManager.h"
#include "outgame/album/AlbumDialogs.h"
#include "outgame/album/TipsRequests.h"
#include "outgame/album/memory/PartsMemoryExtraPlate.h"
#include "outgame/album/memory/PartsMemoryMovie.h"
#include "outgame/album/memory/PartsMemoryStill.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "story/StoryReading.h"
#include "ui/download/DownloadManager.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/FadeUtil.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewMemoryList, tabObjects, charaSortTabs, listPanel, plateController, characterPlateController,
          extraPlateController, cinemaScope, still, movie, fadePanel)

void ViewMemoryList::StartView()
{
    auto temp = TempData::Instance();
    memories = MemoryLists::Create();
    extraPlateController->Initialize(memories.tower, memories.events, Bind(this, &ViewMemoryList::callbackPlateAction));
    still->Init(Bind(this, &ViewMemoryList::OnBackKey));
    cinemaScope->SetActive(false);

    // Taking the value also resets it, so a remembered sorting counts for one visit; the tab below
    // is treated alike.
    int sort = std::exchange(temp->MemoryListFilterType, static_cast<int>(StoryDefine::CharacterStorySort::ALL));
    charaSortTabs->SetTabButtonCallback(Bind(this, &ViewMemoryList::onClickCharacterSortTab));
    charaSortTabs->SetSelectedTab(sort);
    // Fills the character list even if another tab is to be shown, because onClickTabButton only
    // switches that list on or off.
    onClickCharacterSortTab(sort);
    int tab = std::exchange(temp->MemoryListSelectTabType, static_cast<int>(eMemoryTabType::MAX));
    // MAX stands for "nothing remembered".
    if (tab == static_cast<int>(eMemoryTabType::MAX))
        tab = static_cast<int>(eMemoryTabType::MAIN_STORY);
    tabObjects->SetTabButtonCallback(Bind(this, &ViewMemoryList::onClickTabButton));
    tabObjects->SetSelectedTab(tab);
    onClickTabButton(tab);
    TellReadComics();
}

// So that he has them on any device.
void ViewMemoryList::TellReadComics()
{
    List<int> newlyRead = saveDataMgr->NewReadedTipsIdList();
    // callbackStartView is called once on each path, with nothing to tell, on success and on
    // failure, so an error does not keep the view from starting.
    if (newlyRead.IsEmpty())
        return callbackStartView();
    apiMgr->AddAddUserTipsPostParam({.tipsIdList = newlyRead});
    apiMgr->Exec(Bind(this, [this] {
                     // The list is emptied only after the server has taken it.
                     saveDataMgr->SetNewReadedTipsIdList({});
                     callbackStartView();
                 }),
                 Bind(this, [this](int) { callbackStartView(); }));   // it is tried again next time
}

void ViewMemoryList::onClickTabButton(int index)
{
    auto tab = static_cast<eMemoryTabType>(index);
    bool isCharacters = tab == eMemoryTabType::CHARACTER_STROY, isExtra = tab == eMemoryTabType::EXTRA_STORY;
    characterPlateController->SetActive(isCharacters);
    charaSortTabs->SetActive(isCharacters);
    extraPlateController->SetActive(isExtra);
    plateController->SetActive(!isCharacters && !isExtra);
    // Chapters and guilds share one controller, so it is filled anew at each change to one of
    // these tabs. The other controllers keep what they have.
    if (!isCharacters && !isExtra)
        plateController->Show(tab == eMemoryTabType::GUILD_STORY ? memories.guilds : memories.main,
                              Bind(this, &ViewMemoryList::callbackPlateAction));
}

void ViewMemoryList::onClickCharacterSortTab(int index)
{
    auto sort = static_cast<StoryDefine::CharacterStorySort>(index);
    bool isFiltered = sort != StoryDefine::CharacterStorySort::ALL;
    // The remembered character is used up only by a filtered list. With ALL it stays in TempData,
    // and 0 means that no group is looked for.
    int target = isFiltered ? std::exchange(TempData::Instance()->MemoryListTargetCharaId, 0) : 0;
    characterPlateController->Show(CharactersByName(memories.characters, sort),
                                   Bind(this, &ViewMemoryList::callbackPlateAction), target);
}

void ViewMemoryList::callbackPlateAction(MemoryItemData item)
{
    // Locked plates report taps too, and end here with the reason for the lock.
    if (!item.IsViewing)
        return viewMgr->OpenNoticeWindow(item.getLockNotificationText());
    int64_t id = item.ThumbnailIdList[0];
    if (item.ItemType == MemoryItemData::eItemType::COMIC) {
        if (auto comic = masterDataMgr->masterTips->GetTipsData(id))
            Dialogs::OpenComicViewing(*comic);
    } else if (item.ItemType == MemoryItemData::eItemType::MOVIE) {
        AskForMovie(static_cast<int>(id));
    } else {
        List<int> stillIds;
        // All the pictures of the item are passed on, not just the first, so that the player can
        // turn through them. The ids are narrowed one by one because the viewer takes int.
        for (int64_t stillId : item.ThumbnailIdList)
            stillIds.Add(static_cast<int>(stillId));
        StartRoutine(ShowStills(stillIds));
    }
}

void ViewMemoryList::AskForMovie(int movieId)
{
    // The queue serves only to measure here. It is cleared before, so that older entries do not
    // count, and after, so that nothing is left in it if the player declines; ShowMovie fills it
    // again.
    downloadMgr->ClearAddedDoanload();
    PartsMemoryMovie::MovieWatchingDownloadAdd(movieId);
    auto [withVoice, withoutVoice] = DownloadManager::GetDownloadVoiceOnOffSize(downloadMgr->AddedDownloadList);
    downloadMgr->ClearAddedDoanload();
    StoryUtility::OpenDownloadDialogBySize(Bind(this, [this, movieId](bool isVoiceDownload) {
                                               // Must be stored before the movie starts, as
                                               // PartsMemoryMovie mutes the voice by it.
                                               TempData::Instance()->StoryTemp.SetVoiceDownload(isVoiceDownload);
                                               StartRoutine(ShowMovie(movieId));
                                           }),
                                           nullptr, withVoice, withoutVoice);
}

Routine ViewMemoryList::ShowStills(List<int> stillIds)
{
    // Lives as long as the routine, through all its waits.
    TouchBlock untilShown;
    PartsMemoryStill::AddDownloads(stillIds);
    co_await Download();
    co_await Cover();
    // The exchange happens while the cover is opaque, so the player sees neither the list vanish
    // nor the picture load.
    ShowList(false);
    still->Show(stillIds);
    co_await Uncover();
}

Routine ViewMemoryList::ShowMovie(int movieId)
{
    TouchBlock untilShown;
    PartsMemoryMovie::MovieWatchingDownloadAdd(movieId);
    co_await Download();
    co_await Cover();
    ShowList(false);
    co_await Uncover();
    // Starts only once the cover is gone, or the fade would hide the movie's beginning.
    movie->Play(movieId, Bind(this, &ViewMemoryList::BackToList));
}

void ViewMemoryList::BackToList() { StartRoutine(ReturnToList()); }

Routine ViewMemoryList::ReturnToList()
{
    TouchBlock untilShown;
    co_await Cover();
    // This way back serves movies as well; then no picture is shown and the call does nothing.
    still->Release();
    ShowList(true);
    co_await Uncover();
}

// Also while another download is under way: this one follows it.
Routine ViewMemoryList::Download()
{
    // The flag is shared with the callback, which may come after this routine has been stopped and
    // its locals are gone.
    auto isThere = MakeShared<bool>(false);
    downloadMgr->ExecuteDownloadAssetBundle(Bind(this, [isThere] { *isThere = true; }));
    while (!*isThere)
        co_await NextFrame();
    co_await WaitNormalProcess();
}

static constexpr float COVER_SECONDS = 0.2f;

// Leaves the panel at full alpha, so each Cover has to be followed by an Uncover.
Routine ViewMemoryList::Cover() { return FadeUtil::Fade(0, 1, COVER_SECONDS, Bind(fadePanel, &UIPanel::SetAlpha)); }
Routine ViewMemoryList::Uncover() { return FadeUtil::Fade(1, 0, COVER_SECONDS, Bind(fadePanel, &UIPanel::SetAlpha)); }

void ViewMemoryList::ShowList(bool isShown)
{
    listPanel->SetActive(isShown);
    cinemaScope->SetActive(!isShown);
    headerInstance->SetActive(isShown);
    footerInstance->SetActive(isShown);
}

// StartView also gives this to the picture's back button, so the button and the key act alike.
void ViewMemoryList::OnBackKey()
{
    if (movie->IsPlaying())
        return;   // a tap ends it
    // From a picture the way leads to the list, and only from the list out of the view.
    if (still->IsShown())
        BackToList();
    else
        ViewBase::OnBackKey();
}

void ViewMemoryList::FinishView()
{
    // The view can be left while a picture is open, and its resources have to be given back then
    // too.
    still->Release();
    callbackFinishView();
}
