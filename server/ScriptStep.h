// Lets scripts order the local server about, as GameServer.h tells:
//     server fault load/index status=500
//     server time 2018/04/05 12:59:50
#pragma once

void RegisterServer();
