/*
 * Runs the editor for a player's or a clan's card on two settings of the same kind: currentSetting
 * takes the changes, baseSetting keeps the stored state. InitializeSetting fills both and the
 * widgets. Buttons, toggles and dialogs then change currentSetting and raise callbackSwitchAction,
 * and the next Update tells the owner, compares the two settings and switches the buttons and the
 * footer. Saving sends currentSetting to the server, and the owner's callbacks run when the answer
 * is in.
 */
#include "outgame/profilecard/PartsProfileCardEditWindow.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITexture.h"
#include "network/ApiManager.h"
#include "outgame/emblem/EmblemDialogs.h"
#include "outgame/emblem/PartsEmblemContent.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/profilecard/ClanProfileSetting.h"
#include "outgame/profilecard/ProfileCardDialogs.h"
#include "outgame/profilecard/ProfileCardRequests.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/setting/PartsToggleSetting.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsProfileCardEditWindow, IsClan, tabObject, tabLinkageObject, layoutTable, baseTexture, charaIconParent,
       Optional(emblemParent), raritySelect, stateChara, radioButtons, commentLabel, Optional(requireLabel), baseButton,
       charaButton, Optional(emblemButton), commentButton, Optional(requireButton), fullDisplayButton, revertButton,
       saveButton)

using eState = ProfileSetting::eState;

// One of fewer stars has no picture of his own.
static bool HasPicture(int unitId)
{
    // A unit that the player doesn't own isn't in the dictionary and counts as one without a
    // picture.
    const Shared<UnitParameter>* unit = UserData::Instance()->UnitParameterDictionary.TryGet(unitId);
    return unit && (*unit)->UniqueData->UnitRarity >= UnitDefine::SKIN_CHANGE_RARITY;
}

void PartsProfileCardEditWindow::Wake()
{
    // Both settings come from here, so their kind follows IsClan. The casts to ClanProfileSetting
    // in the clan's handlers and the comparison in Update rely on that.
    auto make = [this]() -> Shared<ProfileSetting> {
        return IsClan ? Shared<ProfileSetting>(MakeShared<ClanProfileSetting>()) : MakeShared<MyProfileSetting>();
    };
    currentSetting = make();
    baseSetting = make();
    unitIcon = ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, charaIconParent);
    unitIcon->SetScale(eUnitIconScale::BIG);
    // The icon just shows the choice; choosing goes through charaButton.
    unitIcon->ButtonObject()->SetCollider(false);
    BindButtons();
    // The emblem's and the requirement's widgets are optional fields, so each kind of window binds
    // just the ones it has.
    if (IsClan)
        BindRequirement();
    else
        BindEmblem();
    // The design dialog writes straight into currentSetting and has no callback to this window.
    // This action is how the window learns of the new design.
    currentSetting->SetSwitchLayoutAction(BASE, Bind(this, [this](int baseId) {
                                              ShowThumbnail(baseId);
                                              callbackSwitchAction = true;
                                          }));
    tabObject->SetTabButtonCallback(Bind(this, &PartsProfileCardEditWindow::onClickTab));
    tabObject->SetSelectedTab(0);
    // Called directly as well, so that the first page is showing from the start.
    onClickTab(0);
}

void PartsProfileCardEditWindow::BindButtons()
{
    // The dialog gets the shared setting itself and changes it when the player confirms.
    baseButton->onClick = {Bind(this, [this] {
        if (IsClan)
            Dialogs::OpenClanProfileBase(currentSetting);
        else
            Dialogs::OpenMyProfileBase(currentSetting);
    })};
    charaButton->onClick = {Bind(this, [this] {
        Dialogs::OpenPartyEditSelectChara(currentSetting->GetLayoutStatus(CHARA),
                                          Bind(this, &PartsProfileCardEditWindow::OnCharacterChosen), nullptr, nullptr);
    })};
    commentButton->onClick = {Bind(this, [this] {
        Dialogs::OpenEditComment(currentSetting->Comment(), Bind(this, &PartsProfileCardEditWindow::ShowComment),
                                 IsClan);
    })};
    fullDisplayButton->onClick = {Bind(this, [this] { fullDisplayAction(); })};
    // Nothing is undone here: after the confirmation the owner gets true and has to put the stored
    // setting back.
    revertButton->onClick = {Bind(this, [this] {
        DialogManager::Instance()->OpenConfirm(DialogConfirm::eType::PROFILE_MAKER_REVERT_CONFIRM,
                                               Bind(this, [this] { revertAction(true); }));
    })};
    saveButton->onClick = {Bind(this, &PartsProfileCardEditWindow::Save)};
}

