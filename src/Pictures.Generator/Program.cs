using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;

// Runs at the end of its own build, whenever a picture has changed, so that the client starts without reading SVG.
var folder = args[0];
var file = Path.Combine(folder, ShapeFile.Path);
var unfinished = $"{file}.{Environment.ProcessId}";
File.WriteAllBytes(unfinished, ShapeFile.Write(Content.FromFolder(folder)));
File.Move(unfinished, file, overwrite: true);
