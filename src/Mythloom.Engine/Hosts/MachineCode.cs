using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.CompilerServices;

namespace Mythloom.Engine;

/// <summary>The machine code that a build contains beside its ordinary code.</summary>
public static class MachineCode
{
    /// <summary>
    /// Connects the methods of an assembly with their machine code and the types that it uses. Otherwise the runtime does this at each first call, which takes
    /// more than half of the first frame of a screen. All methods of the game together take a third of a second.
    /// </summary>
    public static void Connect(Assembly assembly)
    {
        using PEReader image = new(File.OpenRead(assembly.Location));
        // Without machine code, everything would be compiled here.
        if (image.PEHeaders.CorHeader is not { ManagedNativeHeaderDirectory.Size: > 0 }) return;
        var reader = image.GetMetadataReader();
        var module = assembly.ManifestModule.ModuleHandle;
        foreach (var type in reader.TypeDefinitions.Select(reader.GetTypeDefinition).Where(static type => type.GetGenericParameters().Count == 0))
        {
            foreach (var handle in type.GetMethods())
            {
                var method = reader.GetMethodDefinition(handle);
                bool hasCode = method.RelativeVirtualAddress != 0 && method.GetGenericParameters().Count == 0;
                if (hasCode) RuntimeHelpers.PrepareMethod(module.ResolveMethodHandle(MetadataTokens.GetToken(handle)));
            }
        }
    }
}
