#pragma once
#include "foundation/utils/Singletons.h"

// An object that lasts for the whole run, for tools to hang on to.
class ZO_EtcTool : public MonoSingleton<ZO_EtcTool> {
    COMPONENT(ZO_EtcTool, MonoSingleton<ZO_EtcTool>)
};
