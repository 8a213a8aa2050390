// A short notice that fades over any screen, such as why a button can't be used yet. A new one replaces the old.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class TweenAlpha;
class UISprite;

class PartsNoticeWindow final : public Component {
public:
    void OpenWindow(const std::string& text);   // not over a web page

    void Fields(FieldList& list) override;

private:
    void Wake() override;

    Ref<CustomUILabel> warningLabel;
    Ref<TweenAlpha> tweenAlpha;   // of the whole notice: in, a while, and out
    Ref<UISprite> background;
};
