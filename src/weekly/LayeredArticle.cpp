/*
 * Puts the parts of all rows into the list itself, one layer after the other, so that later layers
 * are drawn over earlier ones.
 */
#include "weekly/LayeredArticle.h"

void LayeredArticle::spread(const std::vector<LayeredArticle*>& rows, Sprite& list, double x) {
    for (int layer = 0; layer <= static_cast<int>(Layer::NAME); ++layer) {
        for (const LayeredArticle* row : rows) {
            for (const Part& part : row->_parts) {
                if (static_cast<int>(part.layer) != layer) continue;
                list.addChild(*part.object);
                // Offsets add up, so rows are spread once: y 5 in a row at 200 gives 205.
                part.object->moveTo(x + part.object->x(), row->fixedY + part.object->y());
            }
        }
    }
}
