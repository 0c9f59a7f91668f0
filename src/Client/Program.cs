/*
 * Runs the desktop client; what it returns becomes the process's exit code.
 */
using Skivo.Client;

return DesktopClient.Run(args);
