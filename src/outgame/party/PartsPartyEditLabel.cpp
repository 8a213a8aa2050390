/*
 * Shows a text in one of two labels by its size, with an alert icon if asked for; the other label
 * is hidden.
 */
#include "outgame/party/PartsPartyEditLabel.h"

#include "core/util/ColorUtil.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPartyEditLabel, label_m, label_s, alertIcon)

void PartsPartyEditLabel::SetText(const TextSettingInfo& info)
{
    bool isShown = !info.Text.empty() && info.TextSize != eTextSize::NONE;
    label_m->SetActive(isShown && info.TextSize == eTextSize::M);
    label_s->SetActive(isShown && info.TextSize == eTextSize::S);
    alertIcon->SetActive(isShown && info.IsAlert);
    // Size NONE ends up at label_m, which is already hidden, so the lines below need no case of
    // their own.
    CustomUILabel& label = info.TextSize == eTextSize::S ? *label_s : *label_m;
    bool hasColor = info.ColorCode != eColorGradation::NONE;
    label.SetTextColor(ColorUtil::Color(hasColor ? eColor::WHITE : eColor::GRAY));
    label.SetText(ColorUtil::EnchantCode(info.ColorCode, info.Text));
}
