/*
 * Lets the player pick a design for a profile card from a scrolling list of small pictures. Open
 * gathers the designs from the master data into one shared parameter, which the dialog hands on to
 * its scroll controller. The plates are filled from that parameter, and a tap changes its
 * SelectId, the marks on the plates and the large pictures loaded ahead. The profile setting
 * itself is written when the player confirms, so cancelling leaves it as it was.
 */
#include "outgame/profilecard/PartsDialogSelectBase.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterProfileCardDesign.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/profilecard/ProfileCardDialogs.h"
#include "outgame/profilecard/ProfileSetting.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsProfileCardSelectBasePlate, baseTexture, nameLabel, selectMark, button)
FIELDS_ON(CustomUIScrollContentController, PartsProfileCardBaseScrollController, picturesAhead)
FIELDS(PartsDialogSelectBase, scrollController)

ParamDialogSelectBase::ParamDialogSelectBase(const Pictures& pictures)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_PROFILE_CARD_SELECT_BASE), Large(pictures)
{
}

static void Open(const Shared<ProfileSetting>& setting, const ParamDialogSelectBase::Pictures& pictures)
{
    auto param = MakeShared<ParamDialogSelectBase>(pictures);
    // Starting with the design in use marks its plate, and confirming without a tap writes the
    // same id back.
    param->SelectId = setting->GetLayoutStatus(ProfileSetting::eLayout::BASE);
    // The designs share one thumb resource; the design's id picks the picture in it when a plate
    // is filled.
    for (auto design : MasterDataManager::Instance()->masterProfileCardDesign->dictionary())
        param->ContentList.Add({design->id, design->name, design->disp_order, pictures.thumb});
    // A plate finds its content by index in this list, so the order here is the order on the
    // screen and has to be settled before the dialog opens.
    param->ContentList.Sort([](const auto& a, const auto& b) { return a.DispOrder < b.DispOrder; });
    param->SetTitle(eTextId::SELECT_BASE_DESIGN);
    // The action is handed to param itself, so it takes param as a plain pointer; a Shared one
    // would make param own itself. The setting is captured as a Shared and so stays alive until
    // the player decides.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::DECISION,
                             Bind(param.Get(), [param = param.Get(), setting] {
                                 setting->SetLayoutStatus(ProfileSetting::eLayout::BASE, param->SelectId);
                             }));
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::PROFILE_CARD_SELECT_BASE, param);
}

void Dialogs::OpenMyProfileBase(Shared<ProfileSetting> setting)
{
    using enum eResourceId;
    // The order is that of Pictures: small picture, background, frame.
    Open(setting, {MY_PROFILE_CARD_THUMB, MY_PROFILE_CARD_BG, MY_PROFILE_CARD_FRAME});
}

void Dialogs::OpenClanProfileBase(Shared<ProfileSetting> setting)
{
    using enum eResourceId;
    Open(setting, {CLAN_PROFILE_CARD_THUMB, CLAN_PROFILE_CARD_BG, CLAN_PROFILE_CARD_FRAME});
}

void PartsDialogSelectBase::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // A parameter of another type gives null here, and the list is then not created.
    if (auto designs = param.As<ParamDialogSelectBase>())
        scrollController->Create(designs);
}

void PartsDialogSelectBase::SetDepth(int depth) { scrollController->SetSortOrder(depth + 1); }

void PartsProfileCardBaseScrollController::Create(Shared<ParamDialogSelectBase> param)
{
    // Has to be set before the rows are created, because filling a plate reads currentParam.
    currentParam = param;
    CustomUIScrollContentController::Create(eResourceId::PARTS_DIALOG_SELECT_BASE_SCROLL_ROW,
                                            param->ContentList.Count(), true);
}

void PartsProfileCardBaseScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsProfileCardSelectBasePlate>(
        contents, dataIndex, currentParam->ContentList.Count(), [this](auto& plate, int index) {
            const ParamDialogSelectBase::Content& content = currentParam->ContentList[index];
            // The mark is worked out from SelectId at each filling, so a plate filled after a tap
            // shows the new choice too.
            plate.Initialize(content.ID == currentParam->SelectId, content,
                             Bind(this, &PartsProfileCardBaseScrollController::onClickPlate));
        });
}

// Its large pictures are drawn here already, too small to be seen. Then the card can show them at once.
void PartsProfileCardBaseScrollController::onClickPlate(int id)
{
    // SelectId changes first, then one pass over the existing plates moves the mark. Going from
    // design 3 to 5, plate 3 compares unequal and loses it, plate 5 gets it.
    currentParam->SelectId = id;
    for (const auto& [line, plates] : curUIScrollContent->ContentDic())
        for (const Ref<CustomUIScrollContentObject>& content : plates) {
            // A cast to a reference throws when the type doesn't fit, so the rows may hold no
            // other kind of content.
            auto& plate = dynamic_cast<PartsProfileCardSelectBasePlate&>(*content);
            plate.Select(plate.CurrentId() == id);
        }
    auto resources = ResourceManager::Instance();
    // The list needs two entries in this order: the background, then the frame.
    picturesAhead[0]->SetMainTexture(resources->LoadResourceImmediately<Texture>(currentParam->Large.background, id));
    picturesAhead[1]->SetMainTexture(resources->LoadResourceImmediately<Texture>(currentParam->Large.frame, id));
}

void PartsProfileCardSelectBasePlate::Initialize(bool selected, const ParamDialogSelectBase::Content& content,
                                                 Action<int> callback)
{
    currentId = content.ID;
    nameLabel->SetText(content.Name);
    baseTexture->SetMainTexture(
        ResourceManager::Instance()->LoadResourceImmediately<Texture>(content.ResourceId, content.ID));
    // Assigning replaces the earlier action, so a plate that is filled again doesn't report a tap
    // twice. A tap on the marked plate is ignored, which spares loading the same large pictures
    // again.
    button->onClick = {Bind(this, [this, callback] {
        if (!IsSelected())
            callback(currentId);
    })};
    Select(selected);
}

void PartsProfileCardSelectBasePlate::Select(bool active) { selectMark->SetActive(active); }
// The mark's own active flag is the state; there is no second flag that could disagree with it.
bool PartsProfileCardSelectBasePlate::IsSelected() const { return selectMark->IsActiveSelf(); }
