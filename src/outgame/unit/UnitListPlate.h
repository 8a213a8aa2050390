// One unit in the list of all of them: its picture, its stars, and the value by which the list is sorted. Whoever isn't there
// yet is grey, and shows how many of the memories that bring her have been collected.
#pragma once

#include "engine/base/Callback.h"
#include "rules/UnitSort.h"
#include "ui/screen/UITextureAutoLoader.h"
#include "ui/widget/CustomUIScrollContentObject.h"

#include <array>
#include <optional>

class CustomUIButton;
class CustomUILabel;
class PartsStarControl;
class UIProgressBar;
class UISprite;
class UITexture;

class UnitListPlate final : public Component {
public:
    // GET: all is there that it takes. CLASS: another form of a character whom the player has.
    NAMED_ENUM_IN_CLASS(UnitPlateType, NONE, UNIT_GET, UNIT_UNGET, CLASS_GET, CLASS_UNGET)

    void SetUpPlate(int newUnitId, UnitPlateType type, UnitSort::eSortType sortType);
    Ref<CustomUIButton> UIButton() const { return uiButton; }
    int CurrentUnitId() const { return unitId; }
    UnitPlateType PlateType() const { return plateType; }

    void Fields(FieldList& list) override;

private:
    void ShowOwned(const UnitParameter& unit, UnitSort::eSortType sortType);
    void ShowSortValue(const UnitParameter& unit, UnitSort::eSortType sortType);
    void ShowMissing();
    void setUniqueEquipIcon(bool isWorn);
    void setReleaseInfo();

    Ref<UISprite> plateFrameSprite;   // tells its rank
    Ref<UITexture> unitTexture;
    Ref<CustomUILabel> unitNameLabel, unitParameter;
    Ref<UISprite> unitHeartSprite;
    Ref<SceneObject> notificationObject;   // there is something to do for it
    Ref<CustomUIButton> uiButton;
    Ref<PartsStarControl> starIcon, uniqueEquipIcon;   // the latter takes turns with the stars
    Ref<SceneObject> releaseOK;
    Ref<UIProgressBar> memoryGauge;
    Ref<UISprite> memoryFill;   // golden when she is nearly there
    Ref<CustomUILabel> memoryLabel;

    int unitId = 0;
    UnitPlateType plateType = UnitPlateType::NONE;
    std::optional<UITextureAutoLoader> itemThumbnailAutoLoader;
};

// A line of the list: three units, or a title.
class UnitListPlates final : public CustomUIScrollContentObject {
public:
    static constexpr int PLATE_MAX = 3;

    struct Unit {
        int unitId = 0;   // 0: nobody
        UnitListPlate::UnitPlateType type = UnitListPlate::UnitPlateType::NONE;
    };
    using Units = std::array<Unit, PLATE_MAX>;

    void Initialize(eTextId title);
    void Initialize(const Units& units, int line, UnitSort::eSortType sortType, Action<int> onTap,
                    Action<int, UnitListPlate::UnitPlateType> onDisabledTap);
    Ref<CustomUIButton> GetTutorialUnitPlate(int unitId) const;   // none when she isn't in this line

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> titleObject;
    Ref<CustomUILabel> titleLabel;
    List<Ref<SceneObject>> plateTransforms;
    List<Ref<UnitListPlate>> plates;
};
