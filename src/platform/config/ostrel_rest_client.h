// Fetches the configuration document, and tries again after ever longer waits. Nothing in the game starts it.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/routine.h"

namespace Network {

class OstrelRestClient : public engine::Behaviour {
public:
    static engine::Ref<OstrelRestClient> createGameObject();

    /// The service's scheme and host: the custom text "ConfigServiceUrl" of the configuration.
    std::string serviceUrl;
    /// What the last fetch found out.
    bool hasInternet = false;
    engine::Event<> onRemoteDataChanged;

    void created() override;
    void initConfig();

private:
    engine::Routine startGetConfig();
    engine::Routine getFromRemote();
    engine::Routine Retry();
    void store(const std::string& body);

    int retries = 1;  // the next wait's exponent
    bool retreiveInfo = false;
};
BOOST_DESCRIBE_STRUCT(OstrelRestClient, (), ())

}  // namespace Network
