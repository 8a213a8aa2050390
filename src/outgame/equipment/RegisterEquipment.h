// The equipment that belongs to one unit alone.
#pragma once

void RegisterEquipment();
