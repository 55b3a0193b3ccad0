/*
 * Gives the one shared instance, made at the first call.
 */
#include "api/LocalTables.h"

LocalTables& LocalTables::instance() {
    static LocalTables tables;
    return tables;
}
