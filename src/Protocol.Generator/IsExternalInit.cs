#pragma warning disable IDE0130 // The compiler looks for this type in this namespace.
namespace System.Runtime.CompilerServices;

// Records need it, and the framework that analyzers are built for lacks it.
internal static class IsExternalInit;
