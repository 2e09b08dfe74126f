/*
 * Holds the risk warning as a single clause of fixed text, without state, props or a contact line.
 * Clause 4 of the terms links to it and makes it part of the agreement, so a change here changes
 * the terms as well.
 */
import { Clause } from "./legal-page";

/**
 * Only the first and the last paragraph are set in bold and in the foreground color, so that the
 * core of the warning stands out to somebody who skims. The statement that records cover closed
 * signals and leave out costs describes how the figures are made, and has to stay in step with
 * them.
 */
export const RiskDisclosure = () => (
  <Clause title="Important Warning">
    <p className="font-semibold text-foreground">
      Trading forex, crypto, stocks, commodities and indices is risky and not suitable for everybody.
    </p>
    <p>
      You can lose all the money that you trade with. With leverage, a small move against you is enough, and some
      products can cost you more than you paid in. Prices can jump past a stop loss, so that a trade ends at a worse
      price than you planned. Most people who trade for themselves lose money.
    </p>
    <p>
      Past performance says nothing certain about future results. The win rates, scores and records on Vornacle describe
      signals that have closed. They leave out your costs, your broker's prices and the moment at which you would have
      entered, so your own result will differ.
    </p>
    <p>
      You alone are responsible for your trades. Providers are independent and don't know your finances. Vornacle gives
      no financial advice and is no broker: it doesn't execute trades and holds no money for you. Orders that you place,
      or that software on your own computer places because you switched it on, are yours.
    </p>
    <p className="font-semibold text-foreground">Only trade with capital you can afford to lose.</p>
  </Clause>
);
