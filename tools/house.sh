# shellcheck shell=bash
# Shared by ./play, ./check and ./bench: brings in missing packages and builds. Stages are told on standard error,
# so that standard output is the program's own.

root=$(cd -- "$(dirname -- "${BASH_SOURCE[0]}")/.." && pwd -P)
build=$root/build
configure=()

stage() { printf '%s\n' "$*" >&2; }

fail() {
  stage "$@"
  exit 1
}

# quietly LOG COMMAND… shows what a command printed only when it fails.
quietly() {
  local log=$1
  shift
  "$@" >"$log" 2>&1 </dev/null && return
  cat "$log" >&2
  return 1
}

install_packages() {
  command -v dpkg-query >/dev/null || return 0  # not a Debian: the build itself will tell what it lacks
  local wanted missing log as_root=()
  mapfile -t wanted < <(sed 's/#.*//; s/[[:space:]]//g; /^$/d' "$root/packages.txt")
  mapfile -t missing < <(printf '%s\n' "${wanted[@]}" | grep -vxF -f <(
    dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${wanted[@]}" 2>/dev/null | sed -n 's/^installed //p'))
  [ "${#missing[@]}" != 0 ] || return 0

  if [ "$EUID" != 0 ]; then
    command -v sudo >/dev/null || fail "Please install these packages as root: ${missing[*]}"
    as_root=(sudo)
  fi
  stage "Installing ${missing[*]}"
  log=$(mktemp)
  quietly "$log" "${as_root[@]}" apt-get update ||
    stage "The package lists could not be renewed; going on with the old ones."
  quietly "$log" "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
    apt-get install -y --no-install-recommends -o DPkg::Lock::Timeout=300 "${missing[@]}" ||
    fail "The packages could not be installed."
  rm -f "$log"
}

# Ninja's lines, made calm: progress in one place on a terminal, one line elsewhere, and of a failure the messages alone.
show_build() {
  local line told=
  while IFS= read -r line; do
    case $line in
      'ninja: '* | '-- '* | *'] Re-checking globbed directories...') ;;
      '[build '*)
        if [ -t 2 ]; then
          printf '\rBuilding %s' "${line:7:4}" >&2
        elif [ -z "$told" ]; then
          stage "Building"
        fi
        told=yes
        ;;
      FAILED:*)
        [ -t 2 ] && echo >&2
        stage "$line"
        IFS= read -r line  # the compiler's command line helps nobody
        ;;
      *) stage "$line" ;;
    esac
  done
  [ ! -t 2 ] || [ -z "$told" ] || echo >&2
}

# build_game makes the game, and is quick where nothing has changed since: looking at the files' times takes a tenth of
# what the package manager and the build system need to find that out.
build_game() {
  local built=$build/built changed
  changed=$(cd -- "$root" && find CMakeLists.txt packages.txt cmake resources server src tools -newer "$built" -print -quit 2>&1)
  [ -n "$changed" ] || return 0
  if [ -x "$build/quillora" ] && [ ! -w "$build" ]; then
    stage "$build belongs to another user, so the game starts as it was built last"
    return 0
  fi
  install_packages
  mkdir -p "$build"
  touch "$built.new"  # what changes during the build counts as changed
  build_targets quillora
  mv "$built.new" "$built" 2>/dev/null || true  # another start at the same time may have done so
}

# build_targets TARGET… configures where that is due, and builds.
build_targets() {
  # What somebody else has built, such as root for everybody, can be played and not changed.
  [ -w "$build" ] || [ ! -e "$build/$1" ] || return 0
  mkdir -p "$build"
  { exec 9>"$build/lock"; } 2>/dev/null || fail "Nothing can be built: $build cannot be written."
  flock 9  # two of the commands at once would write the same files
  # A folder that was moved or copied has to be configured anew.
  if [ ! -f "$build/build.ninja" ] || ! grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$root" "$build/CMakeCache.txt"; then
    stage "Configuring"
    quietly "$build/configure.log" cmake --fresh -G Ninja -S "$root" -B "$build" "${configure[@]}" 9>&- ||
      fail "The build could not be configured."
  fi
  # An updated package brings headers with old dates, so ninja would keep precompiled ones that the compiler refuses.
  local precompiled=$build/CMakeFiles/game.dir/cmake_pch.hxx.pch
  if [ -f "$precompiled" ] && [ -n "$(find /var/lib/dpkg/info -name '*-dev*.list' -newer "$precompiled" -print -quit 2>/dev/null)" ]; then
    find "$build" -name '*.pch' -delete
  fi
  NINJA_STATUS='[build %p] ' ninja -C "$build" "$@" 2>&1 </dev/null 9>&- | show_build
  [ "${PIPESTATUS[0]}" = 0 ] || fail "The build failed."
  exec 9>&-
}
