// The way to a service on other machines. It answers as the service does, or that it has failed.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace orbitfall {

class ServiceLine {
public:
    // "https://one.example:8100,https://two.example:8100": where one does not answer, the next is asked.
    // An authority is the file of a certificate to trust in place of the machine's own.
    explicit ServiceLine(std::string_view addresses, const std::string& authority = {});
    ~ServiceLine();

    std::string Answer(std::string_view question, std::string_view token);  // from one thread

private:
    struct Way;
    std::vector<std::unique_ptr<Way>> ways;
    size_t current = 0;
};

}  // namespace orbitfall
