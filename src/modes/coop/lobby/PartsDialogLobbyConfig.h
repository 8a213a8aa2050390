// Who may come into the player's lobby, and what he says to them: asked before it opens, and whenever he wants while it is
// open.
#pragma once

#include "modes/coop/session/CoopDefine.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIInput;
class CustomUILabel;
class UIToggle;
class UIWidget;

namespace Dialogs {

// Both write what he has chosen to CoopTempData. The first calls back when he wants to open the lobby, the second in any
// case, once it is closed; it also tells the server.
void OpenDialogLobbyConfigOnCreate(Action<> callback);
void OpenDialogLobbyConfigOnLobby(Action<> onCloseCallback);

}

class ParamDialogLobbyConfig final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogLobbyConfig(const LobbySetting& setting);

    LobbySetting Setting;   // shown first, and then what he has entered
};

class PartsDialogLobbyConfig final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void onClickLevelSetting();
    void ShowLevel();
    void OnScope();
    void OnSearchCode();

    Ref<CustomUILabel> levelLabel;
    Ref<CustomUIButton> levelButton;
    Ref<CustomUIInput> commentInput, searchCodeInput;
    Ref<UIToggle> allToggle, clanToggle, keywordToggle, notCollectToggle;
    Ref<UIWidget> clanChoice;   // pale for whoever has no clan

    Shared<ParamDialogLobbyConfig> dialogParam;
};
