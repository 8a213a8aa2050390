/*
 * Puts an event button into one of three states, open, locked or closed, and gives it its picture.
 */
#include "modes/rizuzuz/top/EventTopButtons.h"

#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIProgressBar.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ButtonInfo, Button, LockIconSprite, NoticeBadge, Optional(ThumbTexture))
FIELDS_ON(ButtonInfo, BossBattleInfo, HpProgress, RecommendLvLabel, UseTicketLabel)
FIELDS(RewardItemGetInfo, Base, IconTexture, CountLabel, NowReleaseSprite, InfoButton)

void ButtonInfo::SetEnable(bool enable)
{
    Button->SetEnabled(enable);
    LockIconSprite->SetActive(!enable);
}

void ButtonInfo::Close()
{
    // SetEnable leaves either the button or the lock on. Here both go off, which marks the third
    // state.
    Button->SetEnabled(false);
    LockIconSprite->SetActive(false);
}

// Only for buttons that have a ThumbTexture, since the field list lets it be absent.
void ButtonInfo::SetPicture(Ref<Texture> picture) const { ThumbTexture->SetMainTexture(picture); }
