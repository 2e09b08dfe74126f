export const RiskDisclaimer = () => (
  <p className="rounded-lg border border-dashed p-3 text-xs leading-relaxed text-muted-foreground">
    <span className="block max-w-200 text-pretty">
      <strong className="font-bold text-foreground">Risk Disclaimer:</strong> Trading signals are provided for
      informational purposes only and should not be considered financial advice. Trading in financial markets involves
      substantial risk of loss and is not suitable for every investor. Past performance is not indicative of future
      results. You should consider your financial situation and consult with a financial advisor before making any
      investment decisions. The signal provider and Vornacle are not responsible for any losses incurred from acting on
      these signals.
    </span>
  </p>
);
