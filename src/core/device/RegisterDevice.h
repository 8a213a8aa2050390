// The device's managers, and its launch settings, such as the addresses of the servers.
#pragma once

void RegisterDevice();
