#pragma once

#include <memory>
#include <optional>

#include "platform/drawing/Bitmap.h"

struct FT_LibraryRec_;
struct FT_FaceRec_;
struct FT_StrokerRec_;
struct FT_GlyphRec_;
class MappedFile;

// The outlines of a font file, drawn heavier than they are.
class OutlineFace {
public:
    struct Drawn {
        Bitmap picture;  // white; empty for a blank
        int left = 0;    // from the pen to its left edge
        int top = 0;     // from the base line up to its upper edge
        double advance = 0;
    };

    // How much heavier than usual the font is drawn on every side is told in parts of the size.
    explicit OutlineFace(std::shared_ptr<const MappedFile> file, double heavier = 0);
    ~OutlineFace();
    OutlineFace(const OutlineFace&) = delete;
    OutlineFace& operator=(const OutlineFace&) = delete;

    const std::shared_ptr<const MappedFile>& file() const { return _file; }

    // In parts of the size; 0 without a font.
    double ascender() const;
    double lineHeight() const;

    std::optional<Drawn> draw(char32_t character, int pixels) const;  // nothing for a character that the font lacks

private:
    Drawn ink(FT_GlyphRec_* shape, double thicker) const;

    std::shared_ptr<const MappedFile> _file;  // null when there is none
    double _heavier;
    FT_LibraryRec_* _library = nullptr;
    FT_FaceRec_* _face = nullptr;
    FT_StrokerRec_* _stroker = nullptr;
};
