# Shared by ./play, ./test, ./drive and ./bench: what the machine must have, put in place or named in one line.

home=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

# The lines at a script's beginning tell what it does.
show_help() { sed -n '2,/^[^#]/s/^# \{0,1\}//p' "$0"; }

need_dotnet() {
  export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1
  if ! have_sdk; then
    # Where the package manager has it, it comes like all the rest.
    [ -z "$(apt-cache search --names-only '^dotnet-sdk-10.0$' 2>/dev/null)" ] || install_packages dotnet-sdk-10.0
    have_sdk || { echo "Brambleholt needs the .NET 10 SDK: install the package dotnet-sdk-10.0, or get it from https://dot.net." >&2; exit 1; }
  fi
  # Built programs look for .NET only where packages put it, unless they are told.
  DOTNET_ROOT=$(dotnet --list-sdks | sed -n 's/^10\..*\[\(.*\)[/\\]sdk\]$/\1/p' | tail -n 1)
  export DOTNET_ROOT
  # Some computers come with this set to their maker's name, and the build would take it for a kind of processor.
  unset Platform PLATFORM
  need_libraries
}

have_sdk() { command -v dotnet >/dev/null && [[ $'\n'$(dotnet --list-sdks) == *$'\n10.'* ]]; }

# The window, its text and its sound stand on a few system libraries.
need_libraries() {
  [ "$(uname)" = Linux ] || return 0
  local missing=()
  have_library libGL.so.1 || missing+=(libgl1 libgl1-mesa-dri)
  have_library libX11.so.6 || missing+=(libx11-6)
  have_library libXrandr.so.2 || missing+=(libxrandr2)
  have_library libXinerama.so.1 || missing+=(libxinerama1)
  have_library libXcursor.so.1 || missing+=(libxcursor1)
  have_library libXi.so.6 || missing+=(libxi6)
  have_library libfontconfig.so.1 || missing+=(libfontconfig1)
  # .NET itself needs two more; a package brings them along, but not an SDK that was only unpacked.
  have_library libicuuc.so || missing+=(libicu-dev)
  have_library libssl.so || missing+=(openssl)
  command -v bc >/dev/null || missing+=(bc)
  install_packages "${missing[@]}"
  need_fonts
}

# The build fetches the game's fonts with npm. Without it the system's take their place, if there are any.
need_fonts() {
  [ ! -d "$home/build/fonts/node_modules" ] && ! command -v npm >/dev/null || return 0
  if (install_packages npm); then return 0; fi
  echo "npm is missing, so the game shows the system's fonts; for its own, install the package npm." >&2
  [ -n "$(find /usr/share/fonts -name '*.[ot]tf' -print -quit 2>/dev/null)" ] || install_packages fonts-noto-core fonts-noto-cjk
}

# Without a pipe, which would fail now and then: grep is content before the whole list has come.
have_library() { [[ $(ldconfig -p 2>/dev/null || /sbin/ldconfig -p) == *"$1"* ]]; }

install_packages() {
  [ $# -gt 0 ] || return 0
  if ! command -v apt-get >/dev/null; then
    echo "Please install: $*" >&2
    exit 1
  fi
  local as_root=
  [ "$(id -u)" = 0 ] || as_root=sudo
  # At a terminal sudo can ask for the password.
  if [ -n "$as_root" ] && ! sudo -n true 2>/dev/null && { [ ! -t 0 ] || ! command -v sudo >/dev/null; }; then
    echo "Please install: sudo apt-get install $*" >&2
    exit 1
  fi
  echo "Installing $*" >&2
  $as_root apt-get update -qq >/dev/null 2>&1 || true
  $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "$@" >/dev/null 2>&1 && return 0
  echo "That failed. Please install: sudo apt-get install $*" >&2
  exit 1
}

# A screen to open the window on: the user's own, or a virtual one that ends with the script.
need_display() {
  [ "$(uname)" = Linux ] || return 0
  [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || return 0
  command -v Xvfb >/dev/null || install_packages xvfb
  local report
  report=$(mktemp)
  Xvfb -displayfd 3 -screen 0 "${SCREEN:-3840x2160x24}" -nolisten tcp -noreset 3>"$report" 2>/dev/null &
  DISPLAY_PROCESS=$!
  for _ in $(seq 100); do [ -s "$report" ] && break; sleep 0.05; done
  [ -s "$report" ] || { echo "No virtual screen can be opened: does Xvfb run here?" >&2; exit 1; }
  DISPLAY=:$(cat "$report")
  export DISPLAY
  rm -f "$report"
}

stop_display() { [ -z "${DISPLAY_PROCESS:-}" ] || kill "$DISPLAY_PROCESS" 2>/dev/null || true; }

# Builds one project and keeps quiet about it unless that fails. Settings may follow its name. From its own folder, where
# global.json names the SDK.
build_project() {
  local report
  report=$(cd "$home" && dotnet build "$1" "${@:2}" -c Release -v quiet --nologo -p:TreatWarningsAsErrors=false 2>&1) || { echo "$report" >&2; exit 1; }
}

run_game() { "$home/src/Desktop/bin/Release/net10.0/Brambleholt" "$@"; }
