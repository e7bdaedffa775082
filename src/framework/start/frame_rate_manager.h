// How many frames a second the player has chosen.
#pragma once

class FrameRateManager {
public:
    static FrameRateManager& GetInstance();

    /// Applies the stored rate. Where none is stored yet, chooses one by the machine's memory.
    void OnInit();
    /// Stores it and applies it.
    void SetFrameRate(int frameRate);
    /// What the window is to keep to.
    int targetFrameRate() const { return target_; }

    int memoryMegabytes = machineMemoryMegabytes();

private:
    static int machineMemoryMegabytes();

    int target_ = 60;
};
