/*
 * Plays the part of the social networks for the game's links: it shows a text that would be
 * posted, serves the picture of an account and lists the strangers as JSON. Nothing here stores a
 * text or sends it on.
 */
#include "platform/data/Files.h"
#include "server/Networks.h"
#include "server/PathGroup.h"

namespace {

// The name is used twice, to choose the page and within the sentence below the quoted text.
ServerAnswer post(std::string_view network, const std::string& text) {
    return networks::page(network, "<blockquote>" + networks::paragraph(text) + "</blockquote>\n" +
                                       networks::paragraph("本物の" + std::string(network) +
                                                           "では、ここから投稿します。文章は、コピーして使えます。"));
}

ServerAnswer tweet(PageRequest& request) {
    return post("Twitter", request.value("text"));
}

// The whole query is the message.
ServerAnswer line(PageRequest& request) {
    return post("LINE", request.query);
}

ServerAnswer picture(PageRequest& request) {
    // Takes what is between the first two slashes: in /123/picture the second is at 4, so 3
    // characters from 1 on give 123. The pattern of this page makes sure that there is a second
    // slash.
    const std::string id = request.path.substr(1, request.path.find('/', 1) - 1);
    const std::string address = networks::pictureOf(request.setup, id);
    if (address.empty()) return {.status = 404, .type = "text/plain", .body = "no picture"};
    // The picture's address starts with the server's own, which is cut off with the slash after it
    // to leave a path among the served files. A file that can't be read gives an empty body, not
    // the 404 above.
    return {.type = "image/png",
            .body = Files(request.setup.served)
                        .read(std::string_view(address).substr(request.setup.address.size() + 1))
                        .value_or("")};
}

ServerAnswer strangers(PageRequest&) {
    Json list = Json::array();
    for (const networks::Account& person : networks::strangers()) {
        list.push(Json::object({{"id", person.id}, {"name", person.name}}));
    }
    return {.body = list.write()};
}

}  // namespace

const PathGroup& networkPages() {
    static const PathGroup group{.pages = {
                                     {"/intent/tweet", tweet},
                                     {"/line/R/msg/text/", line},
                                     {"/friends", strangers},
                                     {"/*/picture", picture},
                                 }};
    return group;
}