void PartsProfileCardEditWindow::BindEmblem()
{
    emblemContent = ResourceManager::Instance()->InstantiateAndGetComponent<PartsEmblemContent>(
        eResourceId::SCROLL_ITEM_PARTS_EMBLEM_CONTENT, emblemParent);
    emblemContent->SetCollider(false);
    emblemButton->onClick = {Bind(this, [this] {
        // The list is read at the time of the click, since InitializeSetting fills it after the
        // button is bound.
        Dialogs::OpenSelectEmblem(releaseEmblemIdList, currentSetting->GetLayoutStatus(EMBLEM),
                                  Bind(this, &PartsProfileCardEditWindow::setEmblem));
    })};
}

void PartsProfileCardEditWindow::BindRequirement()
{
    requireButton->onClick = {Bind(this, [this] {
        Dialogs::OpenEditApplicationRequire(currentSetting.As<ClanProfileSetting>()->ApplicationRequire(),
                                            Bind(this, &PartsProfileCardEditWindow::ShowRequirement));
    })};
}

void PartsProfileCardEditWindow::onClickTab(int tab)
{
    for (int i = 0; i < tabLinkageObject.Count(); i++)
        tabLinkageObject[i]->SetActive(i == tab);
    if (tab == 0)
        layoutTable->Reposition();
}

void PartsProfileCardEditWindow::InitializeSetting(const ProfileSetting& setting, Action<> callbackChange)
{
    currentSetting->SetAllParam(setting);
    // Drawn directly and not left to the BASE action, so the picture is right even when the design
    // is the same as before.
    ShowThumbnail(setting.GetLayoutStatus(BASE));
    int unitId = setting.GetLayoutStatus(CHARA);
    ShowCharacter(unitId);
    // A stored still state counts only if the unit has a picture; otherwise the toggle starts at
    // the moving figure.
    bool isStill = HasPicture(unitId) && setting.GetLayoutStatus(SKIN) != int(eState::CHARA);
    // The toggle counts from 0: choice 0 is the moving figure and 1 the still, which is why
    // isStill can serve as the first choice.
    stateChara->InitParam(isStill, Bind(this, [this](int choice) {
                              currentSetting->SetLayoutStatus(SKIN, int(choice == 0 ? eState::CHARA : eState::STILL));
                              callbackSwitchAction = true;
                          }));
    // The setting has to be of the window's own kind; for a clan window the cast throws on any
    // other.
    if (IsClan)
        ShowRequirement(dynamic_cast<const ClanProfileSetting&>(setting).ApplicationRequire());
    else
        setEmblem(setting.GetLayoutStatus(EMBLEM));
    // Choice 0 means shown, hence the negation: a shown fact gives false, so 0, and choosing 0
    // again stores true.
    for (int i = 0; i < radioButtons.Count(); i++)
        radioButtons[i]->InitParam(!setting.GetDisplayStatus(eDisplay(i)), Bind(this, [this, i](int choice) {
            currentSetting->SetDisplayStatus(eDisplay(i), choice == 0);
            callbackSwitchAction = true;
        }));
    switchDisplayStatus = std::move(callbackChange);
    // This raises callbackSwitchAction, so the next Update calls switchDisplayStatus once even
    // though the player has changed nothing. The callback therefore has to be set by then.
    ShowComment(setting.Comment());
    // Taken over from the first setting that brings a list; later ones don't replace it.
    if (auto own = dynamic_cast<const MyProfileSetting*>(&setting); own && releaseEmblemIdList.IsEmpty())
        releaseEmblemIdList = own->releaseEmblemList;
    revertButton->SetEnabled(false);
    saveButton->SetEnabled(false);
    // Comes last and copies currentSetting, not the argument, so that whatever the calls above
    // stored counts as the starting state. The next comparison then finds no difference.
    baseSetting->SetAllParam(*currentSetting);
}

void PartsProfileCardEditWindow::ShowThumbnail(int baseId)
{
    baseTexture->SetMainTexture(ResourceManager::Instance()->LoadResourceImmediately<Texture>(
        IsClan ? eResourceId::CLAN_PROFILE_CARD_THUMB : eResourceId::MY_PROFILE_CARD_THUMB, baseId));
}

