#pragma once

#include <functional>
#include <vector>

#include "platform/drawing/Sprite.h"

// What cut-ins and celebrations are made of.
namespace bursts {

std::vector<Point> ring(int count, Point center, double radiusX, double radiusY);

// At each place once, one after the other in any order, for as long as the owner is there.
void fireShuffled(Owner& owner, const std::vector<Point>& places, double interval, std::function<void(Point)> fire);

// Colored lights, and a little later a star above them. Outside of a play somebody has to move whatever is thrown.
void firework(Owner& owner, Sprite& layer, Point place, int setUpId = 0, std::function<void()> thrown = [] {});

}  // namespace bursts
