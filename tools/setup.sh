# Sourced by the commands in the project's folder: finds the .NET SDK, installs the Debian packages that are missing.

say() { printf '%s\n' "$*" >&2; }

fail() { say "$@"; exit 1; }

need_dotnet() {
    refuse_odd_folder
    forget_properties
    find_home
    find_sdk
    find_runtime
    tune_builds
}

refuse_odd_folder() {
    local marks=$'\'"`;:*?|$\\'
    [[ $here != *["$marks"]* && $here != *%[[:xdigit:]][[:xdigit:]]* ]] ||
        fail "Nothing can be built in a folder whose path has one of $marks in it, or a % before two digits: $here"
}

# MSBuild takes every variable for a property of the build, in small or capital letters. These change what is built, or
# where.
forget_properties() {
    unset $(compgen -e | LC_ALL=C grep -ixE \
        'configuration|(platform|target|assembly)[^_]*|[^_]*(version|outputpath)[^_]*|runtimeidentifier|outdir')
}

# The SDK and the game write there, and into the folder for temporary files. A container's user may have no home.
find_home() {
    [ -w "${TMPDIR:-/tmp}" ] || unset TMPDIR
    [ -n "${HOME-}" ] || { unset HOME; export HOME=~; }
    [ -w "$HOME" ] || { export HOME=$here/home; mkdir -p "$HOME"; }
}

find_sdk() {
    local sdks
    sdks=$(command -v dotnet > /dev/null && dotnet --list-sdks)
    grep -q '^10\.' <<< "$sdks" ||
        fail "The .NET 10 SDK is missing${sdks:+, there is only ${sdks%% *}}: install it and make sure that 'dotnet' is on the path."
}

# 'dotnet' may be a script or a link that stands far from the runtimes.
find_runtime() {
    local root
    root=$(dotnet --list-runtimes | sed -n 's|^Microsoft\.AspNetCore\.App 10\..* \[\(.*\)/shared/.*|\1|p' | tail -n 1)
    [ -n "$root" ] || fail "The .NET 10 SDK is there, but not its web server: install the ASP.NET Core 10 runtime as well."
    # The built programs look for their runtime here.
    export DOTNET_ROOT=$root
}

tune_builds() {
    # Without the first .NET refuses to start where ICU is missing, and without the second it complains about an SDK
    # that belongs to root.
    export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
    # Build processes would stay for a quarter of an hour, with a gigabyte that the game or the tests can use.
    export MSBUILDDISABLENODEREUSE=1 DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1
    # The compiler stays too, which makes the next build faster. A small machine has no room for it beside the content's
    # builder: the system then ended one of them.
    [ "$(free_memory)" -ge 4000 ] || export UseSharedCompilation=false
}

# In MB. A container has a limit of its own.
free_memory() {
    cat /proc/meminfo /sys/fs/cgroup/memory.max /sys/fs/cgroup/memory/memory.limit_in_bytes 2> /dev/null | awk '
        /^MemAvailable/ { room = $2 * 1024 }
        /^[0-9]+$/ && $1 < room { room = $1 }
        END { print int(room / 1e6) }'
}

# One pair for each package: a file that it brings, the package's name.
packages_to_play='/usr/lib/*/libGL.so.1 libgl1
/usr/lib/*/libEGL.so.1 libegl1
/usr/lib/*/libssl.so.3 libssl3
/etc/ssl/certs/ca-certificates.crt ca-certificates'
packages_to_test="$packages_to_play
/usr/bin/Xvfb xvfb
/usr/bin/xauth xauth
/usr/bin/xdotool xdotool
/usr/bin/pgrep procps
/usr/bin/git git"
# The game runs without these: sound, notices, the title bar on a Wayland desktop, boxes that tell of an error, and web
# pages.
packages_to_enjoy='/usr/lib/*/libasound.so.2 libasound2
/usr/lib/*/libdbus-1.so.3 libdbus-1-3
/usr/lib/*/libdecor-0.so.0 libdecor-0-0
/usr/lib/*/libdecor/plugins-1/*.so libdecor-0-plugin-1-cairo
/usr/lib/*/libXrandr.so.2 libxrandr2
/usr/bin/xdg-open xdg-utils'

