# For the commands of this folder: installs Debian packages that are missing, where it may, or says what to install.
install_packages() {
  command -v dpkg-query >/dev/null || return 0
  local package missing=()
  for package in "$@"; do
    [ "$(dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null)" = installed ] || missing+=("$package")
  done
  [ ${#missing[@]} -gt 0 ] || return 0
  if [ "$(id -u)" != 0 ]; then
    echo "Please install what is missing: sudo apt install ${missing[*]}" >&2
    return 1
  fi
  echo "Installing ${missing[*]} ..."
  local log; log=$(mktemp)
  if ! { apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}"; } >"$log" 2>&1; then
    tail -n 20 "$log" >&2
    echo "${missing[*]} could not be installed." >&2
    return 1
  fi
  rm -f "$log"
}
