# For the commands of this folder: a screen in memory, with the small window manager without which nothing fills it.
# What it starts is added to "children", for the caller to end. Options are handed to Xvfb.
virtual_screen() {
  install_packages xvfb openbox || return 1
  local number
  exec {screen}< <(exec Xvfb -displayfd 1 -screen 0 1600x1000x24 -nolisten tcp "$@" 2>/dev/null)
  children+=($!)
  read -r -t 20 -u "$screen" number || { echo "The virtual screen did not open." >&2; return 1; }
  export DISPLAY=:$number SDL_VIDEO_DRIVER=x11
  [ -e /dev/snd ] || export SDL_AUDIO_DRIVER=dummy
  openbox >/dev/null 2>&1 &
  children+=($!)
}
