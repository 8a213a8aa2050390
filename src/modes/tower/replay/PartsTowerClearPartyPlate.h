// One clear in the list, as high as it has parties. Those in auto mode can be watched, and each party be saved as
// far as the player has its characters.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/TowerRecords.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class PartsClearedParty;
class UISprite;

class PartsTowerClearPartyPlate final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    static constexpr int GAP = 6;
    static int HeightOf(const TowerReplaySummary& clear, bool isExtra);   // also those who didn't have to fight

    void SetData(const TowerReplaySummary& clear, int questId, bool isExtra);
    void Fields(FieldList& list) override;

private:
    void SetUpSaving(int party, bool isExtra);

    Ref<UISprite> bgSprite;
    Ref<SceneObject> contentsParent;   // hangs from the upper edge
    Ref<CustomUILabel> playerLevelLabel, modeLabel;
    Ref<UISprite> modeSprite;
    List<Ref<PartsClearedParty>> parties;
    List<Ref<CustomUIButton>> myPartyButtonArray;
    Ref<CustomUIButton> replayButton;

    TowerReplaySummary summary;
};
