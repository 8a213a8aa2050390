// The categories by which the lists of downloads sort their files: which of them a player needs when. Those that end in
// "tmp" are deleted again by the next start.
#pragma once

#include "engine/base/List.h"

#include <string>

namespace AssetBundleEditorTag {

inline const List<std::string> ARRAY_DOWNLOAD_CATEGORY_COMMON = {"tutorial0", "tutorial1", "tutorial2", "common"};
inline const List<std::string> ARRAY_DOWNLOAD_CATEGORY_TUTORIAL0 = {"tutorial0", "tutorial0tmp"};
inline const List<std::string> ARRAY_DOWNLOAD_CATEGORY_TUTORIAL1 = {"tutorial0", "tutorial0tmp", "tutorial1",
                                                                    "tutorial1tmp"};
inline const List<std::string> ARRAY_DOWNLOAD_CATEGORY_TUTORIAL2 = {"tutorial0",    "tutorial0tmp", "tutorial1",
                                                                    "tutorial1tmp", "tutorial2",    "tutorial2tmp"};
inline const List<std::string> ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH = {
    "tutorial0", "tutorial0tmp", "tutorial1", "tutorial1tmp", "tutorial2", "tutorial2tmp", "common"};
inline const List<std::string> ARRAY_DOWNLOAD_CATEGORY_TEMP = {"tutorial0tmp", "tutorial1tmp", "tutorial2tmp",
                                                               "everytmp"};

constexpr char strCommonShaderName[] = "shader_common.kesp";

}
