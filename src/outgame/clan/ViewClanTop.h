// The player's clan: what they tell each other, and the ways to all that they do together.
#pragma once

#include "ui/screen/ViewBase.h"

class ClanChat;
class ClanRequestButton;
class CustomUIButton;
class CustomUILabel;
class PartsClanGreeting;
class UIProgressBar;
class UISprite;
class UnlockContentsAnimationController;
enum class eTextId : int;

class ViewClanTop final : public ViewBase {
public:
    ViewClanTop();
    ~ViewClanTop() override;

    void StartView() override;
    void FinishFadeIn() override;
    void NotifyChangeView() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    void BindButtons();
    void SetUpClanBattle();
    void UnlockClanBattle();   // once, before the player's eyes
    void ShowChallenges();     // that are left of his day, and how far it is to one more
    void Begin();   // the server has told of the clan
    void updateMemberInfoNotice();
    void openLikePresentDialog();
    void CheckSupportGold();
    void TellOfSupportGold();   // that his lent characters have earned

    Ref<PartsClanGreeting> greeting;
    Ref<ClanChat> clanChat;
    Ref<ClanRequestButton> equipmentRequests;
    Ref<CustomUILabel> clanNameLabel, memberNumLabel;
    Ref<CustomUIButton> memberInfoButton;
    Ref<SceneObject> memberInfoNotice;
    Ref<CustomUIButton> supportSettingButton, profileCardButton, clanBattleButton, rankingInfoButton;
    Ref<SceneObject> supportNotice, clanBattleNotice;
    Ref<UISprite> clanBattleLock;
    Ref<CustomUILabel> challengeLabel;
    Ref<UIProgressBar> clanPointGauge;
    std::unique_ptr<UnlockContentsAnimationController> unlockAnimation;   // of the clan battle
    Ref<CustomUIButton> shopButton, howToButton, helpButton;
};
