// A value by its name, or one before and after a change with an arrow between them. Many dialogs have rows of them:
//     power template=common/VALUE_ROW position=0,40
#pragma once

#include "engine/scene/Component.h"
#include "ui/dialog/DialogUtil.h"

class CustomUILabel;
class TweenAlpha;
class TweenPosition;
class UISprite;
enum class eParamType : int;

class PartsDialogListingObject final : public Component {
public:
    struct Param {
        std::string TitleText = "";
        std::string LeftText = "";   // before the change
        eDialogTextColor LeftTextColor = eDialogTextColor::None;
        std::string RightText = "";
        eDialogTextColor RightTextColor = eDialogTextColor::None;
    };
    void UpdateText(const Param& param);
    void UpdateTitleScale(eParamType type);   // long names of values become narrower
    void SetDepth(int depth);

    Ref<CustomUILabel> TitleText() const { return titleText; }
    Ref<CustomUILabel> LeftText() const { return leftText; }
    Ref<CustomUILabel> RightText() const { return rightText; }
    Ref<UISprite> SectionIcon() const { return sectionIcon; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> titleText, leftText, rightText;
    Ref<UISprite> titleBg, lineSprite, arrowSprite, sectionIcon;
    Ref<TweenAlpha> arrowAlpha;
    Ref<TweenPosition> arrowPosition;
};
