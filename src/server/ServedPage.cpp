#include "server/ServedPage.h"

#include "platform/data/Files.h"

std::string servedPage::fill(std::string html, const ServerSetup& setup, Values values) {
    values["server"] = setup.address;
    for (const auto& [name, value] : values) {
        const std::string place = "${" + name + "}";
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
