// The layers by which cameras tell what they draw.
#pragma once

namespace LayerDefine {

constexpr int LAYER_DEFAULT = 0;
constexpr int LAYER_UI = 5;
constexpr int LAYER_DIALOG = 9;
constexpr int LAYER_WORLDMAP = 10;

}
