/*
 * Hands a pooled part back through its factory, or does nothing without one.
 */
#include "puzzle/view/IGameResource.h"

#include "puzzle/view/AbstractResourceFactory.h"

void IGameResource::restore() {
    if (factory) factory->restoreResource(*this);
}
