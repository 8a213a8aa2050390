// A quest in a list: its picture, name and stars, or what it still waits for. A tap leads over its details into battle.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class PartsStarControl;
class UITexture;
enum class eResourceId : int;
namespace Master {
struct AreaQuest;
}

class PartsQuestPlate : public CustomUIScrollContentObject, protected ManagerReferences {
public:
    bool IsOpen() const;
    void Fields(FieldList& list) override;

protected:
    // The first of the conditions that the player hasn't cleared locks it, then its level.
    void ShowQuest(const Master::AreaQuest& quest, eResourceId thumbnail, const List<int>& conditions);
    void Lock(const std::string& reason, const std::string& notice);

    // The callbacks: the details are closed, or tell that runs or tries have changed.
    void SetOnTap(const List<int>& questIdList, Action<> onClose, Action<> onChanged);

private:
    Ref<UITexture> questThumbnail;
    Ref<CustomUILabel> questStageName, lockLabel;
    Ref<PartsStarControl> clearStarControl;
    Ref<CustomUIButton> plateButton;
    Ref<SceneObject> lockObject;
    int targetQuestId = 0;
};
