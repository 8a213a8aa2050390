/*
 * Fits the navigator's speech bubble to a given width and fills in its name and comment.
 * SetSpeechPanelWidth resizes the sprite, the tap area and the text together, while SetData leaves
 * the width alone.
 */
#include "ui/figure/PartsNaviCharacterCommentPanel.h"

#include "core/text/TextUtil.h"
#include "engine/input/BoxCollider.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsCommentPanel, PartsNaviCharacterCommentPanel, speechBubbleSprite)

void PartsNaviCharacterCommentPanel::SetSpeechPanelWidth(int width)
{
    constexpr int NAME_MARGIN = 20, COMMENT_MARGIN = 21;
    speechBubbleSprite->SetWidth(width);
    speechBubbleButton->CurBoxCollider()->size.x = static_cast<float>(width);
    // The name starts at the left edge, half a width from the middle: a width of 400 puts it at 20
    // - 200 = -180.
    unitNameLabel->sceneObject->SetLocalPosX(static_cast<float>(NAME_MARGIN - width / 2));
    commentLabel->SetWidth(width - 2 * COMMENT_MARGIN);
}

void PartsNaviCharacterCommentPanel::SetData(const std::string& unitName, const std::string& comment)
{
    unitNameLabel->SetText(unitName);
    commentLabel->SetText(TextUtil::ReplaceNewLine(comment));
}
