/*
 * Answers with a served HTML file whose places are filled with values. The conditional parts are
 * settled before any value is put in, so a value's text is not read as a condition.
 */
#include "server/ServedPage.h"

#include "platform/data/Files.h"

namespace {

void choose(std::string& html, const servedPage::Values& values) {
    constexpr std::string_view IF = "${if ", END = "${end}";
    for (std::size_t start = html.find(IF); start != html.npos; start = html.find(IF, start)) {
        const std::size_t name = start + IF.size(), text = html.find('}', name) + 1, end = html.find(END, text);
        // A missing brace makes text 0, as npos plus 1 wraps; the rest then stays as it is.
        if (text == 0 || end == html.npos) return;
        const auto value = values.find(html.substr(name, text - 1 - name));
        const bool isShown = value != values.end() && !value->second.empty();
        // The block ends at the first end mark, so blocks can't be nested.
        html.replace(start, end + END.size() - start, isShown ? html.substr(text, end - text) : "");
    }
}

}  // namespace

std::string servedPage::fill(std::string html, const ServerSetup& setup, Values values) {
    values["server"] = setup.address;
    choose(html, values);
    for (const auto& [name, value] : values) {
        const std::string place = "${" + name + "}";
        // Goes on behind the inserted value, or one that holds its own place would be replaced
        // without end.
        for (std::size_t i = html.find(place); i != html.npos; i = html.find(place, i + value.size())) {
            html.replace(i, place.size(), value);
        }
    }
    return html;
}

ServerAnswer servedPage::answer(const PageRequest& request, Values values) {
    auto html = Files(request.setup.served).read(request.path.substr(1));
    if (!html) return {.status = 404, .type = "text/plain", .body = "no page"};
    return {.type = "text/html; charset=utf-8", .body = fill(std::move(*html), request.setup, std::move(values))};
}
