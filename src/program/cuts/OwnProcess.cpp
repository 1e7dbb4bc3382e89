/*
 * Lets work run in a forked child whose output and exit status tell how it ended, and provides
 * copied and temporary folders.
 */
#include "program/cuts/OwnProcess.h"

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <fstream>
#include <sstream>

#include "engine/text/Format.h"

namespace fs = std::filesystem;

std::string InOwnProcess(const fs::path& log, const std::function<void()>& work) {
    // What is still buffered would be inherited by the child and written twice.
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child == 0) {
        if (!std::freopen(log.c_str(), "w", stdout) || dup2(STDOUT_FILENO, STDERR_FILENO) < 0) _exit(3);
        // The alarm's signal ends a child that hangs, so the parent's wait ends too.
        alarm(600);  // sanitizers take their time
        int code = 0;
        try {
            work();
        } catch (const std::exception& fault) {
            std::printf("%s\n", fault.what());
            code = 1;
        }
        std::fflush(nullptr);
        // Skips the destructors and exit handlers that the child has inherited from its parent.
        _exit(code);
    }
    int status = 0;
    waitpid(child, &status, 0);
    if (status == 0) return "";
    std::ostringstream said;
    said << std::ifstream(log).rdbuf();
    // This is the raw status of waitpid: exit code 1 reads 256, a kill by signal 9 reads 9.
    return Format("ended with {0}:\n{1}", status, said.str());
}

void CopyFolder(const fs::path& from, const fs::path& to) {
    fs::create_directories(to);
    for (const auto& entry : fs::directory_iterator(from)) {
        const std::string name = entry.path().filename();
        if (entry.is_directory())
            CopyFolder(entry.path(), to / name);
        else if (!name.ends_with(".backup") && !name.ends_with(".spare") && !name.ends_with("-shm"))
            fs::copy_file(entry.path(), to / name, fs::copy_options::overwrite_existing);
    }
}

PassingFolder::PassingFolder() {
    // mkdtemp overwrites the six X in place, so the name must be a writable string.
    std::string name = fs::temp_directory_path() / "wildpact-XXXXXX";
    if (!mkdtemp(name.data())) throw std::runtime_error("there is no place for a new folder");
    _path = name;
}

PassingFolder::~PassingFolder() { fs::remove_all(_path); }
