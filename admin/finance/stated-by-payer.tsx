/** Below the wallet of a payment that nobody has looked up yet: the payer's own page sent it. */
export const StatedByPayer = () => (
  <span title="Look at the transfer itself before you confirm" className="block text-muted-foreground">
    As the payer stated it, not checked
  </span>
);
