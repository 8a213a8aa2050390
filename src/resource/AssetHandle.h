// What is known of one downloadable file: whether its bundle is open, and when it may be closed.
#pragma once

#include "engine/base/Fields.h"

enum class eUnloadType : uint8_t {
    None,     // closed by every change of the screen
    Common,   // only on request
    Temp,     // once the next screen is there, or on request
};

class AssetHandle {
public:
    std::string name;
    std::string strCategory;   // when it is downloaded
    int datasize = 0;          // in bytes
    eUnloadType unloadFlag = eUnloadType::None;
    bool reference = false;    // its bundle is open
    bool isReDownloadAsset = true;
};
