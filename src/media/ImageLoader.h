#pragma once

#include <string>

#include "platform/drawing/Image.h"

// A picture from a server, drawn at a fixed size. Until it has come, and when it never does, the image shows what it
// showed before.
class ImageLoader : public Image {
public:
    // After every download; its data tells whether the picture shows.
    static inline const EventType COMPLETE{"complete"};

    explicit ImageLoader(TexturePtr texture = nullptr);

    void setSize(double width, double height);  // of this picture and of those that come

    void load(std::string url, const TexturePtr& loadingTexture = nullptr);  // instead of a download that is running
    void close();

    bool isLoaded() const { return _isLoaded; }
    bool isLoading() const { return _request != 0; }

    void dispose() override;

private:
    bool show(const std::string& file);

    double _targetWidth = 0, _targetHeight = 0;
    bool _isLoaded = false;
    int _request = 0;
};
