// Somebody in the clan's chat looks for company in a co-op quest. From here one joins his lobby.
#pragma once

#include "outgame/clan/chat/ClanChatView.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
struct LobbyInfo;

class ClanChatCoop final : public ClanChatView {
public:
    bool Shows(const ClanChatData& row) const override { return row.Type == eClanChatMessageType::COOP; }
    int HeightOf(const ClanChatData& row) override;
    void Show(const ClanChatData& row) override;
    void Fields(FieldList& list) override;

private:
    void ShowOpen(const CooperationData& lobby);
    void OnClickJoin(int lobbyId);
    void Join(const LobbyInfo& lobby);
    void AskForWay();

    Ref<UISprite> ownerBg, otherBg;
    Ref<SceneObject> openPart, finishedPart;   // one of them is shown
    Ref<CustomUILabel> questName, difficultyLabel, questLevelLimit, remainingTime;
    Ref<UISprite> difficultySprite;
    Ref<CustomUIButton> joinCoopBtn;

    Routine countdown;
};
