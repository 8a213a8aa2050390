// The player's songs, to choose one for a place; or those on sale. One screen for both.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class PartsJukeboxMusicList;

class ViewJukeboxList final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    bool IsPurchase() const;

    Ref<CustomUIButton> howToButton, helpButton;
    Ref<SceneObject> listNode;
};
