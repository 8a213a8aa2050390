// The square portrait that stands for a unit in lists, parties and reports: its picture, a frame for its rank, its
// stars, and as much around it as the screen wants to tell. All of it is a button.
//
//     auto icon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, place);
//     icon->SetUnitIconForUserUnit(unitId);
//
// Icons are filled again and again. Each fill begins with a clean one; only its size, whether it shows the position,
// and what its button does stay.
#pragma once

#include "data/UnitDataForView.h"
#include "engine/base/Format.h"
#include "rules/UnitSort.h"
#include "rules/eUnitIcon.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class PartsCrossFadeLabel;
class PartsStarControl;
class Texture;
class UISprite;
class UITable;
class UITexture;
enum class eColorGradation : int;
struct ClanDispatchUnit;
struct DungeonUnit;
struct NodeFavoriteUnitInfo;
struct TowerUnit;
struct UnitDataForClanMember;
struct UserCoopUnitParam;
namespace Master {
struct EnemyParameter;
}

class UnitIcon : public CustomUIScrollContentObject {
public:
    // An id of nobody, or an empty record, gives the empty icon. They also show the level.
    void SetUnitIconForUserUnit(int unitId);
    void SetUnitIconFromUnitData(const Shared<UnitData>& unit, bool isShadow = false, bool isOther = false);
    void SetUnitIconFromUnitDataForView(const Shared<UnitDataForView>& unit, bool isShadow = false,
                                        bool isOther = false);
    void SetUnitIconFromClanDispatchUnit(const ClanDispatchUnit& unit, eUnitIconTopLeftSprite kind);   // a lent one
    void SetUnitIconFromEnemyParameter(Ref<const Master::EnemyParameter> enemy, bool isShadow = false);
    void SetUnitIconFromEnemyParameterWithEnemyColor(Ref<const Master::EnemyParameter> enemy, int enemyColorId);
    void SetUnitIconFromDungeonUnit(const Shared<DungeonUnit>& unit, bool isShadow = false);
    void SetUnitIconFromTowerUnit(const Shared<TowerUnit>& unit, bool isShadow = false);
    void SetUnitIconFromUserCoopUnitParam(const Shared<UserCoopUnitParam>& unit, bool isOther = false);
    void SetUnitIconFromClanMember(const Shared<UnitDataForClanMember>& unit);   // an empty record hides it

    // A skin of 0 follows from the rarity. Enemies have a frame of their own and no stars.
    void SetUnitIcon(int unitId, int rarity, int skin, int rank, bool hasUniqueEquip, bool isShadow = false);
    void SetUnitIconWithEnemyColor(int unitId, int enemyColorId);
    void SetSimpleUnitIcon(int unitId, int rank = 1, int rarity = 1, int skin = 0, bool isShadow = false);   // no stars
    void SetSimpleUnitIcon(const UnitDataForView& unit, bool isShadow = false, bool isOther = false);
    void SetSimpleUnitIcon(const NodeFavoriteUnitInfo& unit, bool isShadow = false, bool isOther = false);
    void SetNonCharacter();   // an empty place
    void SetUnknownIcon();

    // Single parts, after a fill
    void SetTopLeftValue(eUnitIconTopLeftSprite kind, const std::string& value);
    void SetTopLeftSprite(eUnitIconTopLeftSprite kind);   // with the value of the player's own unit
    void SetTopLeftSprite(UnitSort::eSortType type) { SetTopLeftSprite(UnitSort::SortTypeToTopLeftSprite(type)); }
    void SetBottomLabel(eUnitIconBottomLabel kind, const FormatArguments& arguments = {});
    void SetOverBottomTextGradation(eColorGradation textColor);   // of the label that is there
    void SetBottomLabelCrossFade(const List<eTextId>& texts);
    void SetBattlePosIconActive(bool isOn);
    void SetRarity(int rarity);
    void SetVisibleStarIcon(bool isVisible);
    void SetRank(int rank);
    void SetWhiteFrame();
    void SetUniqueEquip(bool isOn);   // a mark that takes turns with the stars
    void SetScale(eUnitIconScale kind);
    static float GetIconScale(eUnitIconScale kind);

    // Only icons with gauges show them.
    virtual void SetGaugeValues(int, int, int) {}   // HP, the most HP, TP
    virtual void SetDisplayText(const std::string&) {}   // in their place
    // Only icons of lent units show this.
    struct Rental {
        std::string ownerName;
        int gold;
        int timesLeft = -1, maxTimes = 1;   // -1: as often as one likes
    };
    virtual void SetRental(const Rental&) {}

    // A check mark alone also disables the icon; one on an icon with a label at its bottom doesn't.
    bool IsCheck() const;
    void SetCheck(bool isOn);
    bool IsDisable() const;
    void SetDisable(bool isOn);   // its taps go to onDisabledClick

    int UnitId() const { return unitId; }
    eUnitIconBottomLabel BottomSpriteType() const { return bottomSpriteType; }
    Ref<CustomUIButton> ButtonObject() const { return curUIButton; }
    int OtherUserViewerId = 0;   // whose unit it is; 0: the player's

    void Fields(FieldList& list) override;

private:
    void initialize(int unitId, int rarity = 0, bool hasUniqueEquip = false);
    void setUnitTexture(int skin, bool isShadow);
    void SetBattlePosition();
    void updateTable();

    Ref<UITexture> unitTexture;
    Ref<UISprite> rankFrameSprite;
    Ref<CustomUILabel> statusNameLabel, statusValueLabel;   // one line at the top
    Ref<UISprite> statusIcon;
    Ref<CustomUILabel> overBottomLabel;
    Ref<PartsCrossFadeLabel> partsCrossFadeLabel;   // in its place, for several texts
    Ref<UISprite> checkIcon, battlePosIcon;
    Ref<PartsStarControl> starControl, uniqueIconControl;
    List<Ref<UITable>> uiTableArray;   // close up what is hidden
    Ref<CustomUIButton> curUIButton;

    int unitId = 0;   // 0: none
    eUnitIconScale iconScale = eUnitIconScale::NONE;
    eUnitIconBottomLabel bottomSpriteType = eUnitIconBottomLabel::NONE;
    bool isBattlePos = false;
};
