/*
 * Runs the world behind the quest map: its camera, points, player figure, clouds and colours of
 * the hour. Two controls take turns with one camera; the target control follows the area's point
 * and the normal one lets the player move freely, and they report back through UpdateArea and
 * UpdateWorld. Both of these decide through FadePoints whether names and figure are seen, with
 * uiAlpha as the shared state that the clouds follow in reverse. Init has to come first and
 * SetPointIndex next, because the camera switches start from or lead to the target point.
 */
#include "modes/quest/map/PartsWorldMap.h"

#include "core/util/ColorUtil.h"
#include "data/QuestDefine.h"
#include "data/UnitDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/World.h"
#include "modes/quest/map/CameraControlNormal.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/quest/map/PartsMapBase.h"
#include "modes/quest/map/PartsWorldMapPoint.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestMapUtility.h"
#include "rules/QuestUtility.h"
#include "skeleton/UnitSkeletonController.h"
#include "story/StoryReading.h"
#include "ui/effect/MotionBlur.h"
#include "ui/effect/TiltShift.h"
#include "ui/screen/LayerDefine.h"
#include "ui/util/MathUtil.h"

#include <map>

FIELDS(PartsWorldMap, curCamera, tiltShift, motionBlur, fishEye, terrain, seaMeshRenderer, whitePanelRenderer, clouds,
       changeCloudEffect, cloudShadow, mapLeftTopTrans, mapRightBottomTrans, normalModeObject, hardModeObject,
       Optional(towerObject))

static constexpr float MAP_PIXEL = 0.2f;   // of an area's flat map, in the world
static constexpr float HAZE = 0.5f;         // from near; there is none halfway up

void PartsWorldMap::Init(Ref<Camera> ofWidgets, int index, const List<int>& activeAreaList, Ref<PartsMapBase> map,
                         Action<int, Vector2> onClickPoint)
{
    constexpr int SCROLL_WIDTH = 650, SCROLL_HEIGHT = 650;
    constexpr float HIGHEST = 1300;
    constexpr int STORY_OF_THE_TOWER = 7001000;
    FindManagers();
    viewCamera = ofWidgets;
    viewCamera->isClearing = false;   // it draws over the world
    // Has to run before areaParent, the points and the figure are made below, so that they don't
    // get the world's layer: they belong to the widgets' camera.
    for (Ref<DrawnComponent> drawn : sceneObject->GetComponentsInChildren<DrawnComponent>(true))
        drawn->sceneObject->layer = LayerDefine::LAYER_WORLDMAP;   // which only the world's own camera sees
    // These values are kept untouched, because UpdateWorld and ChangeHardModeColor work out the
    // current haze from them each time. Otherwise the changes would add up.
    hazeColor = curCamera->haze;
    hazeFrom = curCamera->hazeFrom;
    hazeTo = curCamera->hazeTo;
    worldMapIndex = index;
    partsQuestMap = map;
    cameraControlNormal =
        MakeShared<CameraControlNormal>(this, curCamera, map, SCROLL_WIDTH, SCROLL_HEIGHT, HIGHEST);
    cameraControlNormal->SetUpdateAction(Bind(this, &PartsWorldMap::UpdateWorld));
    cameraControlNormal->Stop();
    cameraControlTarget = MakeShared<::CameraControlTarget>(this, curCamera, map, SCROLL_WIDTH, SCROLL_HEIGHT);
    cameraControlTarget->SetUpdateAction(Bind(this, &PartsWorldMap::UpdateArea));

    areaParent = SceneObject::Create("areaParent", sceneObject);
    pointData = resourceMgr->LoadResourceImmediately<WorldMapPointData>(eResourceId::WORLDMAP_POINTDATA, index);
    // Needs both the point data and the normal control, since it ends in UpdateWorld. The figure
    // doesn't exist yet and no point is chosen, so it stays under this object until the first
    // SetPointIndex.
    UpdateAreaList(activeAreaList, onClickPoint);
    CreateCharacter();
    cameraControlTarget->Start();
    UpdateArea();
    // The tower is an optional field, so a map may do without it. Where there is one, it appears
    // only once its story has been viewed.
    if (towerObject)
        towerObject->SetActive(StoryUtility::CheckIsAlreadyViewing(STORY_OF_THE_TOWER));
    ThrowCloudShadows();
}