void PartsProfileCardEditWindow::ShowCharacter(int unitId)
{
    unitIcon->SetUnitIconForUserUnit(unitId);
    unitIcon->SetTopLeftSprite(eUnitIconTopLeftSprite::NONE);
    unitIcon->SetVisibleStarIcon(false);
    // The choice between figure and still disappears for a unit without a picture, and the table
    // is laid out again to match.
    raritySelect->SetActive(HasPicture(unitId));
    layoutTable->Reposition();
}

void PartsProfileCardEditWindow::OnCharacterChosen(int unitId)
{
    currentSetting->SetLayoutStatus(CHARA, unitId);
    ShowCharacter(unitId);
    // Without a picture a still choice can't stay, so both the toggle and the setting go back to
    // the figure. Choosing a unit with a picture later doesn't bring the still back.
    if (!HasPicture(unitId)) {
        stateChara->SelectToggle(0);
        currentSetting->SetLayoutStatus(SKIN, int(eState::CHARA));
    }
    callbackSwitchAction = true;
}

void PartsProfileCardEditWindow::setEmblem(int emblemId)
{
    // Serves both the filling of the window and the choice in the dialog, so icon and setting
    // change together.
    emblemContent->Initialize(emblemId, {}, nullptr);
    currentSetting->SetLayoutStatus(EMBLEM, emblemId);
    callbackSwitchAction = true;
}

void PartsProfileCardEditWindow::ShowComment(const std::string& comment)
{
    currentSetting->SetComment(comment);
    commentLabel->SetText(comment);
    callbackSwitchAction = true;
}

void PartsProfileCardEditWindow::ShowRequirement(const std::string& text)
{
    currentSetting.As<ClanProfileSetting>()->SetApplicationRequire(text);
    requireLabel->SetText(text);
    callbackSwitchAction = true;
}

// The button doubles as the record of unsaved changes. It is updated in Update, so a change made
// in this frame shows here only after that has run.
bool PartsProfileCardEditWindow::IsRevertButtonEnabled() const { return revertButton->IsEnabled(); }

void PartsProfileCardEditWindow::Update()
{
    // The flag is cleared before the work: several changes in one frame cost one pass, and one
    // made by the callback below is kept for the next frame.
    if (!std::exchange(callbackSwitchAction, false))
        return;
    switchDisplayStatus();
    // wasChanged has to be read before the button is switched below, as the button is where the
    // earlier state is kept.
    bool isChanged = baseSetting->CheckDiff(*currentSetting), wasChanged = IsRevertButtonEnabled();
    revertButton->SetEnabled(isChanged);
    saveButton->SetEnabled(isChanged);
    auto footer = FooterController::Instance();
    // The footer fades out at the first change and not again at the next. Going from design 3 to 5
    // hides it; going back to 3 leaves no difference, so it returns without a revert.
    if (isChanged && !wasChanged)
        footer->ForceFadeout(0.1f);
    else if (!isChanged)
        footer->RestoreFadein();
}

void PartsProfileCardEditWindow::Save()
{
    auto api = ApiManager::Instance();
    // The cast picks the request: a ClanProfileSetting goes out as the clan's, anything else as
    // the player's own.
    if (auto clan = currentSetting.As<ClanProfileSetting>())
        api->AddProfileMakerSetClanProfilePostParam({MakeShared<ClanProfileCardSetting>(clan->CreatePostParam())});
    else
        api->AddProfileMakerSetMyProfilePostParam(
            {MakeShared<MyProfileCardSetting>(currentSetting.As<MyProfileSetting>()->CreatePostParam())});
    api->Exec(Bind(this, &PartsProfileCardEditWindow::OnSaved));
}

void PartsProfileCardEditWindow::OnSaved()
{
    // saveAction goes first, while currentSetting still holds what was sent; a revert callback
    // that refills this window would overwrite it. The false keeps the revert silent, since the
    // message below already reports the saving.
    saveAction(*currentSetting);
    revertAction(false);
    DialogManager::Instance()->OpenSubmit(
        ConstText::Format(eTextId::FINISH_MESSAGE_BASE, ConstText::Name(eTextId::SAVE)),
        ConstText::Name(eTextId::EDIT_COMMENT_RESULT));
}

void PartsProfileCardEditWindow::OnDisable()
{
    // Update faded the footer out for the unsaved changes and won't run while the window is
    // disabled, so it is brought back here. The footer may be gone already, hence the check.
    if (auto footer = FooterController::Instance(); footer && IsRevertButtonEnabled())
        footer->RestoreFadein();
}
