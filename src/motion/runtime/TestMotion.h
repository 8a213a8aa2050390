// A motion asset on the stage, for one test.
#pragma once

#include "engine/app/Application.h"
#include "engine/render/RegisterRender.h"
#include "engine/scene/TestWorld.h"
#include "motion/runtime/RegisterMotion.h"
#include "motion/runtime/VxAsset.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxPlane.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxRootManager.h"
#include "motion/runtime/VxText.h"

// The members are built before the constructor's body runs, so the world is already there when the
// types are registered.
struct MotionStage {
    MotionStage()
    {
        RegisterRender();
        RegisterMotion();
        // The same rate as the step in Frames.
        Application::SetTargetFrameRate(60);
    }

    Ref<VxRoot> Place(const std::string& text)
    {
        // This frees the asset of an earlier call, so roots that use it must be gone by then.
        asset = std::make_unique<VxAsset>("test", text);
        Ref<SceneObject> top = SceneObject::Create("top"), object = SceneObject::Create(VxCommon::RootName, top);
        // Inactive until the asset is set, so that the root doesn't wake up without one.
        object->SetActive(false);
        Ref<VxRoot> root = object->AddComponent<VxRoot>();
        root->SetAsset(asset.get());
        object->SetActive(true);
        return root;
    }
    void Frames(int count) { world.Frames(count, 1 / 60.0f); }
    template <class T>
    Ref<T> Find(const Ref<VxRoot>& root, const std::string& path)
    {
        return root->Find<T>(*root->sceneObject, path);
    }

    // Members are destroyed from last to first, so the world goes before the asset. Keep this
    // order.
    std::unique_ptr<VxAsset> asset;   // outlives its roots
    TestWorld world;
};
