/**
 * Draws the risk notice with which both dashboard tabs end; it takes no props and keeps no state.
 */
export const Disclaimer = () => (
  <p className="rounded-lg border bg-muted/40 p-3 text-xs text-muted-foreground">
    <span className="block max-w-200 text-pretty">
      <strong className="text-foreground">Disclaimer:</strong> Trading involves risk. Past performance is not indicative
      of future results. Always conduct your own analysis before entering any trade.
    </span>
  </p>
);
