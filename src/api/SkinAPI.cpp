#include "api/SkinAPI.h"

SkinAPI& SkinAPI::getInstance() {
    static SkinAPI api;
    return api;
}
