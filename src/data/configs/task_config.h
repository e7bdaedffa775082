// The daily tasks. Ids count from 1.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

struct TaskConfig {
    struct Task {
        int id = 0;
        std::string textDes;  // a text key
        int reward = 0;       // gold
        int modle = 0;        // the duel type
        int difficulty = 1;
        int weapon = 0;
        int AI = 0;   // the opponent's strength, 1 to 3
        int win = 0;  // rounds to win
    };

    std::vector<Task> tasks;

    /// Any task whose weapon is in the game; none when there is no such task.
    const Task* GetRandomTask() const;
    /// None for an id without a row.
    const Task* GetTask(int taskID) const;
};
BOOST_DESCRIBE_STRUCT(TaskConfig::Task, (), (id, textDes, reward, modle, difficulty, weapon, AI, win))
BOOST_DESCRIBE_STRUCT(TaskConfig, (), (tasks))
