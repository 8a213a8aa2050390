/*
 * Shows a sent stamp over the battle and takes it away when its time is up. LoadAndDispStamp()
 * plays the tweens forward and starts the countdown; Hide() plays them back, and the end of the
 * scale tween switches the object off. The member's status object follows both, so Init() has to
 * hand it over first.
 */
#include "modes/coop/battle/InBattleStamp.h"

#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenScale.h"
#include "modes/coop/battle/UserCoopStatusObject.h"
#include "modes/coop/session/CoopDefine.h"
#include "resource/ResourceIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(InBattleStamp, showStampObject, userNameText, chatStamp, background, tweenScale, tweenAlpha)

void InBattleStamp::Init(const std::string& userName, bool isMine, Ref<UserCoopStatusObject> statusObject)
{
    userNameText->SetText(userName);
    background->SetSpriteName(isMine ? "bg_userName_mine" : "bg_userName");
    myStatusObject = statusObject;
    showStampObject->SetActive(false);
}

bool InBattleStamp::IsStampActive() const { return showStampObject->IsActiveSelf(); }

void InBattleStamp::LoadAndDispStamp(int stampId, int depth)
{
    showStampObject->SetActive(true);
    chatStamp->SetMainTexture(ResourceIcons::LoadStampImmediately(stampId));
    // Takes three depths in a row, so 10 means 10, 11 and 12; stamps that overlap need depths at
    // least 3 apart.
    chatStamp->SetDepth(depth);
    background->SetDepth(depth + 1);
    userNameText->SetDepth(depth + 2);
    // An earlier Hide() has left a handler here that would switch the stamp off at the end of the
    // forward tween.
    tweenScale->onFinished.Clear();
    tweenScale->PlayForward();
    tweenAlpha->PlayForward();
    myStatusObject->StartAppeal();
    StopRoutine(hiding);
    hiding = StartRoutine(HideLater());
}

// As long in a fast battle as in a slow one
Routine InBattleStamp::HideLater()
{
    // At a time scale of 2 the countdown starts with twice the time and loses twice as much a
    // frame.
    for (float rest = CoopDefine::CHAT_DISP_TIME * World::Current().timeScale; rest > 0;
         rest -= World::Current().DeltaTime())
        co_await NextFrame();
    Hide();
}

void InBattleStamp::Hide()
{
    StopRoutine(hiding);
    tweenScale->SetOnFinished(Bind(this, [this] { showStampObject->SetActive(false); }));
    tweenScale->PlayReverse();
    tweenAlpha->PlayReverse();
    myStatusObject->FinishAppeal();
}
