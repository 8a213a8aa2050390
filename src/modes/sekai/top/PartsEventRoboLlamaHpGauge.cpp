/*
 * Shows the boss's loss of life as a growing overlay, a text and a row of boxes.
 */
#include "modes/sekai/top/PartsEventRoboLlamaHpGauge.h"

#include "core/text/TextId.h"
#include "data/master/sekai/MasterSekaiBossFixReward.h"
#include "engine/ui/UISprite.h"
#include "modes/sekai/SekaiUtility.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEventRoboLlamaHpGauge, gaugeSprite, onGaugeSprite, treasureBoxArray, hpLabel)

void PartsEventRoboLlamaHpGauge::SetHp(int sekaiId, int64_t currentHp, int64_t maxHp)
{
    constexpr int EDGE = 2;
    float left = static_cast<float>(static_cast<double>(currentHp) / static_cast<double>(maxHp));
    // With 25 of 100 left and a gauge 200 wide, this gives 0.75 * 200 + 2 = 152.
    onGaugeSprite->SetWidth(static_cast<int>((1 - left) * static_cast<float>(gaugeSprite->Width())) + EDGE);
    hpLabel->SetText(eTextId::PROGRESS_PARAM, ToStringCurrency(currentHp), ToStringCurrency(maxHp));

    int reached = 0;
    // Only the number of thresholds reached counts: at 2, the first two boxes are open, whichever
    // rewards they were.
    for (Ref<const Master::SekaiBossFixReward> reward : SekaiUtility::GetBossFixRewardList(sekaiId))
        reached += SekaiUtility::DamageFor(*reward) <= maxHp - currentHp;
    for (int i = 0; i < treasureBoxArray.Count(); i++)
        treasureBoxArray[i]->SetSpriteName(i < reached ? "global_raid_icon_box_open" : "global_raid_icon_box_close");
}
