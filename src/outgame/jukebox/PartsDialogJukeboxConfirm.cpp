/*
 * Builds the dialog of a song and runs it while it is open. OpenDialogJukeboxConfirm packs the
 * song, the place and the type into a parameter, from which InitializeParam fills the texts and
 * makes the audition. From then on Update moves the audition forward and shows its state, until
 * FinishHide brings the background music back. The song's description goes to a scroll list with a
 * plate for each line.
 */
#include "outgame/jukebox/PartsDialogJukeboxConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/jukebox/MasterMusicContent.h"
#include "data/master/jukebox/MasterMusicList.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/jukebox/JukeboxDefine.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

#include <sstream>

FIELDS(PartsJukeboxDetailTextPlate, detailText)
FIELDS(PartsDialogJukeboxConfirm, thumbTexture, musicTitleLabel, mainLabel, priceLabel, userGoldLabel, mainLabelNode,
       footerNode, musicButton, playingCircleButtonSprite, playingIconSprite, mainIconSprite, listBgSprite,
       partsJukeboxDetailTextController)

ParamDialogJukeboxConfirm::ParamDialogJukeboxConfirm(int musicId, int tabIndex, bool isAuditionable,
                                                     eJukeboxDialogType type)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_JUKEBOX_CONFIRM), MusicId(musicId), TabIndex(tabIndex),
      IsAuditionable(isAuditionable), Type(type)
{
}

// A DETAIL gets a single button and the middle size, and its onConfirmed is dropped. The other two
// types share the big size and run onConfirmed from their second button; here they differ only in
// words.
void Dialogs::OpenDialogJukeboxConfirm(int musicId, int tabIndex, bool isAuditionable, eJukeboxDialogType type,
                                       Action<> onConfirmed)
{
    auto param = MakeShared<ParamDialogJukeboxConfirm>(musicId, tabIndex, isAuditionable, type);
    auto dialogs = DialogManager::Instance();
    if (type == eJukeboxDialogType::DETAIL) {
        param->SetTitle(eTextId::DIALOG_JUKEBOX_DETAIL_TITLE);
        param->SetOneButtonParam(eTextId::CLOSE, false);
        dialogs->OpenMiddleCommon(eDialogId::JUKEBOX_MUSIC_CONFIRM_MIDDLE, param);
        return;
    }
    bool isPurchase = type == eJukeboxDialogType::PURCHASE;
    param->SetTitle(isPurchase ? eTextId::VIEW_JUKEBOX_BUY_TITLE : eTextId::DIALOG_JUKEBOX_CONFIRM_TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, isPurchase ? eTextId::BUY : eTextId::OK, std::move(onConfirmed));
    dialogs->OpenBigCommon(eDialogId::JUKEBOX_MUSIC_CONFIRM_BIG, param);
}

void PartsDialogJukeboxConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogJukeboxConfirm>();
    auto music = masterDataMgr->masterMusicContent->Get(param->MusicId);
    audition.emplace(*music);
    thumbTexture->SetMainTexture(ResourceManager::LoadThumbJukeboxImmediately(param->MusicId));
    ShowTexts(*param, *music);

    musicButton->SetEnabled(param->IsAuditionable);
    musicButton->onClick = {Bind(this, [this] { audition->Toggle(); })};
    // A song that can't be listened to still answers a tap, with a notice instead of sound.
    musicButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::JUKEBOX_DISABLE_MUSIC_BUTTON_TEXT); })};
    ShowAudition();
}

void PartsDialogJukeboxConfirm::ShowTexts(const ParamDialogJukeboxConfirm& param, const Master::MusicContent& music)
{
    constexpr int LIST_HEIGHT = 136, MORE_LINES = 60;
    bool isChange = param.Type == eJukeboxDialogType::CHANGE, isPurchase = param.Type == eJukeboxDialogType::PURCHASE;
    musicTitleLabel->SetText(TextUtil::ReplaceNewLine(music.name));
    mainLabelNode->SetActive(isChange || isPurchase);
    footerNode->SetActive(isPurchase);
    // Only a CHANGE looks into TABS, so only then must TabIndex be from 0 to 3.
    if (isChange)
        mainLabel->SetText(eTextId::DIALOG_JUKEBOX_CONFIRM_MESSAGE, ConstText::Name(JukeboxDefine::TABS[param.TabIndex].name));
    if (isPurchase)
        ShowPrice(masterDataMgr->masterMusicList->Get(param.MusicId)->cost_item_num);

    // A CHANGE gives the description more room: 136 + 60 = 196 for the background and the same 60
    // for the scroll view, so that the two keep together.
    int more = isChange ? MORE_LINES : 0;
    listBgSprite->SetHeight(LIST_HEIGHT + more);
    partsJukeboxDetailTextController->SetScrollViewSizeOffset(more);
    partsJukeboxDetailTextController->Initialize(TextUtil::ReplaceNewLine(music.detail));
}

void PartsDialogJukeboxConfirm::ShowPrice(int price)
{
    int coins = UserData::Instance()->RoomCoin();
    std::string text = ToStringCurrency(price);
    mainLabel->SetText(eTextId::JUKEBOX_BUY_MAIN_TEXT, text);
    // Coins equal to the price are enough: 300 against 300 keeps the ordinary style, 299 takes the
    // alert one.
    priceLabel->SetText(coins < price ? eTextId::ROOM_ALERT_GRADATION : eTextId::CAMPAIGN_GRA_ORANGE, text);
    userGoldLabel->SetText(ToStringCurrency(coins));
}

// The audition moves on by the time of each frame and the sprites are set from it right after, so
// the button's handler needs only to toggle.
void PartsDialogJukeboxConfirm::Update()
{
    audition->Advance(World::Current().DeltaTime());
    ShowAudition();
}

// Playing shows the circle and the playing icon; a pause keeps the circle but brings back the main
// icon; otherwise the circle is hidden too.
void PartsDialogJukeboxConfirm::ShowAudition()
{
    bool isPlaying = audition->IsPlaying();
    playingCircleButtonSprite->SetActive(isPlaying || audition->IsPaused());
    playingCircleButtonSprite->SetFillAmount(audition->PartLeft());
    playingIconSprite->SetActive(isPlaying);
    mainIconSprite->SetActive(!isPlaying);
}

// Completes what StartHide began: the song is silenced there, and only here does the background
// music resume.
void PartsDialogJukeboxConfirm::FinishHide()
{
    audition->ResumeBgm();
    viewMgr->ClearIgnoreRemoveCueSheet();
}

void PartsJukeboxDetailTextController::Initialize(const std::string& text)
{
    textList.Clear();
    std::istringstream lines(text);
    // Blank lines inside the text stay as empty plates, while a newline at the end adds none: one,
    // blank, two gives three plates, and an empty text gives none.
    for (std::string line; std::getline(lines, line);)
        textList.Add(line);
    // Comes after the lines are gathered, since their count is taken here and
    // callbackContentSetData reads textList.
    Create(eResourceId::SCROLL_ITEM_JUKEBOX_DETAIL_TEXT_PLATE, textList.Count(), true);
    ForceItemUpdate();
}

void PartsJukeboxDetailTextController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsJukeboxDetailTextPlate>(contents, dataIndex, textList.Count(),
                                              [this](auto& plate, int index) { plate.Initialize(textList[index]); });
}

void PartsJukeboxDetailTextPlate::Initialize(const std::string& line) { detailText->SetText(line); }
