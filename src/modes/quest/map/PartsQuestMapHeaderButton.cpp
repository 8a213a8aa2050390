/*
 * Dresses one button for two views: from an area it leads out to the world, from the world back to
 * the quests. Each change sets the label, colours, icon and background together with
 * isSelectWorldMap, so the flag matches the look. The second button leads to the other world.
 */
#include "modes/quest/map/PartsQuestMapHeaderButton.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UISprite.h"
#include "rules/QuestMapUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestMapHeaderButton, changeMapButton, changeWorldMapButton, changeMapButtonLabel, changeWorldMapButtonLabel,
       changeMapButtonIconSprite, changeMapButtonBgSprite)

void PartsQuestMapHeaderButton::SetOnClickChangeMapButton(Action<> callback) { changeMapButton->onClick = {callback}; }
void PartsQuestMapHeaderButton::SetOnClickChangeWorldMapButton(Action<> callback) { changeWorldMapButton->onClick = {callback}; }

void PartsQuestMapHeaderButton::ChangeAreaMapUI()
{
    // The label names where a tap leads, not what is shown now.
    changeMapButtonLabel->SetText(eTextId::MAP);
    changeMapButtonLabel->SetEffectColor(WHITE);
    changeMapButtonLabel->SetTextColor(ColorUtil::Color(eColor::WORLD_MAP_BLUE));
    changeMapButtonIconSprite->SetSpriteName("common_icon_zoom_out");
    changeMapButtonBgSprite->SetSpriteName("common_btn_m_sub_circle");
    // The other world can be reached from the world view, not from an area.
    changeWorldMapButton->SetActive(false);
    isSelectWorldMap = false;
}

void PartsQuestMapHeaderButton::ChangeWorldMapUI()
{
    changeMapButtonLabel->SetText(eTextId::QUEST);
    changeMapButtonLabel->SetEffectColor(ColorUtil::Color(eColor::AREA_MAP_BLUE));
    changeMapButtonLabel->SetTextColor(WHITE);
    changeMapButtonIconSprite->SetSpriteName("common_icon_zoom_in");
    changeMapButtonBgSprite->SetSpriteName("common_btn_m_main_circle");
    // Asked again at each change, so a newly released world shows up the next time this view is
    // set.
    changeWorldMapButton->SetActive(QuestMapUtility::IsWorldMap2Released());
    isSelectWorldMap = true;
}

void PartsQuestMapHeaderButton::SetWorldMapButtonLabel(const std::string& text)
{
    changeWorldMapButtonLabel->SetText(text);
}

void PartsQuestMapHeaderButton::SetCollider(bool enabled)
{
    // Stops the touches without changing how the buttons look.
    changeMapButton->SetCollider(enabled);
    changeWorldMapButton->SetCollider(enabled);
}
