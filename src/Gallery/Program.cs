/*
 * Hands the command line to ShowTemplate, whose result becomes the exit code.
 */
using Skivo.Gallery;

return ShowTemplate.Run(args);
