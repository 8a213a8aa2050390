/*
 * Keeps one manager alive and lets it move every registered root once a frame. Update reads the
 * clocks first, because roots take their time from them, then walks rootList in order and updates
 * the UI manager last. A removed root leaves a null in the list until the next frame or
 * OptimizeAll, so each walk over it has to check for null. The shared settings are loaded once, in
 * Wake; without them globalData stays null and defaults stand in.
 */
#include "motion/runtime/VxRootManager.h"

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "engine/scene/World.h"
#include "motion/runtime/VxRoot.h"
#include "resource/ResourceManager.h"

#include <algorithm>

static constexpr char GLOBAL_DATA_PATH[] = "motions/vxGlobalData.json";

static Ref<VxRootManager> registeredManager;

bool VxRootManager::Exists() { return static_cast<bool>(registeredManager); }

Ref<VxRootManager> VxRootManager::Instance()
{
    // Relies on Wake running within AddComponent: it is Wake that sets registeredManager, which is
    // read again below.
    if (!registeredManager)
        SceneObject::Create("_VxRootManager")->AddComponent<VxRootManager>();
    return registeredManager;
}

void VxRootManager::Wake()
{
    // A surplus manager leaves before it binds any event, so scene loads and clears keep reaching
    // the first one.
    if (registeredManager) {   // the first one stays
        sceneObject->Destroy();
        return;
    }
    registeredManager = this;
    sceneObject->SurviveSceneLoads();
    World::Current().onSceneLoaded += Bind(this, &VxRootManager::OptimizeAll);
    ResourceManager::OnClear = Bind(this, &VxRootManager::OptimizeAll);
    LoadGlobalData();
    UpdateScreenSize();
}

void VxRootManager::LoadGlobalData()
{
    std::optional<std::string> file = Assets::ReadContent(GLOBAL_DATA_PATH);
    if (!file)
        return;
    // Read into an object of its own and taken over only on success, so a broken file never leaves
    // half-read settings in globalData.
    auto data = std::make_unique<VxGlobalData>();
    if (!ReadJson(*file, FieldsOf<VxGlobalData>(), data.get())) {
        Log::Error(std::string(GLOBAL_DATA_PATH) + " is no JSON object with the settings of motions; texts are not drawn");
        return;
    }
    globalData = std::move(data);
    globalData->Initialize();
    SetLocalizeTaget(globalData->localizeTarget);
}

const VxGlobalData& VxRootManager::DefaultData()
{
    static VxGlobalData data;
    data.scrollSpeedValue = 0.02f;
    data.scrollAccelValue = 0.05f;
    return data;
}

const List<std::string>& VxRootManager::GetKeyInputNameList(KeyInput input, int player) const
{
    static const VxPlayerSetting usual = [] {
        VxPlayerSetting setting{"Horizontal", "Vertical", "Submit", "Cancel", {}, {}, {}, {}};
        setting.Initialize();
        return setting;
    }();
    const VxPlayerSetting* found = Settings().GetPlayerSetting(player);
    const VxPlayerSetting& setting = found ? *found : usual;
    switch (input) {
    case HORIZONTAL:
        return setting.runtimeKeyInputHorizontalNameList;
    case VERTICAL:
        return setting.runtimeKeyInputVerticalNameList;
    case SUBMIT:
        return setting.runtimeKeyInputSubmitNameList;
    default:
        return setting.runtimeKeyInputCancelNameList;
    }
}

void VxRootManager::SetLocalizeTaget(const std::string& target)
{
    // Kept even without global data; AddFont needs it again to rebuild the font table for the same
    // language.
    localizeTarget = target;
    if (globalData)
        globalData->UpdateFontTable(target);
}

void VxRootManager::AddFont(const std::string& name, Ref<UIFont> font)
{
    if (globalData) {
        globalData->AddFontToAddFontTable(name, font);
        globalData->UpdateFontTable(localizeTarget);
    }
}

void VxRootManager::UpdateScreenSize()
{
    screenWidth = static_cast<float>(Screen::Width());
    screenHeight = static_cast<float>(Screen::Height());
}

void VxRootManager::AddRoot(VxRoot& root)
{
    // A root listed twice would move twice in one frame.
    if (!ExistRoot(root))
        rootList.push_back(&root);
}

void VxRootManager::RemoveRoot(VxRoot& root)
{
    auto found = std::find(rootList.begin(), rootList.end(), Ref(&root));
    if (found != rootList.end())
        *found = nullptr;   // the frame may be walking the list; the next one closes the gap
}

bool VxRootManager::ExistRoot(const VxRoot& root) const
{
    return std::any_of(rootList.begin(), rootList.end(), [&](const Ref<VxRoot>& other) { return other.Get() == &root; });
}

int VxRootManager::GetUpdateGroup(int interval) const
{
    if (interval <= 0)
        return 0;
    // One count for each phase from 0 to interval. With interval 2 and roots in groups 0, 0 and 1
    // the counts are 2, 1, 0, so the result is 2. On a tie the lowest phase wins.
    std::vector<int> counts(interval + 1);
    for (const Ref<VxRoot>& root : rootList)
        if (root && root->UpdateInterval() == interval)
            counts[root->UpdateGroup() % (interval + 1)]++;
    return static_cast<int>(std::min_element(counts.begin(), counts.end()) - counts.begin());
}

VxBase* VxRootManager::FindData(const SceneObject* object) const
{
    for (const Ref<VxRoot>& root : rootList)
        if (VxBase* found = root ? root->DataOf(object) : nullptr)
            return found;
    return nullptr;
}

void VxRootManager::OptimizeAll()
{
    UpdateScreenSize();
    std::erase(rootList, nullptr);
    fontMaterialTable.clear();   // texts keep theirs
    uiManager.OptimizeAll();
}

void VxRootManager::UpdateTime()
{
    World& world = World::Current();
    currentOneFrameTime = 1 / static_cast<float>(Application::TargetFrameRate());
    currentTime = static_cast<float>(world.UnscaledTime());
    // With game time at 0, a step from 10.00 to 10.02 seconds at a custom scale of 0.5 gives 0.01.
    currentDeltaTime = world.DeltaTime() > 0 ? world.DeltaTime() : (currentTime - prevTime) * customTimeScale;
}

void VxRootManager::Update()
{
    UpdateTime();
    size_t kept = 0;
    // Goes by index and reads the size anew, since a root that is added during the walk may move
    // the list's storage; it then still moves in this frame.
    for (size_t i = 0; i < rootList.size(); i++) {
        if (rootList[i])
            rootList[i]->UpdateRoot();
        // Checked again because a root may have removed itself while it moved. Survivors shift
        // down in order: A, null, B becomes A, B.
        if (rootList[i])
            rootList[kept++] = rootList[i];
    }
    rootList.resize(kept);
    uiManager.Update();
    // Set last, so that PrevTime still gives the previous frame's time to everything that ran
    // above.
    prevTime = currentTime;
}
