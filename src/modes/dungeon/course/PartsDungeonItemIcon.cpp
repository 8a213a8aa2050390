/*
 * Dresses one floor of the course: its chest, its button and the figure that waits there.
 * Initialize stores the kind of floor, and both the answer to a tap and the choice of figure in
 * ShowWhoWaits depend on it, so it has to come first. Whole figures go through Place, while the
 * silhouette is a resource of its own and is set up separately.
 */
#include "modes/dungeon/course/PartsDungeonItemIcon.h"

#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "data/UnitUtility.h"
#include "engine/base/Format.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"
#include "modes/dungeon/course/DungeonSilhouette.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsDungeonItemIcon, itemBoxSprite, pedestalSprite, enemyPosOffset, floorIconButton, unitDirection)

using namespace DungeonDefine;

void PartsDungeonItemIcon::Initialize(const DungeonQuest& floor, eKind kind, Action<> onClick)
{
    currentType = kind;
    onClickCallback = std::move(onClick);
    // Chest 40001 gives "40001_open_unlock" on a cleared floor and "40001_unopen_unlock" on the
    // others.
    itemBoxSprite->SetSpriteName(Format("{0}_{1}_unlock", floor.ChestId, kind == eKind::CLEARED ? "open" : "unopen"));
    using enum CustomUIButton::eButtonSE;
    floorIconButton->ChangeEnabledSE(kind == eKind::CURRENT ? OK : CANCEL);
    floorIconButton->onClick = {Bind(this, &PartsDungeonItemIcon::OnClick)};
}

// A cleared floor has no branch here, so a tap on it has no effect beyond the button's own.
void PartsDungeonItemIcon::OnClick()
{
    if (currentType == eKind::CURRENT)
        onClickCallback();
    else if (currentType == eKind::LATER)
        viewMgr->OpenNoticeWindow(eTextId::DUNGEON_NOT_CHALLENGE);
}

// The boss is seen from afar; of the others only the next one is.
void PartsDungeonItemIcon::ShowWhoWaits(const DungeonQuest& floor, bool isLast, int bossId)
{
    // The last floor shows its boss whatever its kind is. Without a list of opponents the caller's
    // bossId stands in.
    if (isLast)
        CreateEnemyUnit(floor.VersusUnitList.IsEmpty() ? bossId : floor.VersusUnitList[0]->UnitId);
    else if (currentType == eKind::LATER)
        CreateSilhouette(floor);
    else if (!floor.VersusUnitList.IsEmpty())
        CreateShadowUnit(*floor.VersusUnitList[0]);
}

// Shared by shadow and boss, so that both idle at the same spot and depth and differ only in
// scale.
void PartsDungeonItemIcon::Place(Ref<UnitSkeletonController> figure, Vector3 scale) const
{
    if (!figure)
        return;   // nobody knows what he looks like
    figure->SetDepth(ENEMY_UNIT_DEPTH);
    figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    figure->PlayAnime(eSkeletonCharacterAnimeId::IDLE, true);
    figure->sceneObject->SetLocalScale(scale);
    figure->sceneObject->SetLocalPosition(CHARA_INIT_CENTER_POS);
}

void PartsDungeonItemIcon::CreateShadowUnit(const DungeonUnit& unit)
{
    int unitId = UnitUtility::GetUnitResourceId(unit.UnitId);
    int skin = UnitUtility::GetSetSkinNo(unit, UnitDefine::eSkinType::Sd);
    auto figure = UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_SHADOW, unitId, skin, enemyPosOffset);
    // A shadow gets the common battle animations in addition to its own, which Place loads before
    // it starts the idle one.
    if (figure)
        figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
    Place(figure, ScaleTo(unitDirection, CHARA_SINGULAR_SCALE));
    // The smoke doesn't depend on the figure: it rises even if no figure could be loaded.
    if (auto smoke = resourceMgr->InstantiateAndGetComponent<ParticleSystem>(eResourceId::FX_SHADOW, enemyPosOffset))
        smoke->Play();
}

void PartsDungeonItemIcon::CreateEnemyUnit(int enemyId)
{
    // Turned round because of how bosses are drawn: a floor that looks RIGHT gives a scale of -1.2
    // in x and 1.2 in y.
    Place(UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, UnitUtility::GetUnitResourceId(enemyId),
                                                      1, enemyPosOffset),
          ScaleTo(Opposite(unitDirection), BOSS_SINGULAR_SCALE));
}

void PartsDungeonItemIcon::CreateSilhouette(const DungeonQuest& floor)
{
    auto shape = resourceMgr->InstantiateAndGetComponent<DungeonSilhouette>(eResourceId::DUNGEON_SILHOUETTE, enemyPosOffset);
    if (!shape)
        return;
    // LEFT mirrors the whole group, with -40 in x and 40 in y.
    shape->sceneObject->SetLocalScale(ScaleTo(unitDirection, SILHOUETTE_SINGULAR_SCALE));
    shape->sceneObject->SetLocalPosition(CHARA_INIT_CENTER_POS);
    shape->Show(floor);
}

// Adds up three local positions, so a scale or rotation of the pedestal or the icon would not be
// taken into account.
Vector3 PartsDungeonItemIcon::PlaceOfUnit() const
{
    return sceneObject->LocalPosition() + pedestalSprite->sceneObject->LocalPosition() + enemyPosOffset->LocalPosition();
}