// What had the same material has the same one again, so that it's still drawn at once.
void PartsWorldMap::ThrowCloudShadows()
{
    // Update moves the texture on without end, so it has to repeat at its edges.
    cloudShadow->wrap = Texture::REPEAT;
    cloudShadow->filter = Texture::NEAREST;   // so soft that nobody sees it, and much cheaper
    auto corner = [](Ref<SceneObject> marker) {
        Vector3 place = marker->Position();
        return Vector4{place.x, place.y, place.z, 0};
    };
    std::map<Material*, Shared<Material>> shaded;
    for (Ref<MeshRenderer> renderer : terrain->GetComponentsInChildren<MeshRenderer>(true)) {
        // The key is the material that the renderer had before. The first renderer with it finds
        // an empty entry and makes the copy; the others with the same key get that copy.
        Shared<Material>& material = shaded[renderer->GetMaterial().Get()];
        if (!material) {
            material = MakeShared<Material>(*renderer->GetMaterial());
            material->SetShader(Shader::Find("Halvane/Map/Land"));
            material->SetTexture("_CloudShadowTex", cloudShadow);
            material->SetVector("_MapLeftTopPos", corner(mapLeftTopTrans));
            material->SetVector("_MapRightBottomPos", corner(mapRightBottomTrans));
            // The map of copies ends with this method, so this list is what keeps them alive.
            // Update also moves the shadows through it.
            landMaterials.Add(material);
        }
        renderer->SetMaterial(&*material);
    }
}

void PartsWorldMap::Update()
{
    constexpr Vector4 WIND{0.012f, 0.005f, 0, 0};   // maps a second
    float time = World::Current().Time();
    // Since the texture repeats, whole maps can be left out of the offset. After 100 seconds x
    // would be 1.2 and becomes 0.2, which looks the same and keeps the number small however long
    // the game runs.
    for (const Shared<Material>& material : landMaterials)
        material->SetVector("_Offset", {std::fmod(WIND.x * time, 1.0f), std::fmod(WIND.y * time, 1.0f)});
}

void PartsWorldMap::OnDestroy()
{
    // The widgets' camera clears the screen itself again, now that no world is drawn under it. It
    // isn't set if Init never ran.
    if (viewCamera)
        viewCamera->isClearing = true;
}

// The points know their areas only by their order.
void PartsWorldMap::UpdateAreaList(const List<int>& activeAreaList, Action<int, Vector2> onClickPoint)
{
    // The figure may hang under a point, and would be destroyed along with it in the loop below.
    if (charaObj())
        charaObj()->SetParent(sceneObject, false);
    for (Ref<PartsWorldMapPoint> icon : iconObjs)
        icon->sceneObject->Destroy();
    iconObjs.Clear();
    for (int areaId : masterDataMgr->masterQuestAreaData->QuestAreaList) {
        // Points are given out in the order of the master data. If a world has five areas but only
        // three points, the first three areas get one and the rest go without.
        if (iconObjs.Count() == pointData->DataList.Count())
            break;
        if (!QuestMapUtility::IsSameMap(worldMapIndex, areaId))
            continue;
        // The point data gets the real area even when it is closed, while the point itself gets 0
        // below.
        pointData->DataList[iconObjs.Count()].areaId = areaId;
        auto icon =
            resourceMgr->InstantiateAndGetComponent<PartsWorldMapPoint>(eResourceId::PARTS_WORLDMAP_POINT, areaParent);
        icon->Initialize(activeAreaList.Contains(areaId) ? areaId : 0, onClickPoint);
        iconObjs.Add(icon);
    }
    // The new points start without place, figure or alpha, so all three are applied again from the
    // current state.
    SetCharacterParent();
    UpdateWorld();
    ApplyAlpha();
}

void PartsWorldMap::CreateCharacter()
{
    constexpr int DEPTH = 40;
    using Motion = eSkeletonCharacterAnimeId;
    int unitId = UserData::Instance()->UserInfo->FavoriteUnitId;
    unitSkeletonController = ::UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, unitId,
                                                                           UnitDefine::USER_DATA_RARITY, sceneObject);
    // Without a skeleton the map works on with no figure. charaObj then answers null, and the
    // methods that use the figure check for that.
    if (!unitSkeletonController)
        return;
    unitSkeletonController->SetDepth(DEPTH);
    unitSkeletonController->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
    unitSkeletonController->PlayAnime(Motion::IDLE, true);
    charaObj()->SetLocalPosition(QuestDefine::WORLD_MAP_UNIT_SKELETON_POS);
    charaObj()->SetLocalScale(QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE);
}

Ref<SceneObject> PartsWorldMap::charaObj() const
{
    return unitSkeletonController ? unitSkeletonController->sceneObject : nullptr;
}

