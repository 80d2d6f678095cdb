/*
 * Puts two sample purses, jade and gold, into the grid moneyGrid.
 */
using Engine;

namespace Tests.Pages;

sealed class Kit : Page
{
    public override void Fill(Node screen)
    {
        Purse(Find(screen, "moneyGrid"), "jade", "1,280");
        Purse(Find(screen, "moneyGrid"), "gold", "86,400");
    }
}
