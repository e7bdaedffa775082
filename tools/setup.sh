# Sourced by ./play, ./test and the tools: installs what is missing, and builds.
set -euo pipefail

root=$(realpath "$(dirname "${BASH_SOURCE[0]}")/..")
preset=${PRESET:-release} # or debug, or sanitize
build=$root/build/$preset

packages=(
    g++ cmake ninja-build ccache mold pkg-config
    libbox2d-dev libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libsdl2-mixer-dev libsimde-dev
    libboost1.81-dev nlohmann-json3-dev libsqlite3-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libenet-dev
    libgtest-dev libgmock-dev libbenchmark-dev
    fonts-cantarell fonts-noto-cjk
)

install_packages() {
    local installed missing=() package as_root=()
    installed=$(dpkg-query --show --showformat='${db:Status-Status} ${Package}\n' "${packages[@]}" 2>/dev/null || true)
    for package in "${packages[@]}"; do
        grep -qxF "installed $package" <<<"$installed" || missing+=("$package")
    done
    ((${#missing[@]})) || return 0

    echo "Installing ${missing[*]}" >&2
    ((EUID == 0)) || as_root=(sudo)
    if ! { "${as_root[@]}" apt-get update -qq &&
        "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}"; } >&2; then
        echo "That has failed, for the reason above. To install them by hand, root runs: apt-get update && apt-get install --no-install-recommends ${missing[*]}" >&2
        exit 1
    fi
}

# A build folder is full of absolute paths: in a checkout that was moved or copied it has to be made anew.
is_configured() {
    [[ -f $build/build.ninja && $(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$build/CMakeCache.txt") -ef $root ]]
}

# Prints to the error stream only: what a program says on its output stays its own.
prepare() {
    install_packages
    if ! mkdir -p "$build" || [[ ! -w $build ]]; then
        echo "You may not write to $build. Have root delete $root/build, or build in a clone of your own." >&2
        exit 1
    fi
    is_configured || cmake --fresh -S "$root" --preset "$preset" --log-level=WARNING >&2
    ninja -C "$build" "$@" >&2
}
