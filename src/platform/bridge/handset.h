// What the phone offers without the Java bridge: its model and id, the share sheet, the sign-in of an iPhone.
#pragma once

#include <functional>
#include <string>

namespace platform {

enum class ShareResult { Unknown, Shared, NotShared };

/// `the<Handset>()`. These bodies are those of a desktop.
class Handset {
public:
    using ShareCallBack = std::function<void(ShareResult, const std::string& shareTarget)>;

    virtual ~Handset() = default;

    virtual std::string model() const { return "Desktop"; }
    /// By its English name, such as "Russian"; "Unknown" for one that the game does not speak.
    virtual std::string systemLanguage() const;
    /// The same in every run of one install.
    virtual std::string uniqueIdentifier() const;

    /// Puts the text on the clipboard, and answers in a later frame. The callback may be empty.
    virtual void share(const std::string& text, ShareCallBack callBack);

    /// The link by which the game was launched or called to the front; whoever has followed it clears it.
    std::string launchLink;

    virtual bool isIPhonePlayer() const { return false; }
    virtual void authenticateLocalUser(std::function<void(bool success)> callBack) { callBack(false); }
};

}  // namespace platform
