// The device's managers, and the addresses of the servers as launch settings.
#pragma once

void RegisterDevice();
