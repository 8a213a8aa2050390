// The glossary of the game's world, which the server writes: all terms, or those of one kind.
#pragma once

#include "ui/screen/ViewBase.h"

class TabObject;
class WebViewScreen;

class ViewTermBook final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

protected:
    void startSlideOut() override;

private:
    void onClickTabButton(int targetIndex);

    Ref<TabObject> tabButtons;   // the first one stands for all terms
    Ref<WebViewScreen> webViewScreen;
};
