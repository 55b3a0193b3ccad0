#pragma once

#include <utility>
#include <vector>

// What becomes of a cell: a plain one stays, a crumbling one falls away after some erasures.
class MapItemData {
public:
    MapItemData(int xId, int yId, unsigned turn, bool isOneTurnLost = false);

    unsigned turn() const { return _turn; }  // erasures that it still bears; 0 where there is no cell any more
    void setId(int xId, int yId);            // a carousel has carried it to another place

    // An erasure on the cell. In mode 1 its piece has become something better, and falls with it at once.
    void update(unsigned damage, int mode = 0);
    void updateMotion();  // shows how close it is to falling, or lets it fall

    // Pairs in [0, 1) by which all layers of the cell wobble alike.
    const std::vector<std::pair<double, double>>& randomNumSet(int num = 10);

private:
    enum class State { FIXED, CRUMBLING, GONE };

    void fallAway();
    void dropCover();

    int _xId, _yId;
    unsigned _turn;
    State _state;
    std::vector<std::pair<double, double>> _randomNumSet;
};
