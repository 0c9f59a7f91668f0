# For the commands of this folder: publishes a program into out/play, compiled ahead so that it starts in a third of the time.
# It is built anew only after a change.
publish() {
  local out=out/play
  local inputs=(src Directory.Build.props Directory.Packages.props content/templates/styles.xml content/templates/startup.xml content/pictures)
  if [ -f "$out/$1.done" ] &&
    [ -z "$(find "${inputs[@]}" \( -name bin -o -name obj -o -path src/Gallery/templates \) -prune -o -type f ! -name 'shapes.bin*' -newer "$out/$1.done" -print -quit)" ]; then
    return
  fi
  echo "Building the ${1,,} ..."
  mkdir -p "$out"
  local begun
  begun=$(mktemp "$out/.begun.XXXX")
  if ! dotnet publish "src/$1" -c Release -p:PublishReadyToRun=true -o "$out/$1" -v quiet -nologo >"$out/$1.log" 2>&1; then
    cat "$out/$1.log" >&2
    rm -f "$begun"
    return 1
  fi
  mv "$begun" "$out/$1.done"
}
