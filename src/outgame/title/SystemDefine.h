// Where the game begins once everything stands.
#pragma once

namespace SystemDefine {

void StartSplash();

}
