# Sourced by the commands in the project's folder: finds the .NET SDK, installs the Debian packages that are missing.

say() { printf '%s\n' "$*" >&2; }

need_dotnet() {
    local found
    found=$(command -v dotnet) || { say "The .NET 10 SDK is missing: install it and make sure that 'dotnet' is on the path."; exit 1; }
    # The built programs look for the runtime here; the SDK may stand in any folder.
    found=$(readlink -f "$found")
    export DOTNET_ROOT="${found%/*}" DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1
}

# One pair for each package: a file that it brings, the package's name.
packages_to_play='/usr/lib/*/libGL.so.1 libgl1
/usr/lib/*/libEGL.so.1 libegl1
/usr/lib/*/libssl.so.3 libssl3
/usr/lib/*/libasound.so.2 libasound2
/usr/lib/*/libdbus-1.so.3 libdbus-1-3
/etc/ssl/certs/ca-certificates.crt ca-certificates
/usr/bin/xdg-open xdg-utils'
packages_to_test="$packages_to_play
/usr/bin/Xvfb xvfb
/usr/bin/xauth xauth
/usr/bin/xdotool xdotool"

need_packages() {
    local file package missing='' as_root=''
    # Other systems bring these libraries themselves, or name their packages otherwise.
    [ -x /usr/bin/apt-get ] || return 0
    while read -r file package; do
        compgen -G "$file" > /dev/null || missing="$missing $package"
    done <<< "$1"
    [ -n "$missing" ] || return 0
    if [ "$(id -u)" != 0 ]; then
        as_root=$(command -v sudo) || { say "These packages are missing; ask an administrator for: apt-get install$missing"; exit 1; }
    fi
    say "Installing$missing"
    # A fresh machine has no package lists yet.
    if ! $as_root apt-get install -y -qq --no-install-recommends $missing > /dev/null 2>&1; then
        $as_root apt-get update -qq > /dev/null 2>&1
        $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing > /dev/null 2>&1 \
            || { say "These packages can't be installed:$missing"; exit 1; }
    fi
}
