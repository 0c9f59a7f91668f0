using Skivo.Client;
using Skivo.Platform.Scene;

namespace Skivo.Gallery;

/// <summary>Gives a template what it needs to be looked at without a service. Each class that implements it is found by itself.</summary>
public interface ISample
{
    /// <summary>The name of the template.</summary>
    string Template { get; }

    /// <summary>Fills the application's services before the template is built.</summary>
    void Prepare(App app)
    {
    }

    /// <summary>Fills the built template.</summary>
    void Fill(App app, SceneObject built)
    {
    }
}
