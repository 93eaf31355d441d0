# Readies a Debian or Ubuntu machine for the game: installs what is missing and starts a virtual screen where there is none.
# For play, test and pack, which source it; other systems have what is needed. With needs_postgres set, a PostgreSQL server is installed, too.

cd "$(dirname "${BASH_SOURCE[0]}")/.."
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# What the game needs of a Linux system: each library, and the package that has it on Debian and Ubuntu.
needed_libraries=(libGL.so.1:libgl1 libX11.so.6:libx11-6 libXrandr.so.2:libxrandr2 libXinerama.so.1:libxinerama1 libXcursor.so.1:libxcursor1
    libXi.so.6:libxi6 libXext.so.6:libxext6 libXrender.so.1:libxrender1 libasound.so.2:libasound2 libfontconfig.so.1:libfontconfig1
    libicuuc.so.:libicu libssl.so.3:libssl3)

# Those that the system lacks, a line each.
missing_libraries() {
    local known entry
    known=$(PATH=$PATH:/sbin:/usr/sbin ldconfig -p)
    for entry in "${needed_libraries[@]}"; do
        [[ $known == *${entry%%:*}* ]] || echo "$entry"
    done
}

as_root() { if [ "$(id -u)" = 0 ]; then "$@"; else command -v sudo > /dev/null && sudo "$@"; fi; }

# The first of these packages that this release of the system knows.
known() {
    local package
    for package; do
        if [ -n "$(apt-cache madison "$package" 2> /dev/null)" ]; then echo "$package"; return; fi
    done
    echo "$1"
}

install_missing() {
    command -v apt-get > /dev/null || return 0
    local missing=() packages=() entry package
    for entry in $(missing_libraries); do missing+=("${entry#*:}"); done
    [ -n "$(ls /usr/lib/*/dri/swrast_dri.so /usr/lib/*/libgallium-*.so 2> /dev/null)" ] || missing+=(libgl1-mesa-dri)
    [ -e /etc/ssl/certs/ca-certificates.crt ] || missing+=(ca-certificates)
    if [ -n "${needs_postgres:-}" ] && ! command -v postgres > /dev/null && [ ! -d /usr/lib/postgresql ]; then missing+=(postgresql); fi
    if [ -z "${DISPLAY:-}" ]; then
        command -v Xvfb > /dev/null || missing+=(xvfb)
        command -v xauth > /dev/null || missing+=(xauth)
    fi
    [ ${#missing[@]} -gt 0 ] || return 0

    echo "Some packages are missing: ${missing[*]}"
    local may_install=yes
    as_root apt-get update -qq || may_install=
    for package in "${missing[@]}"; do
        case $package in
            libasound2 | libssl3) package=$(known "${package}t64" "$package") ;;
            libicu) package=$(apt-cache search --names-only '^libicu[0-9]+$' | cut -d' ' -f1 | sort -V | tail -1) ;;
        esac
        packages+=("${package:-libicu-dev}")
    done
    if [ -z "$may_install" ] ||
        ! as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${packages[@]}" > /dev/null; then
        echo "Ask somebody who may install packages to run: apt-get install ${packages[*]}" >&2
        exit 1
    fi
}

# Runs a command where it can open windows.
on_screen() {
    if [ -n "${DISPLAY:-}" ] || ! command -v xvfb-run > /dev/null; then "$@"
    else xvfb-run -a -s "-screen 0 1920x1080x24 -noreset" "$@"; fi
}

install_missing
command -v dotnet > /dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
# A program that was built finds the SDK by itself only where the system keeps it.
export DOTNET_ROOT="${DOTNET_ROOT:-$(dirname "$(readlink -f "$(command -v dotnet)")")}"
