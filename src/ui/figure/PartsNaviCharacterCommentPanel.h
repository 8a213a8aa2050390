// The navigator's speech bubble. Some screens have less room for it.
#pragma once

#include "ui/figure/PartsCommentPanel.h"

class PartsNaviCharacterCommentPanel final : public PartsCommentPanel {
public:
    void SetSpeechPanelWidth(int width);
    void SetData(const std::string& unitName, const std::string& comment);

    void Fields(FieldList& list) override;

private:
    Ref<UISprite> speechBubbleSprite;
};
