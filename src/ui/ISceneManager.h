#pragma once

#include <memory>
#include <string_view>

#include "data/IContext.h"

class WindowManager;

// Who switches between the scenes, as the scenes see it.
class ISceneManager {
public:
    virtual ~ISceneManager() = default;

    virtual WindowManager& windowManager() = 0;
    virtual void gotoMapScene(std::string_view gameStageType, std::shared_ptr<IContext> result) = 0;
};
