# Lists the files that the asset server has: `cmake -DFOLDER=… -P manifest.cmake`. The stamp of each is that of its content,
# so players fetch again what has changed, and nothing else. Ids whose files are the same name the first of them.
function(list_files MANIFEST)
  list(TRANSFORM ARGN PREPEND ${FOLDER}/)
  file(GLOB FILES RELATIVE ${FOLDER} ${ARGN})
  list(SORT FILES)
  set(ITEMS "")
  set(STAMPS "")
  foreach(FILE IN LISTS FILES)
    file(MD5 ${FOLDER}/${FILE} STAMP)
    get_filename_component(ID ${FILE} NAME_WE)
    get_property(SOURCE GLOBAL PROPERTY ${STAMP})
    if(NOT SOURCE)
      set(SOURCE ${FILE})
      set_property(GLOBAL PROPERTY ${STAMP} ${SOURCE})
    endif()
    string(APPEND ITEMS "    <item id=\"${ID}\" src=\"${SOURCE}\" update=\"${STAMP}\" preload=\"0\" description=\"\"/>\n")
    string(APPEND STAMPS ${STAMP})
  endforeach()
  string(MD5 STAMP "${STAMPS}")
  file(WRITE ${FOLDER}/manifest/${MANIFEST}
    "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<update update=\"${STAMP}\">\n  <cache>\n${ITEMS}  </cache>\n</update>\n")
endfunction()

list_files(area.xml map_[0-9]* game_bg*)
list_files(common.xml common_banner_* open_area_skin_* skin_thumb_*.atf skin_thumb_*.xml specialstage_*.atf
           specialstage_*.xml)
foreach(SKIN 1_matsuri_0 1_matsuri_1 1_matsuri_2 1_matsuri_3 1_matsuri_4 1_matsuri_complete
             2_ocean_0 2_ocean_1 2_ocean_2 2_ocean_3 2_ocean_4)
  list_files(skin_${SKIN}.xml ${SKIN}_*)
endforeach()
