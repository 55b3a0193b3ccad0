/*
 * Checks the signature against a published example, then signs a request and works the signature
 * out again from the header that was sent.
 */
#include "platform/network/OAuth.h"

#include <gtest/gtest.h>

namespace {

// The example of the standard itself.
TEST(OAuth, SignsAsOthersDo) {
    const oauth::Parameters parameters{{"file", "vacation.jpg"},
                                       {"size", "original"},
                                       {"oauth_consumer_key", "dpf43f3p2l4k3l03"},
                                       {"oauth_token", "nnpp935s01sl7vtp"},
                                       {"oauth_signature_method", "HMAC-SHA1"},
                                       {"oauth_timestamp", "1191242096"},
                                       {"oauth_nonce", "kllo9940pd9333jh"},
                                       {"oauth_version", "1.0"}};
    EXPECT_EQ(oauth::signature("http://photos.example.net/photos", parameters, "kd94hf93k423kf44", "pfkkdhi9sl3r4s00"),
              "tR3+Ty81lMeYAr/Fid0kMTYa/WM=");
}

TEST(OAuth, ASignedHeaderReadsBack) {
    const HttpRequest request =
        oauth::sign({"https://a.test/x", {{"q", "1 & 2"}}}, oauth::Place::HEADER, {"game", "s"}, {"player", "t"});
    oauth::Parameters all = oauth::readHeader(request.headers.at(0).second);
    // The header carries the oauth parameters but not those of the query, which are signed as well
    // and have to be put back.
    all.insert({"q", "1 & 2"});
    EXPECT_EQ(all["oauth_token"], "player");
    // The set now holds the signature itself, which has to be left out of what is signed for the
    // two to agree.
    EXPECT_EQ(all["oauth_signature"], oauth::signature("https://a.test/x", all, "s", "t"));
    // Another token secret has to give another signature.
    EXPECT_NE(all["oauth_signature"], oauth::signature("https://a.test/x", all, "s", "u"));
}

}  // namespace
