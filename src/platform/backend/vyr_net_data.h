// One request to the backend, and the envelope in which it travels.
#pragma once

#include <any>
#include <functional>
#include <memory>

#include "platform/records/enums.h"
#include "platform/records/vyr_model_base.h"

namespace VyrFramework::Runtime {

enum class ERequestStatus { RS_NONE = 0, RS_MYDATA = 1, RS_URL = 2, RS_END = 3 };
enum class ERequestConnectType { RCT_NONE = 0, RCT_Http = 1, RCT_SocketIO = 2, RCT_WSocket = 3 };

struct VyrNetData : VyrModelBase {
    /// Gets the request back with its `ResponseData` after a success, and with its `ErrorCode` after a failure.
    using CallBack = std::function<void(CallBackStatus, const VyrNetData&)>;

    /// The error code of a request that has had no answer.
    static constexpr int noAnswer = -404;

    // Who every envelope comes from.
    static std::string& PlayerId();
    static int& AreaId();

    /// Takes the next sequence number. Without `isToJson`, the data is a text that holds JSON already.
    VyrNetData(std::string command, engine::Json data, CallBack callBackFc, bool queue = false, bool asyn = true,
               bool isToJson = true);

    std::string Command;
    engine::Json RequestData;
    std::any ResponseData;  // made by the command delegate
    CallBack CallBackFc;
    bool Queue;  // such a request is never sent
    bool Asyn;
    bool IsToJson;
    int Index;
    std::int64_t Time;  // milliseconds, of its making or its last serialisation
    std::string ChannelId;
    int GameId = 0;  // 0 stands for that of the configuration
    ERequestStatus RequestStatus = ERequestStatus::RS_MYDATA;
    ERequestConnectType RequestConnectType = ERequestConnectType::RCT_Http;
    std::string SerializedStr;   // a ready-made body
    std::string UrlStr;          // in place of the service's server address
    bool ThirdPartyUrl = false;  // a plain GET of UrlStr, without an envelope

    std::string Serialize();

    template <class T>
    void DeSerialize(std::string_view value) {
        if (value.empty()) return;
        if (std::optional<T> answer = Create<T>(value)) ResponseData = std::move(*answer);
    }

private:
    std::string payload() const;
    std::string envelope() const;
};

using NetRequest = std::shared_ptr<VyrNetData>;

}  // namespace VyrFramework::Runtime
