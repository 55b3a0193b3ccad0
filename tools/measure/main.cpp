#include "Figure.h"

// usage: measure [WORD]
int main(int count, char** arguments) {
    return Figure::reportAll(count > 1 ? arguments[1] : "") ? 0 : 1;
}
