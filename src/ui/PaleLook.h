#pragma once

class DisplayObject;

// Of a button that can't be tapped: it loses its colors and nearly fades, but its letters keep their dark rims.
namespace paleLook {

void set(DisplayObject& button, bool isPale);

}
