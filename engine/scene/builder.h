#pragma once

#include <concepts>

namespace orbitfall {

class Node;

// Builds a node's components and children: a plain function, or one that serves a whole family and takes the member's number.
class Builder {
public:
    Builder() = default;
    template <std::convertible_to<void (*)(Node&)> F>
    Builder(F build) : plain(build) {}
    Builder(void (*build)(Node&, int), int number) : numbered(build), number(number) {}

    bool operator==(const Builder&) const = default;
    explicit operator bool() const { return plain || numbered; }
    void operator()(Node& root) const {
        if (plain) plain(root);
        if (numbered) numbered(root, number);
    }

private:
    void (*plain)(Node&) = nullptr;
    void (*numbered)(Node&, int) = nullptr;
    int number = 0;
};

}  // namespace orbitfall
