/*
 * Hides the opened part, shows the failed one and fills in a sample address to read.
 */
using Engine;

namespace Tests.Pages;

/// <summary>A machine whose browser doesn't open.</summary>
sealed class NoticeWebView : Page
{
    public override void Fill(Node screen)
    {
        (Find(screen, "opened").Active, Find(screen, "failed").Active) = (false, true);
        Text(screen, "address", "https://lamplit.example/notices/2026/lantern-festival?language=zh-CN");
    }
}
