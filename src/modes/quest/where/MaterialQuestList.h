// A place where something is found: a quest, a special quest or a shop. One that is still closed says why. Headings stand
// between them in lists.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/eSystemId.h"
#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class PartsStarControl;
class UISprite;
class UITexture;
enum class eTextId : int;
namespace Master {
struct QuestData;
}

class MaterialQuestList final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    struct Plate {
        enum class eType { LABEL, QUEST, SHOP, SPECIAL_QUEST };

        static Plate Heading(eTextId text);
        static Plate Quest(const Master::QuestData& quest);

        eType Type;
        std::string Label;
        int QuestId = 0;
        int MaterialId = 0;   // who is pictured on a quest's plate
        eSystemId SystemId = eSystemId::ERROR;
    };

    void Initialize(const Plate& info, Action<int> callback);   // which gets the quest's or the feature's id
    void Fields(FieldList& list) override;

private:
    void ShowQuest();
    void ShowShop();
    void ShowSpecialQuest();
    void ShowSign(eSystemId systemId);
    void SetLock(const std::string& reason);   // empty: it is open

    Ref<SceneObject> setLabel, setQuestPlate;   // the two forms of a plate
    Ref<CustomUILabel> titleLabel;
    Ref<UITexture> questTexture;
    Ref<UISprite> missionSprite;
    Ref<CustomUILabel> plateName;
    Ref<PartsStarControl> starControl;
    Ref<SceneObject> lockObject;
    Ref<CustomUILabel> lockLabel;
    Ref<CustomUIButton> button;
    Ref<SceneObject> difficultyNormalObject, difficultyHardObject;

    Plate plateInfo{};
    Action<int> callbackAction;
};
