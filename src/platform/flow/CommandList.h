#pragma once

#include <deque>

#include "platform/flow/CommandItem.h"

// Commands that run as one. The owner is the object whose functions stand in the list; once it is released they are
// passed over, and the list goes on with the rest.
class CommandList : public Command {
public:
    explicit CommandList(const Ref<Owner>& owner) : _owner(owner) {}

    virtual void add(const CommandItems& items);         // at the end, also while the list runs
    virtual void insert(const CommandItems& items) = 0;  // right behind the running command, for this run only
    template <OneCommandItem... Items>
    void insert(Items&&... items) {
        insert(oneByOne(std::forward<Items>(items)...));
    }

protected:
    friend class Command;

    virtual bool isSerial() const = 0;
    virtual void onChildEnded(Command& child, bool completed, bool enforced) = 0;

    std::vector<CommandPtr> convert(const CommandItems& items) const;
    void start(Command& child);
    static void letGo(Command& child) { child._parent = nullptr; }  // it runs on alone

    std::vector<CommandPtr> _commands;

private:
    Ref<Owner> _owner;
};

class SerialList : public CommandList {
public:
    using CommandList::CommandList;
    void add(const CommandItems& items) override;
    void insert(const CommandItems& items) override;

protected:
    bool isSerial() const override { return true; }
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;
    void onChildEnded(Command& child, bool completed, bool enforced) override;

private:
    void advance();

    std::deque<CommandPtr> _left;  // of this run
    CommandPtr _current;
    bool _advancing = false;  // steps that complete at once are looped over, not nested
};

class ParallelList : public CommandList {
public:
    using CommandList::CommandList;
    void add(const CommandItems& items) override;
    void insert(const CommandItems& items) override;

protected:
    bool isSerial() const override { return false; }
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;
    void onChildEnded(Command& child, bool completed, bool enforced) override;

private:
    void startAll(const std::vector<CommandPtr>& commands);

    std::vector<CommandPtr> _running;
    bool _starting = false;
};
