// What the screen system shows and asks of features that don't exist yet. Nobody makes these parts so far, and everybody
// who uses one asks first whether it is there; the questions at the end have fixed answers. Whoever builds a feature takes
// it out of here.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "ui/screen/eNaviComment.h"

enum class eViewCategory : int;
enum class eViewId : int;

NAMED_ENUM(eHeaderType, NONE, PLAYER_INFO_ONLY, BACK_BUTTON_ONLY, BOTH, PLAYER_INFO_SIMPLE_ONLY, TITLE_ONLY,
           TITLE_INFO_SIMPLE, ROOM, EVENT_RIZUZUZ, BACK_PLAYER_STAMINA, MINIGAME_PCT)

class HeaderController final : public Component {
public:
    using eType = eHeaderType;

    void Init() {}
    void SetStatus(eType) {}
    void SetTitleText(const std::string&) {}
    void SetDetailText(const std::string&) {}
    void SetClickBackButton(Action<>) {}
    void SetCampaignIcons() {}
    void NotifyChangeUserGameCurrency() {}
    void NotifyChangeTeamLevel() {}
    void NotifyChangeJewel() {}
    void NotifyStamina() {}
};

class FooterController final : public Component {
public:
    void Init() {}
    void SetActive(bool, bool /*isIgnoreRefresh*/) {}
    void SetStatus(eViewCategory) {}
    void CheckFooterIconLockedFlag(bool /*forceUpdate*/) {}
    void SetFooterNoticeIcon(eViewCategory, bool) {}
    void UpdateFooterNoticeIcon(eViewCategory) {}
    void UpdateFooterNoticeIconAll() {}
    void SetFooterNewIcon(eViewCategory, bool) {}
    void UpdateNewIcon() {}
    void RestoreEnableByStateSave() {}
};

class PartsMissionNoticeWindow final : public Component {
public:
    void Open(bool /*isViewCheck*/) {}
    void Cancel() {}
};

// Speaks to the player from the edge of the screen.
class PartsNaviCharacter final : public Component {
public:
    using eComment = eNaviComment;

    eComment WhereType() const { return eComment::NONE; }
    bool IsStaying() const { return false; }
    void Init() {}
    void Load(eComment) {}
    void Unload() {}
    void SlideIn() {}
    void SlideOut() {}
    std::string PlayVoice(eViewId) { return ""; }   // answers the cue sheet
    void StopLipsync() {}
    void SetEnableAnchor(bool) {}
};

// The small figure behind the characters' screens.
class PartsUnitSkeleton final : public Component {
public:
    void Init() {}
    void CreateBgFront() {}
    void Destroy() {}
};

namespace PendingFeatures {

inline float DownloadProgress() { return 0; }   // from 0 to 1

}
