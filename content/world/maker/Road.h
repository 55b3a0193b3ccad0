#pragma once

#include <string>

#include "Area.h"

// What the land has of the road. The map lays a straight pale line on top of it.
namespace road {

std::string bed(const Area& area);      // with a clearing around each stop
std::string bridges(const Area& area);  // where it leads from shore to shore

}  // namespace road
