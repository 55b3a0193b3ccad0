// Makes the game's font smaller: make_font <font> <result>. It keeps the outlines of all characters, and drops how they are
// fitted to coarse screens, joined to others and written downwards, since the game needs none of it.

#include <hb-subset.h>

#include <cstdio>
#include <fstream>

int main(int count, char** arguments) {
    if (count != 3) {
        std::fputs("usage: make_font <font> <result>\n", stderr);
        return 2;
    }
    hb_face_t* const font = hb_face_create(hb_blob_create_from_file(arguments[1]), 0);
    if (hb_face_get_glyph_count(font) == 0) {
        std::fprintf(stderr, "make_font: %s is no font\n", arguments[1]);
        return 1;
    }
    hb_subset_input_t* const wanted = hb_subset_input_create_or_fail();
    hb_subset_input_set_flags(wanted, HB_SUBSET_FLAGS_NO_HINTING);
    hb_face_collect_unicodes(font, hb_subset_input_unicode_set(wanted));
    hb_set_t* const dropped = hb_subset_input_set(wanted, HB_SUBSET_SETS_DROP_TABLE_TAG);
    for (const char* const table : {"GSUB", "GPOS", "GDEF", "vhea", "vmtx", "post"}) {
        hb_set_add(dropped, hb_tag_from_string(table, -1));
    }
    hb_face_t* const smaller = hb_subset_or_fail(font, wanted);
    unsigned size = 0;
    const char* const bytes = smaller ? hb_blob_get_data(hb_face_reference_blob(smaller), &size) : nullptr;
    std::ofstream result(arguments[2], std::ios::binary);
    result.write(bytes, size);
    result.close();
    if (size > 0 && result) return 0;
    std::fprintf(stderr, "make_font: can't make %s\n", arguments[2]);
    return 1;
}
