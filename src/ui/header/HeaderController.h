// The strip at the top of the screens: their title and the way back, or what the player has. There is one, made by the
// view manager once the game has begun; each screen says which of its panels it shows.
#pragma once

#include "core/Singleton.h"
#include "core/time/TimeUtil.h"
#include "engine/base/Callback.h"

class CampaignIcons;
class CustomUILabel;
class PartsHeaderBackButton;
class PartsHeaderPlayerInfoRoom;
class PartsHeaderPlayerInfoSimple;
class PartsTouchPopupInformation;

NAMED_ENUM(eHeaderType, NONE, PLAYER_INFO_ONLY, BACK_BUTTON_ONLY, BOTH, PLAYER_INFO_SIMPLE_ONLY, TITLE_ONLY,
           TITLE_INFO_SIMPLE, ROOM, EVENT_RIZUZUZ, BACK_PLAYER_STAMINA, MINIGAME_PCT)

class HeaderController final : public SingletonComponent<HeaderController> {
public:
    using eType = eHeaderType;
    enum class eParts {
        BACK_BUTTON, PLAYER_INFO, PLAYER_INFO_SIMPLE, TITLE_ONLY, PLAYER_INFO_ROOM, PLAYER_INFO_EVENT, MAX
    };

    void Init();
    void SetActive(bool active);
    void SetStatus(eType type);

    void SetTitleText(const std::string& text);    // an empty one keeps the old title
    void SetDetailText(const std::string& text);   // below it
    void SetClickBackButton(Action<> onClick);
    void SetCampaignIcons();                       // those that count for the current screen

    // Each shows what the player's state says now.
    void NotifyChangeUserGameCurrency();
    void NotifyChangeJewel();
    void NotifyChangeTeamLevel();
    void NotifyStamina();

    void Fields(FieldList& list) override;

private:
    void OnAwake() override { SetActive(false); }

    Ref<Component> PartOf(eParts part) const;
    List<Ref<PartsHeaderPlayerInfoSimple>> PlayerPanels() const;
    void ShowDetails(Vector3 place);
    void OnStaminaTimeLeft(int base, TimeUtil::TimeLeftParam left);
    void RefreshHealTime();

    Ref<PartsHeaderBackButton> partsBackButton, partsTitleOnly;
    Ref<PartsHeaderPlayerInfoSimple> partsPlayerInfo, partsPlayerInfoSimple, partsPlayerInfoEventRizuzuz;
    Ref<PartsHeaderPlayerInfoRoom> partsPlayerInfoRoom;
    Ref<CampaignIcons> campaignIcons;
    Ref<PartsTouchPopupInformation> partsTouchPopup;   // while a finger rests on the player's level
    Ref<CustomUILabel> StaminaHealTime, ExperienceProgress;

    Routine staminaTimeLeft;
    TimeUtil::TimeLeftParam currentTimeLeftParam;
};
