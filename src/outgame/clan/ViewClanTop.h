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
    void ShowChallenges();     // how often he can fight in it today, and what he has earned for the next time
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
    Ref<SceneObject> clanBattleIcon;
    Ref<CustomUILabel> challengeNumLabel;
    Ref<UIProgressBar> clanPointGauge;
    std::unique_ptr<UnlockContentsAnimationController> unlockAnimation;   // of the clan battle
    Ref<CustomUIButton> howToButton, helpButton;
};
