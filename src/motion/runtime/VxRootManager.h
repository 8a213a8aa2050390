// Moves every placed motion asset once a frame, and keeps what they share. It comes into being with the first of them,
// and stays.
#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"
#include "motion/runtime/VxGlobalData.h"
#include "motion/runtime/VxTypes.h"
#include "motion/ui/VxUIManager.h"

#include <map>

class VxBase;
class VxRoot;

class VxRootManager final : public Component {
public:
    static Ref<VxRootManager> Instance();   // made when there is none
    static bool Exists();

    void AddRoot(VxRoot& root);   // once
    void RemoveRoot(VxRoot& root);
    bool ExistRoot(const VxRoot& root) const;

    // Forgets what is gone, and reads the screen's size again: after scene loads, on screen changes, and when a
    // presentation has closed.
    void OptimizeAll();

    // The phase that the fewest roots with this interval have
    int GetUpdateGroup(int interval) const;

    template <class T>
    Ref<T> GetVxBaseFromGameObject(const SceneObject* object) const   // of whichever root
    {
        return dynamic_cast<T*>(FindData(object));
    }

    // In seconds. While game time stands still, real time takes its place, at the custom scale.
    float CurrentDeltaTime() const { return currentDeltaTime; }
    float CurrentTime() const { return currentTime; }   // real, also while the game pauses
    float PrevTime() const { return prevTime; }
    float CurrentOneFrameTime() const { return currentOneFrameTime; }   // of the program; 0 before the first update
    void SetCustomTimeScale(float scale) { customTimeScale = scale; }

    // In pixels, as of the last OptimizeAll
    float ScreenWidth() const { return screenWidth; }
    float ScreenHeight() const { return screenHeight; }

    VxUIManager& UIManager() { return uiManager; }

    // Settings, which have defaults while there is no global data
    const VxGlobalData& Settings() const { return globalData ? *globalData : DefaultData(); }
    bool ExistGlobalData() const { return globalData != nullptr; }
    VxGlobalData* GlobalData() const { return globalData.get(); }

    // The inputs of a player; an unknown one has those of the first
    enum KeyInput { HORIZONTAL, VERTICAL, SUBMIT, CANCEL };
    const List<std::string>& GetKeyInputNameList(KeyInput input, int player) const;

    // The language for which fonts are chosen
    const std::string& LocalizeTarget() const { return localizeTarget; }
    void SetLocalizeTaget(const std::string& target);
    void AddFont(const std::string& name, Ref<UIFont> font);

    // Shaders by what they do. A kind that a family lacks is drawn as its normal one.
    enum ShaderFamily { PLANE_MAIN, PLANE_A8, PLANE_NO_TEX_ALPHA, TEXT_MAIN, TEXT_ICON };
    const Shader* GetShader(ShaderFamily family, VxShaderTypes type);

    int GetSortingLayerIndex(const std::string& name) const;   // -1: none
    std::string GetSortingLayerName(int index) const;          // "": none

    // Materials of texts, shared by all that look alike. A text that writes values of its own takes a copy.
    Shared<Material> GetFontMaterial(const std::string& fontName, VxShaderTypes type, int stencilRef);   // null: no font
    Shared<Material> GetFontIconMaterial(const std::string& iconName, VxShaderTypes type, int stencilRef);
    Shared<Material> CloneFontMaterial(const Shared<Material>& material, const std::string& id);

    struct BlurKernel {
        std::vector<float> offsetsX, offsetsY, weights;
    };
    const BlurKernel& GetGaussianBlurValue(int quality, int precision);   // both from 1 to 3

private:
    void Wake() override;
    void Update() override;

    static const VxGlobalData& DefaultData();
    void LoadGlobalData();
    void UpdateTime();
    void UpdateScreenSize();
    VxBase* FindData(const SceneObject* object) const;
    Shared<Material> TextMaterial(const std::string& name, ShaderFamily family, VxShaderTypes type, int stencilRef);

    std::vector<Ref<VxRoot>> rootList;   // in the order in which they move
    VxUIManager uiManager;
    std::unique_ptr<VxGlobalData> globalData;
    std::string localizeTarget;

    float screenWidth = 0, screenHeight = 0;
    float currentTime = 0, prevTime = 0;
    float currentOneFrameTime = 0, currentDeltaTime = 0;
    float customTimeScale = 1;

    std::map<ShaderFamily, std::vector<const Shader*>> shaderTables;
    std::map<std::string, Shared<Material>> fontMaterialTable;
    std::map<int, BlurKernel> gaussianBlurValueTable;
};