void PartsWorldMap::SetCharacterParent()
{
    // Before the first SetPointIndex the index is -1, and it may also lie beyond the points that
    // got an area. In both cases the figure stays where it is.
    if (charaObj() && targetPointIndex >= 0 && targetPointIndex < iconObjs.Count())
        charaObj()->SetParent(iconObjs[targetPointIndex]->sceneObject, false);
}

void PartsWorldMap::PlayCharaLanding()
{
    if (!unitSkeletonController)
        return;
    unitSkeletonController->PlayAnime(eSkeletonCharacterAnimeId::LANDING, false);
    unitSkeletonController->EntryAnime(eSkeletonCharacterAnimeId::IDLE);
}

// The points lie in the world, their names between the widgets.
void PartsWorldMap::UpdateWorld()
{
    constexpr float HIGH = 0.5f;
    for (int i = 0; i < iconObjs.Count(); i++) {
        SceneObject& icon = *iconObjs[i]->sceneObject;
        // The next line overwrites this place with one in the widgets' space, so it has to be set
        // back to the world's first. Otherwise each step would convert the result of the step
        // before.
        icon.SetLocalPosition(pointData->DataList[i].pos);
        icon.SetPosition(viewCamera->ViewportToWorld(curCamera->WorldToViewport(icon.Position())));
    }
    float pinch = cameraControlNormal->Pinch();
    float higher = cameraControlNormal->Length() - CameraControl::TARGET_LENGTH_MIN;
    // The haze moves away by as much as the camera has risen above its lowest length, so that the
    // land below doesn't sink into it.
    curCamera->hazeFrom = hazeFrom + higher;
    curCamera->hazeTo = hazeTo + higher;
    // With a pinch of 0 the panel has alpha 0.5, with 0.2 it has 0.3, and from 0.5 on it is gone.
    whitePanelRenderer->SetColor(WHITE.WithAlpha(std::max(0.0f, HAZE - pinch)));
    // The type turns to WORLD only when the camera has arrived, so names don't come in on the way
    // there. Above half the height they go out again.
    if (isEnableCharaColor)
        FadePoints(type == eWorldMapDataType::WORLD && pinch <= HIGH);
}

void PartsWorldMap::UpdateArea()
{
    if (isEnableCharaColor)
        FadePoints(false);
}

void PartsWorldMap::FadePoints(bool isIn)
{
    constexpr float FADE_TIME_MAX = 0.3f;
    Routine& fade = isIn ? fadeIn : fadeOut;
    // This is called at every camera step, so a fade that is done or already running in this
    // direction must not start anew.
    if (uiAlpha == (isIn ? 1 : 0) || fade.IsRunning())
        return;
    StopFades();
    float to = isIn ? 1 : 0;
    // A fade that turns round halfway starts from the alpha reached and takes only its share of
    // the time: from 0.4 to 1 it is 0.6 times 0.3, or 0.18 seconds.
    fade = StartRoutine(Fade(to, std::abs(to - uiAlpha) * FADE_TIME_MAX, Lerp));
}

Routine PartsWorldMap::Fade(float to, float seconds, float (*between)(float from, float to, float part))
{
    float from = uiAlpha;
    for (float elapsed = 0; elapsed < seconds;) {
        elapsed += World::Current().DeltaTime();
        // The part is capped at 1, so that a long last frame ends at the goal and not beyond it.
        uiAlpha = between(from, to, std::min(elapsed / seconds, 1.0f));
        ApplyAlpha();
        co_await NextFrame();
    }
}

void PartsWorldMap::StopFades()
{
    StopRoutine(fadeIn);
    StopRoutine(fadeOut);
}

void PartsWorldMap::ApplyAlpha()
{
    for (Ref<PartsWorldMapPoint> icon : iconObjs) {
        icon->SetActive(uiAlpha != 0);
        // Points with area 0, which UpdateAreaList hands to closed areas, are switched on and off
        // with the others but don't fade.
        if (icon->AreaId() != 0)
            icon->SetAlpha(uiAlpha);
    }
    if (unitSkeletonController)
        unitSkeletonController->SetCurColor(WHITE.WithAlpha(uiAlpha));
    SetCloudAlpha(uiAlpha);
}

void PartsWorldMap::SetCloudAlpha(float pointAlpha)
{
    constexpr float OVER_THE_CLOUDS = 350;
    bool isHigh = curCamera->sceneObject->LocalPosition().y >= OVER_THE_CLOUDS;
    // As the names go, the clouds come: with names at 0.25 they have 0.75. Below the height of 350
    // they would hang behind the camera, so they stay invisible.
    for (Ref<MeshRenderer> cloud : clouds)
        cloud->SetColor(hourColor.WithAlpha(isHigh ? 1 - pointAlpha : 0));
}