need_packages() {
    local needed extra answer as_root=sudo
    # Other systems bring these libraries themselves, or name their packages otherwise.
    [ -x /usr/bin/apt-get ] || return 0
    needed=$(missing "$1") extra=$(missing "$packages_to_enjoy")
    [ -n "$needed$extra" ] || return 0
    [ "$(id -u)" != 0 ] || as_root=''
    # For what the game can do without, only the first start asks for a password.
    if [ -n "$needed" ] || [ -z "$as_root" ] || [ ! -x "$game" ]; then install_packages "$1" && return; fi
    [ -z "$needed" ] || fail "These packages are missing; ask an administrator for: apt-get install$needed$extra"
    say "Some of the game works only after: apt-get install$extra"
}

install_packages() {
    local news
    [ -z "$as_root" ] || { command -v sudo > /dev/null && sudo true; } || return 1
    say "Installing$needed$extra"
    packages install -y --no-install-recommends $needed $extra && return
    # A fresh machine has no package lists yet, and so doesn't know all names either.
    packages update
    news=$answer needed=$(missing "$1") extra=$(missing "$packages_to_enjoy")
    packages install -y --no-install-recommends $needed $extra && return
    # An error, or else a warning.
    say "That failed: $(grep '^[EW]: ' <<< "$news"$'\n'"$answer" | sort -s -k 1,1 | sed -n '1s/^...//p')"
    # One that this system doesn't know must not keep out those that are needed.
    [ -n "$needed" ] && packages install -y --no-install-recommends $needed && needed=''
    return 1
}

# missing LIST: the packages of the list that aren't there.
missing() {
    local file package
    while read -r file package; do
        # Programs may also stand elsewhere on the path.
        { compgen -G "$file" || command -v "${file##*/}"; } > /dev/null && continue
        # Newer systems have given some libraries a longer name.
        installable "$package" || ! installable "${package}t64" || package=${package}t64
        printf ' %s' "$package"
    done <<< "$1"
}

installable() { LC_ALL=C apt-cache policy "$1" 2> /dev/null | grep -q 'Candidate: [^(]'; }

# packages COMMAND...: apt-get, which gives up at once while another one runs, such as the system's daily upgrade.
packages() {
    local told=''
    until answer=$($as_root env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1 > /dev/null); do
        [[ $answer == *'get lock'* ]] || return 1
        [ -n "$told" ] || say "Another program is installing packages. Waiting for it ..."
        told=yes
        sleep 2
    done
}

# alone COMMAND...: waits while another command builds in this folder. Two at once take each other's files away.
alone() {
    {
        # Any other error means that nothing can be locked here, as on some network disks.
        flock -n 9 2> /dev/null
        [ $? != 1 ] || { say "The game is being built already. Waiting ..."; flock 9; }
        # A compiler that stays for the next build must not keep the lock.
        "$@" 9<&-
    } 9< "$here/tools/setup.sh"
}

# The game as a player starts it, compiled ahead of time. Nothing happens while no source is newer than the last build;
# where only content has changed, the compiler is asked only for new identifiers.
game=$here/artifacts/play/Desktop
build_game() {
    # What is newer than the stamp has changed since the last build began. It is made as "new", and takes effect when the
    # build has succeeded. "done" is as old as the end of the last compilation: newer identifiers need another one.
    local stamp=$here/artifacts/play.stamp
    # The pages count as code: they are compiled into the server.
    local code=("$here"/{src,content/page,Directory.Build.props,Directory.Packages.props})
    if [ -x "$game" ] && [ -e "$stamp" ] && [ -z "$(find "${code[@]}" -newer "$stamp" -print -quit)" ]; then
        [ -n "$(find "$here/content" "$here/config" -newer "$stamp" -print -quit)" ] || return 0
        touch "$stamp.new" || exit 1
        say "Making the content ..."
        dotnet "$here/artifacts/bin/Content/debug/Content.dll" build >&2 || exit 1
        if [ -z "$(find "$here/artifacts/content/code" -newer "$stamp.done" -print -quit)" ]; then
            mv "$stamp.new" "$stamp"
            return 0
        fi
    fi
    mkdir -p "$here/artifacts" && touch "$stamp.new" || exit 1
    # Before the compiler asks for it, since here it can tell how far it is.
    say "Making the content ..."
    (cd "$here" && bash tools/content build >&2) || exit 1
    say "Building the game ..."
    # Without -o, which takes a comma in the folder's path for the end of a value.
    (cd "$here" && dotnet publish src/Desktop -c Debug -p:PublishDir=../../artifacts/play/ -v quiet "-clp:ErrorsOnly;NoSummary" -nologo >&2) || exit 1
    mv "$stamp.new" "$stamp"
    touch "$stamp.done"
}
