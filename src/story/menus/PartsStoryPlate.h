// One story in a list, or one chapter of the main story: a picture, its name, what its first reading gives, and whether it
// is new or still locked. A locked one tells why when it is tapped.
#pragma once

#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;
enum class eInventoryType : int;
struct UserStory;
namespace Master {
struct StoryDetail;
}

// One of the things that a first reading gives
class PartsRewardParam final : public Component {
public:
    void Show(int id, eInventoryType type, int count);
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> jewelSprite;    // one of the two
    Ref<UITexture> iconTexture;
    Ref<CustomUILabel> numLabel;
};

class PartsStoryPlate final : public CustomUIScrollContentObject {
public:
    NAMED_ENUM_IN_CLASS(StoryPlateType, MAIN_CHAPTER, MAIN_DETAIL, CHARACTER_DETAIL, GUILD_CHAPTER, GUILD_DETAIL, EVENT_CHAPTER,
                        EVENT_DETAIL, TOWER_CHAPTER, TOWER_DETAIL, EXTRA_DETAIL)

    static constexpr int ALERT_ID = -1;               // in place of an id: there is no more yet

    // A story, or a chapter by its group. A tap leaves the choice in TempData before the callback.
    void SetData(StoryPlateType type, int id, Action<> callback);
    void SetUnreadStoryDialog();                      // where only new ones are shown
    Ref<CustomUIButton> Button() const { return plateButton; }

    int MainChapterLockGroupId = 0;                   // the chapter that is still to come

    void Fields(FieldList& list) override;

private:
    void ShowStory(const Master::StoryDetail& story, const UserStory& status);
    void ShowRewards(const Master::StoryDetail& story);
    void ShowChapter();
    void ShowLock(Action<> explain);
    void onPushPlate();
    void onPushDisablePlate();
    void onClickChapterLock();

    Ref<CustomUIButton> plateButton;
    Ref<SceneObject> textArert, plate;
    Ref<UITexture> storyImg;
    Ref<SceneObject> mainStoryTopTitleObject;
    Ref<CustomUILabel> mainStoryTitleLabel, mainStoryDetailLabel;
    Ref<SceneObject> titleObject;
    Ref<CustomUILabel> storyMainTitleLabel, storySubTitleLabel;
    Ref<SceneObject> storyLockObject;
    Ref<UISprite> newIcon;
    Ref<SceneObject> firstViewingObject, statusUpIconObject;   // the latter: it also makes somebody stronger
    List<Ref<PartsRewardParam>> rewardParams;

    StoryPlateType plateType{};
    int selectId = 0;
    Action<> callBack;
};

// "Chapter 1" and "A Loose End" of a chapter's title
std::pair<std::string, std::string> ChapterTitle(int storyGroupId);
