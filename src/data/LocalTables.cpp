/*
 * Holds the one set of tables, made at the first call.
 */
#include "data/LocalTables.h"

LocalTables& LocalTables::instance() {
    static LocalTables tables;
    return tables;
}
