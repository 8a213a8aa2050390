/*
 * Lets a host set the level limit, comment, scope and search code of his lobby. Each opener wraps
 * a copy of a LobbySetting in a param; the dialog writes the player's input into that copy, and
 * only the recruit button passes it on as the host setting. Before the lobby exists the choice
 * starts from a setting open to everybody, and in an open lobby from the current one, which is
 * restored if the server refuses the new one. While dialogParam is null, the scope and code
 * handlers do nothing, which lets InitializeParam fill the widgets without changing the setting.
 */
#include "modes/coop/lobby/PartsDialogLobbyConfig.h"

#include "core/text/TextId.h"
#include "data/ClanRecords.h"
#include "engine/input/BoxCollider.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/input/UIToggle.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogLobbyConfig, levelLabel, levelButton, commentInput, searchCodeInput, allToggle, clanToggle,
       keywordToggle, notCollectToggle, clanChoice)

ParamDialogLobbyConfig::ParamDialogLobbyConfig(const LobbySetting& setting)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COOP_CONFIG), Setting(setting)
{
}

static void SetHostSetting(const LobbySetting& setting)
{
    CoopUtility::UpdateHostLobbySetting(setting.limitLv, setting.comment, setting.searchCode, setting.scope);
}

static void OpenLobbyConfig(const Shared<ParamDialogLobbyConfig>& param, Action<> onCancel, Action<> onRecruit)
{
    param->SetTitle(eTextId::LOBBY_SETTING_TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(onCancel), eTextId::RECRUIT, std::move(onRecruit));
    // OnSearchCode disables the right button only for a search code of the wrong length, so this
    // notice can speak of the keyword alone.
    param->right.disabledCallback = [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::KEYWORD_LIMIT_ALERT); };
    DialogManager::Instance()->OpenBigCommon(eDialogId::COOP_LOBBY_CONFIGURATION, param);
}

void Dialogs::OpenDialogLobbyConfigOnCreate(Action<> callback)
{
    LobbySetting forEverybody;
    forEverybody.scope = eCoopLobbyScope::ALL;
    // The open setting is stored before the dialog appears, so after a cancel the host setting is
    // this one and not one left from an earlier lobby.
    SetHostSetting(forEverybody);
    auto param = MakeShared<ParamDialogLobbyConfig>(forEverybody);
    // The callback is kept by the param itself, so it captures a plain pointer; a Shared would
    // make the param hold itself alive.
    OpenLobbyConfig(param, nullptr, Bind(param.Get(), [param = param.Get(), callback] {
                        SetHostSetting(param->Setting);
                        callback();
                    }));
}

// What the server doesn't take is as before.
void Dialogs::OpenDialogLobbyConfigOnLobby(Action<> onCloseCallback)
{
    // A copy, because the stored setting is overwritten before the server answers and this one
    // must still be there for a refusal.
    LobbySetting before = *CoopTempData::Instance()->HostLobbySetting;
    auto param = MakeShared<ParamDialogLobbyConfig>(before);
    auto dialogs = DialogManager::Instance();
    Action<int> onRefused = Bind(dialogs, [before, onCloseCallback](int) {
        SetHostSetting(before);
        onCloseCallback();   // the screen shows the refused code
    });
    OpenLobbyConfig(param, onCloseCallback, Bind(param.Get(), [param = param.Get(), dialogs, onRefused, onCloseCallback] {
                        // The update waits for running requests to end, since one begun during
                        // another would not hear of its refusal and the old setting would not
                        // return.
                        CoopUtility::WaitForApiTaskEnd(
                            Bind(dialogs, [setting = param->Setting, onRefused, onCloseCallback] {
                                SetHostSetting(setting);
                                CoopUtility::SendUpdateLobbyInfo(onRefused);
                                // Doesn't wait for the answer, so after a refusal the close
                                // callback runs a second time. It has to bear being called twice.
                                onCloseCallback();
                            }));
                    }));
}

