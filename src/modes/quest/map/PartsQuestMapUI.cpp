/*
 * Adds the header buttons, event buttons, world name plate and change effects to the common map
 * UI. initOriginal loads the effects and leaves them hidden until a Play method wants them.
 * Changes of view go through the base class and then the header, which holds the state of the
 * view. mapId tells which name plate texture is loaded, so that it can be released before the next
 * one or at the end.
 */
#include "modes/quest/map/PartsQuestMapUI.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/WorldMapDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterWorldmap.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/UITweener.h"
#include "modes/quest/PartsQuestMapEventButtonController.h"
#include "modes/quest/map/PartsQuestMapDifficultyTab.h"
#include "modes/quest/map/PartsQuestMapHeaderButton.h"
#include "modes/quest/map/PartsQuestMapTitleAnimation.h"
#include "outgame/home/PartsHomeIcon.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestMapUtility.h"
#include "sound/SoundManager.h"
#include "ui/util/ExtensionMethods.h"

FIELDS_ON(PartsQuestMapUIBase, PartsQuestMapUI, headerButton, continentAnime, worldNamePlate, eventButtonController)

void PartsQuestMapUI::initOriginal()
{
    eventButtonController->Init();
    changeAreaEffect = LoadLines(eResourceId::UI_EFFECT_QUEST_LINE1);
    changeMapEffect = LoadLines(eResourceId::UI_EFFECT_QUEST_LINE2);
    changeWorldMapAnime =
        resourceMgr->InstantiateAndGetComponent<Animator>(eResourceId::UI_EFFECT_QUEST_CHANGE_WORLD_MAP, sceneObject);
    // Keeps the new animator out of sight until PlayZoom.
    StopChangeWorldMapAnime();
}

void PartsQuestMapUI::OnDestroy()
{
    // With mapId at 0 or below there is no plate to give back. The resource manager may already be
    // gone when the scene is torn down.
    if (mapId > 0 && resourceMgr)
        resourceMgr->UnloadResourceId(eResourceId::WORLD_MAP_NAME_PLATE_TEXTURE, mapId);
}

void PartsQuestMapUI::SetAreaName(int areaId)
{
    auto area = masterDataMgr->masterQuestAreaData->Get(areaId);
    // An unknown area clears the title, so the name of the area before doesn't remain.
    titleAnimation->SetAreaName(area ? area->area_name : "");
}

void PartsQuestMapUI::ChangeAreaMapUI()
{
    PartsQuestMapUIBase::ChangeAreaMapUI();
    headerButton->ChangeAreaMapUI();
}

void PartsQuestMapUI::ChangeWorldMapUI()
{
    PartsQuestMapUIBase::ChangeWorldMapUI();
    headerButton->ChangeWorldMapUI();
}

bool PartsQuestMapUI::IsSelectWorldMap() const { return headerButton->IsSelectWorldMap(); }

void PartsQuestMapUI::SetOnClickChangeMapButton(Action<> callback) { headerButton->SetOnClickChangeMapButton(callback); }

void PartsQuestMapUI::SetOnClickChangeWorldMapButton(Action<> callback)
{
    headerButton->SetOnClickChangeWorldMapButton(callback);
}

Ref<CustomUIButton> PartsQuestMapUI::ChangeMapButton() const { return headerButton->ChangeMapButton(); }
Ref<CustomUIButton> PartsQuestMapUI::ChangeWorldMapButton() const { return headerButton->ChangeWorldMapButton(); }

void PartsQuestMapUI::SetButtonCollider(bool enabled)
{
    // All the groups are switched together, so that no button answers while the others are
    // blocked.
    difficultyTab->SetCollider(enabled);
    headerButton->SetCollider(enabled);
    missionIcon->SetCollider(enabled);
    eventButtonController->SetCollider(enabled);
}

void PartsQuestMapUI::PlayEventButtonAnimation() { eventButtonController->PlayButtonAnimation(); }

// From each world the button leads to the other one, which bears the name of its first course.
void PartsQuestMapUI::SetWorldMapButtonLabel(int areaId)
{
    constexpr int FIRST_COURSE = 1, FIRST_COURSE_OF_WORLD_2 = 4;
    // For an area of world 1 the row 4 is read, so the button bears a name from world 2; for other
    // areas it is row 1.
    bool isWorld1 = QuestMapUtility::GetWorldMapType(areaId) == static_cast<int>(eWorldMapType::WORLD_MAP_1);
    if (auto world = masterDataMgr->masterWorldmap->Get(isWorld1 ? FIRST_COURSE_OF_WORLD_2 : FIRST_COURSE))
        headerButton->SetWorldMapButtonLabel(ConstText::Format(eTextId::TO_CONTENT, world->name));
}

void PartsQuestMapUI::PlayContinentNameAnime(int areaId)
{
    // Without a row for the world the old plate stays, and the animation plays all the same.
    if (auto world = QuestMapUtility::GetWorldMapData(areaId))
        SetWorldMapNamePlate(world->map_id);
    // Rewound first, so that a second call starts over instead of going on from where the tween
    // stands.
    continentAnime->ResetToBeginning();
    continentAnime->PlayForward();
}

void PartsQuestMapUI::HideContinentName()
{
    continentAnime->ResetToBeginning();
    // Switched off after the rewind, so the tween rests at its beginning.
    continentAnime->SetEnabled(false);
}

void PartsQuestMapUI::SetWorldMapNamePlate(int worldMapId)
{
    // The old texture is released before the new one is loaded, even if both are the same world.
    // mapId then changes at once, which keeps OnDestroy releasing the right one.
    if (mapId > 0)
        resourceMgr->UnloadResourceId(eResourceId::WORLD_MAP_NAME_PLATE_TEXTURE, mapId);
    mapId = worldMapId;
    worldNamePlate->SetMainTexture(resourceMgr->LoadWorldMapNamePlateImmediately(mapId));
}

Ref<ParticleSystem> PartsQuestMapUI::LoadLines(eResourceId id)
{
    Ref<SceneObject> lines = resourceMgr->LoadImmediately(id, sceneObject);
    lines->SetActive(false);
    // The object has just been made inactive, so the search must include inactive ones.
    return lines->GetComponentInChildren<ParticleSystem>(true);
}

void PartsQuestMapUI::PlayLines(Ref<ParticleSystem> lines)
{
    // Made active before Play, as LoadLines and StopLines leave the lines inactive.
    lines->SetActive(true);
    lines->Play();
    soundMgr->PlaySe(eSE::SYS_WORLDMAP_WHOOSH);
}

void PartsQuestMapUI::StopLines(Ref<ParticleSystem> lines)
{
    lines->Stop();
    lines->SetActive(false);
}

void PartsQuestMapUI::SetAreaEffectAngleZ(float radians)
{
    // The angle comes in radians and Euler takes degrees: a quarter turn of about 1.571 becomes
    // 90. The lines of changeMapEffect are not turned.
    changeAreaEffect->sceneObject->SetLocalRotation(Quaternion::Euler({0, 0, radians * DEGREES_PER_RADIAN}));
}

float PartsQuestMapUI::PlayZoom(const char* state)
{
    // Without the animator the length is 0, so a caller that waits for it goes on at once.
    if (!changeWorldMapAnime)
        return 0;
    // StopChangeWorldMapAnime leaves the object inactive, so it has to be woken before a state can
    // play.
    changeWorldMapAnime->SetActive(true);
    changeWorldMapAnime->Play(state, 0, 0);
    return changeWorldMapAnime->Length();
}

void PartsQuestMapUI::StopChangeWorldMapAnime() { SetActiveWithCheck(changeWorldMapAnime, false); }
