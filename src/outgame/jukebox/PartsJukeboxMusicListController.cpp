/*
 * Gathers the songs for one of two lists, sorts them, and fills a plate for each one shown. Init
 * must come before SetSort: it only collects the songs, while SetSort orders them and creates the
 * plates, which callbackContentSetData fills by index. A plate's button opens the confirm dialog,
 * and a yes travels through onFinish with the song's id to whoever called Init. The mark, the
 * price style and the button's state are worked out when a plate is filled, so a change shows
 * after the next filling.
 */
#include "outgame/jukebox/PartsJukeboxMusicListController.h"

#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/jukebox/MasterMusicList.h"
#include "engine/ui/UITexture.h"
#include "outgame/jukebox/JukeboxDialogs.h"
#include "outgame/shop/ShopDialogs.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/JukeboxUtil.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <strings.h>

FIELDS(PartsJukeboxMusicListPlate, thumbTexture, titleLabel, settingLabel, buttonLabel, priceLabel, limitLabel, newIcon,
       settingNode, priceNode, limitNode, disabledOverlay, infoButton, footerButton)

using namespace JukeboxDefine;

void PartsJukeboxMusicListController::Init(int tab, eJukeboxListType type, Action<int> onFinish)
{
    tabIndex = tab;
    listType = type;
    onFinishCallback = std::move(onFinish);
    songs.Clear();
    if (type == eJukeboxListType::PURCHASE) {
        for (auto music : JukeboxUtil::GetPurchasableMusicList(true))
            songs.Add({music});
        return;
    }
    // An owned id without a record in the master list is passed over, so fewer songs may be listed
    // than he owns.
    for (const auto& [musicId, bought] : UserData::Instance()->JukeboxPurchasedDic)
        if (auto music = MasterDataManager::Instance()->masterMusicList->Get(musicId))
            songs.Add({music, bought->PurchasedTime});
}

// Below zero when a comes first in ascending order. A tie is settled by sort for NAME and by
// music_id otherwise.
int PartsJukeboxMusicListController::Compare(const Song& a, const Song& b, eJukeboxSortFilterType filter)
{
    // Compares instead of subtracting, so that 64-bit times can't overflow an int: 5 and 3 give 1,
    // 3 and 5 give -1.
    auto order = [](auto first, auto second) { return (first > second) - (first < second); };
    int difference = 0;
    if (filter == eJukeboxSortFilterType::NAME) {
        difference = strcasecmp(a.music->kana.c_str(), b.music->kana.c_str());
        return difference != 0 ? difference : order(a.music->sort, b.music->sort);
    }
    difference = filter == eJukeboxSortFilterType::RELEASE
                     ? order(TimeUtil::ToUnixTime(a.music->shop_start), TimeUtil::ToUnixTime(b.music->shop_start))
                     : order(a.purchasedTime, b.purchasedTime);
    return difference != 0 ? difference : order(a.music->music_id, b.music->music_id);
}

void PartsJukeboxMusicListController::SetSort(eJukeboxSortFilterType filter, UnitSort::eSortOrderType order)
{
    // Descending swaps the two songs, so ties turn round as well: of two released together, ids 3
    // and 5 stand as 3, 5 ascending and 5, 3 descending. Equal songs give false both ways, as a
    // sort requires.
    songs.Sort([&](const Song& a, const Song& b) {
        return order == UnitSort::eSortOrderType::ASC ? Compare(a, b, filter) < 0 : Compare(b, a, filter) < 0;
    });
    // The plates look up their songs by index, so they are created only after the sort.
    Create(eResourceId::SCROLL_ITEM_PARTS_JUKEBOX_MUSIC_LIST_PLATES, songs.Count(), true);
    ForceItemUpdate();
}

void PartsJukeboxMusicListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsJukeboxMusicListPlate>(contents, dataIndex, songs.Count(), [this](auto& plate, int index) {
        plate.Init(songs[index].music, tabIndex, listType, onFinishCallback);
    });
}

