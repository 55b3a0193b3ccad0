/*
 * Hands an object back to its factory, if it has one.
 */
#include "puzzle/view/pieces/IGameResource.h"

#include "puzzle/view/pieces/AbstractResourceFactory.h"

void IGameResource::restore() {
    if (factory) factory->restoreResource(*this);
}