void PartsDialogLobbyConfig::InitOnAwake()
{
    levelButton->onClick = {Bind(this, &PartsDialogLobbyConfig::onClickLevelSetting)};
    commentInput->SetCharacterLimit(CoopDefine::COMMENT_LIMIT);
    // The comment is taken over on submit, after formatting, so the setting holds the formatted
    // text.
    commentInput->onSubmit.Add(Bind(this, [this] {
        DialogUtil::FormatInputText(*commentInput);
        dialogParam->Setting.comment = commentInput->Value();
    }));
    searchCodeInput->onChange.Add(Bind(this, &PartsDialogLobbyConfig::OnSearchCode));
    // Touching the code field is itself a choice of the keyword scope; the toggle's change handler
    // then stores it.
    searchCodeInput->SetOnSelectCallback(Bind(this, [this](bool isSelected) {
        if (isSelected)
            keywordToggle->SetValue(true);
    }));
    for (Ref<UIToggle> toggle : {allToggle, clanToggle, keywordToggle, notCollectToggle})
        toggle->onChange.Add(Bind(this, &PartsDialogLobbyConfig::OnScope));
}

void PartsDialogLobbyConfig::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    dialogParam = nullptr;   // what changes now is no choice of his
    auto given = param.As<ParamDialogLobbyConfig>();
    if (!given)
        return;
    const LobbySetting setting = given->Setting;
    // A clan record with id 0 counts as having no clan.
    bool hasClan = UserData::Instance()->UserClan && UserData::Instance()->UserClan->ClanId != 0;
    clanToggle->GetComponent<BoxCollider>()->SetEnabled(hasClan);
    clanChoice->SetAlpha(hasClan ? 1 : 0.4f);
    allToggle->SetValue(setting.scope == eCoopLobbyScope::ALL);
    clanToggle->SetValue(setting.scope == eCoopLobbyScope::CLAN);
    keywordToggle->SetValue(setting.scope == eCoopLobbyScope::PRIVATE);
    // NONE has no toggle of its own and is shown as not collecting.
    notCollectToggle->SetValue(setting.scope == eCoopLobbyScope::NOT_COLLECT || setting.scope == eCoopLobbyScope::NONE);
    commentInput->SetValue(setting.comment);
    searchCodeInput->SetValue(setting.searchCode);
    dialogParam = given;
    ShowLevel();
    // Brings setting and button in line with the widgets: NONE becomes NOT_COLLECT here, and a
    // code left over from another scope is cleared.
    OnScope();
}

void PartsDialogLobbyConfig::ShowLevel()
{
    levelLabel->SetText(CoopUtility::MakeLimitLevelLabelArray({dialogParam->Setting.limitLv})[0]);
}

void PartsDialogLobbyConfig::onClickLevelSetting()
{
    List<int> levels = CoopUtility::MakeLimitLevelArray();
    // The list is captured by value because the answer is an index into it: choosing entry 2
    // stores levels[2], the level whose label stood there.
    dialogMgr->OpenPullDown(levelLabel, CoopUtility::MakeLimitLevelLabelArray(levels), Bind(this, [this, levels](int chosen) {
                                dialogParam->Setting.limitLv = levels[chosen];
                            }));
}

// Another choice than that of a code forgets the code.
void PartsDialogLobbyConfig::OnScope()
{
    if (!dialogParam)
        return;
    using enum eCoopLobbyScope;
    // Reads the toggles afresh whichever of them changed, and the first one that is on wins. If
    // none is on, the scope is NOT_COLLECT.
    dialogParam->Setting.scope = allToggle->Value()       ? ALL
                                 : clanToggle->Value()    ? CLAN
                                 : keywordToggle->Value() ? PRIVATE
                                                          : NOT_COLLECT;
    if (!keywordToggle->Value())
        searchCodeInput->SetValue("");
    // Needed even when the code is unchanged, because whether the right button is enabled depends
    // on the keyword toggle too.
    OnSearchCode();
}

void PartsDialogLobbyConfig::OnSearchCode()
{
    if (!dialogParam)
        return;
    dialogParam->Setting.searchCode = searchCodeInput->Value();
    // A keyword lobby needs a code of exactly SEARCH_CODE_LIMIT characters; one fewer disables the
    // button. With another scope the empty code is accepted.
    dialogParam->SetRightButtonEnable(!keywordToggle->Value() ||
                                      searchCodeInput->Value().size() == CoopDefine::SEARCH_CODE_LIMIT);
}
