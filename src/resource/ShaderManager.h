// Finds shaders by their names, also those that were downloaded.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/render/Shader.h"

class ShaderManager final : public ManagerSingleton<ShaderManager> {
public:
    void LoadRegistShader();                             // once the lists of downloads are there
    static const Shader* Find(const std::string& name);   // null when there is none

private:
    void onInit() override {}
};
