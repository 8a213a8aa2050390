#pragma once

// Cameras, and the loaders of textures and atlases.
void RegisterRender();
