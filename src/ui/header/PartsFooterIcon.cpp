/*
 * Shows one way of the footer in one of three looks, each with its own node. SetType picks the
 * node, and a lock overrules it. While an unlit icon is held, it borrows the lit sprite, and a
 * routine puts its own back on release.
 */
#include "ui/header/PartsFooterIcon.h"

#include "engine/ui/UISprite.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsFooterIcon, enableNode, unenableNode, disableNode, enableBaseSprie, unenableBaseSprie, curUIButton,
       badgeNoticeIcon, newIcon, lockIcon, Optional(balloonObject), Optional(balloonSprite))

void PartsFooterIcon::Wake()
{
    // Read before a press can swap the sprite, as the plain name couldn't be found afterwards.
    baseSpriteName = unenableBaseSprie->SpriteName();
    activeSpriteName = enableBaseSprie->SpriteName();
}

Ref<SceneObject> PartsFooterIcon::NodeOf(eType type) const
{
    return type == eType::ENABLE ? enableNode : type == eType::UNABLE ? unenableNode : disableNode;
}

void PartsFooterIcon::SetType(eType type)
{
    // Keeps what was asked for, even if the lock shows DISABLE instead. After a change of Locked
    // this has to be called again.
    showType = type;
    eType shown = Locked ? eType::DISABLE : type;
    for (eType each : {eType::ENABLE, eType::UNABLE, eType::DISABLE})
        NodeOf(each)->SetActive(each == shown);
    lockIcon->SetActive(Locked);
    curUIButton->SetCollider(true);
    curUIButton->SetEnabled(shown != eType::DISABLE);
}

// Leaves the other nodes as they are, so two can be seen at once until the next SetType.
void PartsFooterIcon::SetTypeNodeActiveForContentRelease(eType type) { NodeOf(type)->SetActive(true); }
void PartsFooterIcon::SetNoticeIcon(bool on) { badgeNoticeIcon->SetActive(on && !Locked); }
void PartsFooterIcon::SetNewIcon(bool on) { newIcon->SetActive(on && !Locked); }
void PartsFooterIcon::SetBallonSprite(bool on) { SetActiveWithCheck(balloonObject, on); }

void PartsFooterIcon::ChangeBalloonSprite(const std::string& sprite)
{
    if (balloonSprite)
        balloonSprite->SetSpriteName(sprite);
}

void PartsFooterIcon::OnPressNow()
{
    if (showType != eType::UNABLE)
        return;
    unenableBaseSprie->SetSpriteName(activeSpriteName);
    if (!pressing.IsRunning())
        pressing = StartRoutine(WaitForRelease());
}

Routine PartsFooterIcon::WaitForRelease()
{
    do
        co_await EndOfFrame();
    while (curUIButton->IsPressed());
    unenableBaseSprie->SetSpriteName(baseSpriteName);
}

void PartsFooterIcon::UndoUnenableSprite()
{
    // A stopped routine no longer puts the sprite back, so that is done here.
    StopRoutine(pressing);
    unenableBaseSprie->SetSpriteName(baseSpriteName);
}
