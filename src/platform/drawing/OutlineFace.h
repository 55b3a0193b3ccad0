#pragma once

#include <memory>
#include <optional>

#include "platform/drawing/Bitmap.h"

struct FT_LibraryRec_;
struct FT_FaceRec_;
class MappedFile;

// The outlines of a font file, drawn a little heavier than they are.
class OutlineFace {
public:
    struct Drawn {
        Bitmap picture;  // white; empty for a blank
        int left = 0;    // from the pen to its left edge
        int top = 0;     // from the base line up to its upper edge
        double advance = 0;
    };

    // How much heavier than usual the font is drawn is told in parts of the size.
    explicit OutlineFace(std::shared_ptr<const MappedFile> file, double heavier = 0);
    ~OutlineFace();
    OutlineFace(const OutlineFace&) = delete;
    OutlineFace& operator=(const OutlineFace&) = delete;

    // Digits and percent signs are drawn narrower than the font has them, since sums have little room.
    static double stretch(char32_t character);
    // What is added to the strokes of a character, in parts of the size: less where there are many, more where they were
    // made narrower.
    static double thickening(char32_t character);

    const std::shared_ptr<const MappedFile>& file() const { return _file; }
    std::optional<Drawn> draw(char32_t character, int pixels) const;  // nothing for a character that the font lacks

private:
    std::shared_ptr<const MappedFile> _file;  // null when there is none
    double _heavier;
    FT_LibraryRec_* _library = nullptr;
    FT_FaceRec_* _face = nullptr;
};
