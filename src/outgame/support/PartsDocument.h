// A long text to read, in a view that scrolls: Show("user_policy") shows content/documents/user_policy.txt. In it "# "
// begins a heading; all else is text, with a line break wherever there is one.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class UIScrollView;

class PartsDocument final : public Component {
public:
    void Show(const std::string& name);
    void SetDepth(int depth);
    void Fields(FieldList& list) override;

private:
    Ref<UIScrollView> scrollView;
    Ref<CustomUILabel> text;
};
