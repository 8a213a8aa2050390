/*
 * Drives one icon button of the home screen: its number, its dot, its lock and its jump. Each
 * setter changes its widgets directly and no state is kept beside them; even the lock is read back
 * from the button.
 */
#include "outgame/home/PartsHomeIcon.h"

#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/UITweener.h"
#include "outgame/mission/MissionData.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// The Optional entries may be missing from an icon, so the code below checks them before use; the
// others are used directly.
FIELDS(PartsHomeIcon, button, numIconNodeObj, Optional(newIconObj), lockIconObj, Optional(numIconLabel), lockIconSprite,
       badgeNoticeIcon, Optional(iconAnimation))

void PartsHomeIcon::SetNumIcon(int count)
{
    constexpr int TOO_MANY = 100;
    numIconNodeObj->SetActive(count >= 1);
    if (!numIconLabel || count < 1)
        return;
    numIconLabel->SetActive(true);
    // 99 is still written as a number; from 100 on a fixed text stands in its place.
    if (count < TOO_MANY)
        numIconLabel->SetTextNum(count);
    else
        numIconLabel->SetText(eTextId::HOME_ICON_DISP_COUNT_MAX);
}

void PartsHomeIcon::SetIconActive(bool on) { badgeNoticeIcon->SetActive(on); }

void PartsHomeIcon::SetNoticeIcon(int receiveCount, int challengeCount)
{
    // The number goes first: (0, 3) shows the dot, (2, 3) does not. SetIconActive sets the same
    // sprite, so the later call wins.
    badgeNoticeIcon->SetActive(receiveCount == 0 && challengeCount > 0);
}

void PartsHomeIcon::SetNumIconAndNoticeIcon(const MissionData& missions)
{
    SetNumIcon(missions.EnableReceiveMissionCount);
    SetNoticeIcon(missions.EnableReceiveMissionCount, missions.DailyChallengeCount);
}

void PartsHomeIcon::SetVisibleNewIcon(bool on) { SetActiveWithCheck(newIconObj, on); }

void PartsHomeIcon::SetVisibleLockIcon(bool isLocked)
{
    lockIconObj->SetActive(isLocked);
    button->SetEnabled(!isLocked);
}

// Disabling the button for another reason would therefore also read as locked.
bool PartsHomeIcon::IsLock() const { return !button->IsEnabled(); }
void PartsHomeIcon::SetCollider(bool on) { button->SetCollider(on); }

void PartsHomeIcon::PlayAnimation(float delay)
{
    if (!iconAnimation)
        return;
    // Set before the start, since the tween is to begin with this delay.
    iconAnimation->delay = delay;
    PlayForwardWithCheck(iconAnimation);
}
