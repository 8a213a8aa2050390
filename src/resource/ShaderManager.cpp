#include "resource/ShaderManager.h"

#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

// The engine has every shader that the program can use. What is downloaded with them only has to stay open.
void ShaderManager::LoadRegistShader()
{
    if (resourceMgr->LoadAssetBundleImmediately(eBundleId::SHADER_COMMON))
        resourceMgr->RegistCommonAsset(eBundleId::SHADER_COMMON);
}

const Shader* ShaderManager::Find(const std::string& name) { return Shader::Find(name); }
