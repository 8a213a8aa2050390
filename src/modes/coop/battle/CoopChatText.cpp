/*
 * Shows a banner for one event at a time and takes it away after two seconds. Indicate() looks the
 * member up, fills the icon, stamp and labels for the kind of event, then restarts the tween and
 * the countdown, so a new event replaces the one on screen.
 */
#include "modes/coop/battle/CoopChatText.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "engine/text/Unicode.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenPosition.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "rules/UnitSkin.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(CoopChatText, userIconTexture, stampSprite, labelUser, labelDetail, notifyTween)

static std::string Shorten(const std::string& message)
{
    // Counted in UTF-16 units: 12 still fit, while 13 or more are cut to 11 and get the dots, so
    // "Hello, world!" becomes "Hello, worl...".
    constexpr int MAX_LENGTH = 12;
    return Utf16Length(message) <= MAX_LENGTH ? message : std::string(CutToUtf16(message, MAX_LENGTH - 1)) + "...";
}

void CoopChatText::Indicate(int viewerId, eTypeChatText type, const std::string& message, int stampId)
{
    PartyUserInfo member = CoopTempData::Instance()->GetPartyUserInfo(viewerId);
    // An unknown member leaves the banner as it is, even if it still shows an earlier event.
    if (!member.IsInitialized)
        return;
    bool isSkill = type == eTypeChatText::SUPPORT_SKILL || type == eTypeChatText::SKILL;
    bool isChat = type == eTypeChatText::CHAT;
    bool isStamp = isChat && stampId != DEFAULT_STAMP;
    userIconTexture->SetActive(isSkill);
    if (isSkill)
        ShowIcon(member);
    stampSprite->SetActive(isStamp);
    if (isStamp)
        stampSprite->SetMainTexture(ResourceIcons::LoadStampImmediately(stampId));
    // A burst names the member in the detail line, so the user label stays empty then.
    labelUser->SetText(isSkill ? "" : ConstText::Format(eTextId::COOP_BATTLE_CHAT_USER, member.UserName));
    labelDetail->SetText(isSkill              ? ConstText::Format(eTextId::COOP_UNION_BURST_NOTICE, member.UserName)
                         : isChat && !isStamp ? Shorten(message)
                                              : "");
    SetActive(true);
    notifyTween->ResetToBeginning();
    notifyTween->PlayForward();
    // Without this the older countdown would hide the newer event too soon: with events at 0 s and
    // 1.5 s, the second would be gone after half a second.
    StopRoutine(hiding);
    hiding = StartRoutine(HideLater());
}

void CoopChatText::ShowIcon(const PartyUserInfo& member)
{
    bool isOther = member.ViewerId != UserData::Instance()->UserInfo->ViewerId;
    int skin = UnitUtility::GetSetSkinNo(member.FavoriteUnit, UnitDefine::eSkinType::Icon, isOther);
    userIconTexture->SetMainTexture(UnitUtility::LoadUnitIconTexture(member.FavoriteUnit.UnitId, skin));
}

Routine CoopChatText::HideLater()
{
    constexpr float DISP_TIME = 2;
    co_await Seconds(DISP_TIME);
    SetActive(false);
}
