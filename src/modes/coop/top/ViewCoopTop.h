// The co-op quests, and how often the player may still go there. From a quest's details he opens a lobby for it, or looks
// for one that somebody else has opened.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsCoopQuestScrollController;
struct CreateLobbyReceiveParam;
struct GetCoopUserInfoReceiveParam;

class ViewCoopTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void BeginAnew() const;
    void ShowWhatIsLeft(const GetCoopUserInfoReceiveParam& user);
    void createQuestList();
    void playNaviVoice() const;

    void onClickCreateLobby();
    void createLobby();
    void OnLobbyCreated(const CreateLobbyReceiveParam& lobby) const;
    void JoinAsHost();

    Ref<CustomUIButton> btnHowToPlay, btnHelp;
    Ref<PartsCoopQuestScrollController> scrollController;
    Ref<CustomUILabel> ticketNumLabel, challengeNumLabel;

    bool isReopenDialog = false;   // he comes back from a lobby, or from the search for one
};
