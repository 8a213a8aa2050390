// What has opened is announced.
#pragma once

void RegisterRelease();