void PartsWorldMap::SetCloudActive(bool active)
{
    for (Ref<MeshRenderer> cloud : clouds)
        cloud->SetActive(active);
    // The 0 is the alpha of the points, not of the clouds. From high up the clouds are therefore
    // fully visible after this call, and from lower down not at all.
    SetCloudAlpha(0);
}

void PartsWorldMap::SetFarSight(bool active)
{
    whitePanelRenderer->SetActive(active);
    curCamera->bulge = active ? fishEye : 0;
}

// An area without a point of its own is seen from the first one.
void PartsWorldMap::SetPointIndex(int pointIndex)
{
    // Must be less than the number of points in the data, because TargetPoint reads the list
    // without a check.
    pointIndex = std::max(pointIndex, 0);
    if (pointIndex == targetPointIndex)
        return;
    bool isFirst = targetPointIndex == -1;
    targetPointIndex = pointIndex;
    // At the first call there is no earlier place to travel from, so the camera is put there at
    // once.
    if (isFirst) {
        SetFarSight(false);
        cameraControlTarget->SetPos(TargetPoint());
    }
    cameraControlTarget->SetTargetPos(TargetPoint(), searchTargetQuestPos());
    SetCharacterParent();
}

Vector3 PartsWorldMap::TargetPoint() const { return pointData->DataList[targetPointIndex].pos; }

ScrollOffsetData PartsWorldMap::GetScrollOffsetData(int pointIndex, bool isNormal) const
{
    const auto& offsets = pointData->ScrollOffsetDataList;
    // Hard quests, and areas without an entry such as index -1, get an offset with default values.
    return isNormal && pointIndex >= 0 && pointIndex < offsets.Count() ? offsets[pointIndex] : ScrollOffsetData();
}

// Where the quest lies that the player will look for, seen from the middle of its area.
Vector3 PartsWorldMap::searchTargetQuestPos() const
{
    auto temp = TempData::Instance();
    auto user = UserData::Instance();
    int areaId = temp->SelectedAreaId, count = 0, scrollWidth = 0;
    // True if no quest is selected, which is -1, or if the selected one lies in another area. Only
    // then may an open quest be proposed in its place.
    bool isChoiceElsewhere = temp->SelectedQuestId == -1 || QuestUtility::GetAreaId(temp->SelectedQuestId) != areaId;
    Ref<const Master::QuestData> first, target;
    for (auto quest : masterDataMgr->masterQuestData->dictionary()) {
        int id = quest->quest_id;
        if (quest->area_id != areaId)
            continue;
        count++;
        // The first quest of the area is the fallback and also gives the scroll width. It isn't
        // tested further, so it stays the target unless a later one replaces it.
        if (count == 1) {
            first = target = quest;
            scrollWidth = std::abs(quest->position_x);
        } else if (id == temp->SelectedQuestId || id == temp->CurrentNormalTabQuestId || id == temp->CurrentHardTabQuestId) {
            // A quest that is selected or current in one of the tabs wins over a proposed one, and
            // the last match counts.
            target = quest;
        } else if (target == first && isChoiceElsewhere && !user->IsConditionQuestCleared(id) &&
                   user->QuestMapParameterDictionary.ContainsKey(id)) {
            // Takes the first later quest that is open but not cleared. If the second is cleared,
            // the third open and the fourth locked, it is the third; once target has moved on,
            // this case no longer applies.
            target = quest;
        }
    }
    // Although const, this method also tells the map its quest count and scroll width. An area
    // without quests reports 0 and is seen from its middle.
    partsQuestMap->SetActiveQuestCount(count);
    if (!target)
        return {};
    partsQuestMap->SetActiveScrollWidth(scrollWidth);
    float widest = float(partsQuestMap->GetScrollWidth());
    // Turns flat map pixels into world units: a position_x of 400 becomes 80, then is held within
    // the scroll width on both sides. The height isn't limited.
    return {std::clamp(MAP_PIXEL * float(target->position_x), -widest, widest), MAP_PIXEL * float(target->position_y)};
}

