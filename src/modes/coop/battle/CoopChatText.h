// The banner that tells whose unit bursts, or what somebody says.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class TweenPosition;
class UITexture;
struct PartyUserInfo;

NAMED_ENUM(eTypeChatText, CHAT, SUPPORT_SKILL, SKILL, INVALID_VALUE = -1)

class CoopChatText final : public Component {
public:
    static constexpr int DEFAULT_STAMP = -1;   // none

    void Indicate(int viewerId, eTypeChatText type, const std::string& message, int stampId);

    void Fields(FieldList& list) override;

private:
    void ShowIcon(const PartyUserInfo& member);
    Routine HideLater();

    Ref<UITexture> userIconTexture, stampSprite;
    Ref<CustomUILabel> labelUser, labelDetail;
    Ref<TweenPosition> notifyTween;   // brings it in
    Routine hiding;
};
