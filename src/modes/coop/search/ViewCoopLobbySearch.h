// The lobbies that are open for the chosen quest, or the one with a code that somebody has told the player. A link that was
// shared leads here, too: then only its lobby is there.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUIInput;
class PartsLobbyPlateController;
struct LobbyInfo;

class ViewCoopLobbySearch final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void SetButtons();
    void callLobbyList(const std::string& searchCode, Action<> callback);
    void requestLobbyInfo();
    void reloadLobbyList();

    void onChangeSearchCode();
    void pushSearchButton();
    void pushLobbyPlate(const LobbyInfo& lobby);

    Ref<CustomUIButton> searchButton, listUpdateButton;
    Ref<CustomUIInput> searchCodeInput;
    Ref<PartsLobbyPlateController> lobbyListController;
    Ref<SceneObject> noLobbyLabel;

    bool isSns = false;          // a link has brought him
    std::string lastInputWord;   // the code of the last search
};
