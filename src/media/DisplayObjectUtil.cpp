/*
 * Moves the pivot of a display object without shifting the picture, and writes out the chain of
 * its parents with their touch flags.
 */
#include "media/DisplayObjectUtil.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>
#include <typeinfo>

#include "platform/drawing/Sprite.h"

namespace {

std::string className(const DisplayObject& object) {
    const char* const mangled = typeid(object).name();
    // The demangler allocates the name with malloc, hence `std::free` as the deleter. It returns
    // null on failure, and then the raw name is used.
    const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(mangled, nullptr, nullptr, nullptr),
                                                      std::free);
    return name ? name.get() : mangled;
}

}  // namespace

void DisplayObjectUtil::pivotTo(DisplayObject& object, double x, double y) {
    // Must run before `setPivot`, since it needs the old pivot. At x 100, pivot 0 and scale 2, a
    // new pivot of 10 moves the object to 120.
    object.moveTo(object.x() + (x - object.pivotX()) * object.scaleX(),
                  object.y() + (y - object.pivotY()) * object.scaleY());
    object.setPivot(x, y);
}

void DisplayObjectUtil::pivotToCenter(DisplayObject& object, double width, double height) {
    // Rounds down to a whole pixel: a width of 75.8 gives a pivot of 37.
    const auto half = [](double length) { return std::floor(std::trunc(length) / 2); };
    pivotTo(object, half(width < 0 ? object.width() : width), half(height < 0 ? object.height() : height));
}

std::string DisplayObjectUtil::checkTouchable(const DisplayObject& object) {
    std::string text = "Check touchable : " + className(object);
    for (const DisplayObject* one = &object; one; one = one->parent()) {
        text += "\n  " + className(*one) + " : " + (one->isTouchable() ? "true" : "false");
    }
    return text;
}