void PartsJukeboxMusicListPlate::Init(Ref<const Master::MusicList> song, int tab, eJukeboxListType listType,
                                      Action<int> onFinish)
{
    music = song;
    isPurchase = listType == eJukeboxListType::PURCHASE;
    auto save = SaveDataManager::Instance();
    // Each list has its own record of the songs seen, so one seen in the shop can still be new
    // among those to choose from.
    List<int> seen =
        isPurchase ? save->JukeboxNewReadedMusicIdListForPurchase() : save->JukeboxNewReadedMusicIdListForChange();
    newIcon->SetActive(!seen.Contains(music->music_id));
    thumbTexture->SetMainTexture(ResourceManager::LoadThumbJukeboxImmediately(music->music_id));

    Shared<MusicIdData> choice = UserData::Instance()->JukeboxDataDic.Get(TABS[tab].key, nullptr);
    // A place without an entry has no chosen song, so null is tested first.
    bool isChosen = choice && choice->musicId == music->music_id;
    ShowTexts(isChosen);
    infoButton->onClick = {Bind(this, [this, tab] {
        Dialogs::OpenDialogJukeboxConfirm(music->music_id, tab, IsAuditionable(), eJukeboxDialogType::DETAIL, nullptr);
    })};
    BindButton(tab, isChosen, std::move(onFinish));
}

void PartsJukeboxMusicListPlate::ShowTexts(bool isChosen)
{
    titleLabel->SetText(music->list_name);
    titleLabel->SetFontSize(static_cast<int>(music->font_size));
    settingNode->SetActive(isChosen);
    buttonLabel->SetText(isPurchase ? eTextId::BUY : eTextId::CHANGE_EXEC);
    priceNode->SetActive(isPurchase);
    if (isPurchase)
        ShowPrice(music->cost_item_num);
    // A limit is shown only while buying, and only for a sale that has an end; an empty shop_end
    // is never parsed.
    limitNode->SetActive(isPurchase && !music->shop_end.empty());
    if (!music->shop_end.empty())
        limitLabel->SetText(eTextId::JUKEBOX_UNTIL,
                            DateTimeUtils::ToStringFormatDateTime(DateTime(TimeUtil::ToUnixTime(music->shop_end)), true));
}

void PartsJukeboxMusicListPlate::ShowPrice(int price)
{
    std::string text = ToStringCurrency(price);
    if (UserData::Instance()->RoomCoin() < price)
        priceLabel->SetText(eTextId::ROOM_ALERT_GRADATION, text);
    else
        priceLabel->SetText(text);
}

// Owned songs can always be heard. In the shop a song of a story needs that story's id in
// ViewingStoryIdList, and BindButton holds back the purchase by the same rule.
bool PartsJukeboxMusicListPlate::IsAuditionable() const
{
    return !isPurchase || !music->IsOfStory() || UserData::Instance()->ViewingStoryIdList.Contains(music->story_id);
}

// What he can't do now he is told at a tap.
void PartsJukeboxMusicListPlate::BindButton(int tab, bool isChosen, Action<int> onFinish)
{
    // Coins equal to the price suffice: with 500 coins a song for 500 can be bought, one for 501
    // can't. For a CHANGE the price plays no part.
    bool isTooDear = isPurchase && UserData::Instance()->RoomCoin() < music->cost_item_num;
    disabledOverlay->SetActive(isChosen);
    footerButton->SetEnabled(!isChosen && IsAuditionable() && !isTooDear);
    footerButton->onClick = {Bind(this, [this, tab, onFinish = std::move(onFinish)] {
        // The dialog gets true without asking again, since this handler belongs to the enabled
        // button, and that needs IsAuditionable.
        Dialogs::OpenDialogJukeboxConfirm(music->music_id, tab, true,
                                          isPurchase ? eJukeboxDialogType::PURCHASE : eJukeboxDialogType::CHANGE,
                                          Bind(this, [this, onFinish] { onFinish(music->music_id); }));
    })};
    footerButton->onDisabledClick = {Bind(this, [this, isChosen] {
        // Goes through the reasons that disable the button; when the song is neither chosen nor
        // held back by its story, the price is the one left.
        if (isChosen)
            ViewManager::Instance()->OpenNoticeWindow(eTextId::JUKEBOX_SETTING_UP);
        else if (!IsAuditionable())
            Dialogs::OpenStoryUnlockConditionSmall(music->story_id);
        else
            Dialogs::OpenShopShortage(eCurrencyId::RoomCoin, music->cost_item_num, nullptr);
    })};
}
