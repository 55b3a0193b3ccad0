#pragma once

#include <functional>

#include "data/MessageContext.h"
#include "media/ImageLoader.h"
#include "ui/EmbedFontText.h"
#include "ui/LabelBalloonButton.h"
#include "ui/ScrollListArticle.h"

// A message in the inbox: who has sent it, its title, and the button that opens it, once.
class MessageWindowArticle : public ScrollListArticle {
public:
    static constexpr double HEIGHT = 172;

    MessageWindowArticle(double top, const MessageContext& message, std::function<void()> onReceive);

    const int messageId;

private:
    void addPicture(const UserContext& sender);
    void addTitle();
    void addButton(std::function<void()> onReceive);

    Owned<Image> _base;
    Owned<ImageLoader> _picture;
    EmbedFontText _title;
    LabelBalloonButton _button;
    bool _isTaken = false;
};
