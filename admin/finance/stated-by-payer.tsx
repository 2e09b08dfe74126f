/** Shown below the wallet of a payment that nobody has looked up yet: the address came from the payer's own page. */
export const StatedByPayer = () => (
  <span title="Look at the transfer itself before you confirm" className="block text-muted-foreground">
    As the payer stated it, not checked
  </span>
);
