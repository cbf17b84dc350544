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
/usr/lib/*/libdecor-0.so.0 libdecor-0-0
/usr/lib/*/libdecor/plugins-1/*.so libdecor-0-plugin-1-cairo
/etc/ssl/certs/ca-certificates.crt ca-certificates
/usr/bin/xdg-open xdg-utils'
packages_to_test="$packages_to_play
/usr/bin/Xvfb xvfb
/usr/bin/xauth xauth
/usr/bin/xdotool xdotool
/usr/bin/pgrep procps"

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
    if ! packages install -y --no-install-recommends $missing; then
        packages update
        packages install -y --no-install-recommends $missing ||
            { say "These packages can't be installed:$missing"; exit 1; }
    fi
}

# packages COMMAND...: apt-get, which gives up at once while another one runs, such as the system's daily upgrade.
packages() {
    local answer told=''
    until answer=$($as_root env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1 > /dev/null); do
        [[ $answer == *'get lock'* ]] || return 1
        [ -n "$told" ] || say "Another program is installing packages. Waiting for it ..."
        told=yes
        sleep 2
    done
}

# The game as a player starts it, compiled ahead of time. Nothing happens while no source is newer than the last build;
# where only content has changed, the compiler is asked only for new identifiers.
game=$here/artifacts/play/Desktop
build_game() {
    # The stamp is as old as the beginning of the build, so that a change made meanwhile is not missed.
    local stamp=$here/artifacts/play.stamp
    # The pages count as code: they are compiled into the server.
    local code=("$here"/{src,content/page,Directory.Build.props,Directory.Packages.props})
    if [ -x "$game" ] && [ -e "$stamp" ] && [ -z "$(find "${code[@]}" -newer "$stamp" -print -quit)" ]; then
        [ -n "$(find "$here/content" "$here/config" -newer "$stamp" -print -quit)" ] || return 0
        touch "$stamp.new"
        say "Making the content ..."
        dotnet "$here/artifacts/bin/Content/debug/Content.dll" build --root "$here" >&2 || exit 1
        if [ -z "$(find "$here/artifacts/content/code" -newer "$stamp.done" -print -quit)" ]; then
            mv "$stamp.new" "$stamp"
            return 0
        fi
    fi
    mkdir -p "$here/artifacts"
    touch "$stamp.new"
    # Before the compiler asks for it, since here it can tell how far it is.
    say "Making the content ..."
    (cd "$here" && tools/content build >&2) || exit 1
    say "Building the game ..."
    (cd "$here" && dotnet publish src/Desktop -c Debug -o artifacts/play -v quiet "-clp:ErrorsOnly;NoSummary" -nologo >&2) || exit 1
    mv "$stamp.new" "$stamp"
    touch "$stamp.done"
}
