/*
 * Passes requests on to the server and changes one part of the decrypted data on the way back. The
 * data is encrypted again, so it arrives readable and only its content is odd.
 */
#pragma once

#include "Chance.h"
#include "net/Crypter.h"
#include "server/ServerHttp.h"

// The real server, but something in each answer makes no sense.
class OddHttp : public ServerHttp {
public:
    using ServerHttp::ServerHttp;

    // The last changed data in plain, for failure messages; answers passed on unchanged leave it
    // as it was.
    std::string data;

protected:
    void start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) override {
        // Read before the request is moved away. Logging in stays undisturbed, or little else
        // could be reached.
        const bool isOdd = !request.form.empty() && request.address.find("/auth/") == std::string::npos;
        ServerHttp::start(
            number, owner, std::move(request),
            [this, isOdd, answered = std::move(answered)](HttpAnswer answer) {
                if (isOdd) answer.body = spoil(answer.body);
                answered(answer);
            },
            std::move(progress));
    }

private:
    std::string spoil(const std::string& body) {
        Json answer = Json::parse(body).value_or(Json());
        // An answer that is no JSON, such as one cut short, or that has no data goes on unchanged.
        if (!answer.contains("data")) return body;
        const Json odd = withOddPart(*Crypter::uncrypt(answer["data"].toText()));
        data = odd.write();
        answer.set("data", Crypter::fromObj(odd));
        return answer.write();
    }
};
