/*
 * Shows which of the two tabs is chosen by swapping their sprites, and passes taps on to the
 * handlers set from outside. Whether the hard button is enabled is decided in
 * ChangeDifficultyTabNormal, and the hard view leaves that as it is.
 */
#include "modes/quest/map/PartsQuestMapDifficultyTab.h"

#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsQuestMapDifficultyTab, normalButton, hardButton, normalButtonSprite, hardButtonSprite,
       hardButtonLockIsonSprite)

void PartsQuestMapDifficultyTab::SetOnClickNormalButton(Action<> callback) { normalButton->onClick = {callback}; }
void PartsQuestMapDifficultyTab::SetOnClickHardButton(Action<> callback) { hardButton->onClick = {callback}; }
void PartsQuestMapDifficultyTab::SetOnClickDisabledHardButton(Action<> callback) { hardButton->onDisabledClick = {callback}; }

void PartsQuestMapDifficultyTab::ChangeDifficultyTabNormal(bool isHardReleased)
{
    normalButtonSprite->SetSpriteName("btn_quest_normal_on");
    hardButtonSprite->SetSpriteName("btn_quest_hard_off");
    hardButtonLockIsonSprite->SetEnabled(!isHardReleased);
    // Goes together with the lock: a disabled button answers through onDisabledClick instead of
    // onClick.
    hardButton->SetEnabled(isHardReleased);
}

void PartsQuestMapDifficultyTab::ChangeDifficultyTabHard()
{
    normalButtonSprite->SetSpriteName("btn_quest_normal_off");
    hardButtonSprite->SetSpriteName("btn_quest_hard_on");
    // The hard quests are being shown, so no lock may remain on their tab.
    hardButtonLockIsonSprite->SetEnabled(false);
}

void PartsQuestMapDifficultyTab::SetCollider(bool enabled)
{
    normalButton->SetCollider(enabled);
    hardButton->SetCollider(enabled);
}