void PartsWorldMap::SwitchControllCamera(eWorldMapDataType next, Action<> finished)
{
    // If this view is already on, nothing happens and finished isn't called.
    if (next == type)
        return;
    SetFarSight(next == eWorldMapDataType::WORLD);
    if (next == eWorldMapDataType::DUNGEON) {
        cameraControlNormal->Stop();
        // The target control takes over angle and place from the normal one, so that the flight
        // begins where the player left the camera.
        cameraControlTarget->SetCurrentParam(cameraControlNormal->DefaultAngle(), cameraControlNormal->Pos());
        type = next;
        cameraControlTarget->SetTargetDungeonPoint(TargetPoint(), searchTargetQuestPos(), finished);
        return;
    }
    cameraControlTarget->StopScroll();
    float angle = cameraControlNormal->DefaultAngle();
    cameraControlNormal->SetAngle(angle);
    // The target control flies up to the point first. Only on arrival does the normal one take
    // over at that same point, and type changes before finished runs, so the caller already sees
    // the new view.
    cameraControlTarget->SetTargetWorldPoint(angle, TargetPoint(), Bind(this, [this, finished] {
        cameraControlTarget->StopScroll();
        cameraControlNormal->SetPos(TargetPoint());
        cameraControlNormal->Start();
        type = eWorldMapDataType::WORLD;
        finished();
    }));
}

void PartsWorldMap::ForceChangeCameraWorld()
{
    type = eWorldMapDataType::WORLD;
    SetFarSight(true);
    // Keeps the camera steps from fading the points by themselves. Only the end of PlayZoomIn
    // allows it again, and no control is started here.
    isEnableCharaColor = false;
    cameraControlTarget->Stop();
    cameraControlTarget->StopScroll();
    cameraControlNormal->Stop();
    cameraControlNormal->SetPos(TargetPoint());
}

void PartsWorldMap::PlayZoomOut(float seconds)
{
    CameraStop();
    isEnableCharaColor = false;
    StopFades();
    cameraControlNormal->PlayZoomOut(seconds);
    // Takes half the zoom, so in a zoom of one second names and figure are gone after 0.5.
    fadeOut = StartRoutine(Fade(0, seconds / 2, MathUtil::EaseIn));
}

void PartsWorldMap::PlayZoomIn(float seconds)
{
    CameraStop();
    isEnableCharaColor = false;
    StopFades();
    // The new world arrives without names and figure. Once the zoom has ended and fading is
    // allowed again, UpdateWorld can bring them in.
    uiAlpha = 0;
    ApplyAlpha();
    cameraControlNormal->PlayZoomIn(seconds, Bind(this, [this] {
        isEnableCharaColor = true;
        SetCloudActive(true);
    }));
}

void PartsWorldMap::SetCameraOffset(Vector3 offset)
{
    // Both controls get it, so that the view doesn't jump when one takes over from the other.
    cameraControlNormal->SetCameraOffset(offset);
    cameraControlTarget->SetCameraOffset(offset);
    UpdateArea();
}

void PartsWorldMap::CameraStop()
{
    cameraControlNormal->Stop();
    cameraControlTarget->Stop();
    cameraControlTarget->StopScroll();
}

void PartsWorldMap::CameraPlay()
{
    cameraControlNormal->Play();
    cameraControlTarget->Play();
}

void PartsWorldMap::CameraPause()
{
    cameraControlNormal->Pause();
    cameraControlTarget->Pause();
}

void PartsWorldMap::ChangeHardModeColor(eQuestMapTimeZone timeZone)
{
    bool isNight = timeZone == eQuestMapTimeZone::NIGHT;
    hourColor = ColorUtil::Color(isNight ? eColor::QUEST_MAP_NIGHT : eColor::WHITE);
    for (Ref<MeshRenderer> renderer : terrain->GetComponentsInChildren<MeshRenderer>(true))
        renderer->SetColor(hourColor);
    // Worked out from the haze by day, so changing the hour repeatedly doesn't darken it further.
    // The clouds take on hourColor when SetCloudAlpha next runs.
    curCamera->haze = hazeColor * hourColor;
    // A reference to the member, so that each sea material is loaded when its hour first comes and
    // then kept.
    Ref<Material>& sea = isNight ? seaNightMaterial : seaMaterial;
    if (!sea)
        sea = resourceMgr->LoadResourceImmediately<Material>(
            isNight ? eResourceId::WORLD_MAP_SEA_NIGHT_MATERIAL : eResourceId::WORLD_MAP_SEA_MATERIAL, worldMapIndex);
    seaMeshRenderer->SetMaterial(sea);
    normalModeObject->SetActive(!isNight);
    hardModeObject->SetActive(isNight);
}

void PartsWorldMap::PlayChangeCloudEffect()
{
    // Particles left from the last burst are removed, so that it starts afresh.
    changeCloudEffect->Clear();
    changeCloudEffect->Play();
}

void PartsWorldMap::SetMotionBlurEnable(bool enable) { motionBlur->SetEnabled(enable); }
void PartsWorldMap::SetEnabledTiltShift(bool enable) { tiltShift->SetEnabled(enable); }
