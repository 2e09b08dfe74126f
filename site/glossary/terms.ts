/**
 * Defines the trading terms as groups of plain records that refer to one another by id. A term's
 * id does three jobs on the glossary page: it is the React key, the anchor in the document and the
 * target of other terms' related links. The definition is shown to readers and also goes into the
 * structured data, so one edit changes both. Nothing is computed here; the order of the arrays is
 * the order on the page.
 */
interface Term {
  /**
   * Must be unique across all groups, not just its own, because the terms share one page. With a
   * duplicate, the browser would jump to the first. Renaming an id also breaks links from outside,
   * and the related lists that name it have to follow.
   */
  id: string;
  name: string;
  /**
   * Plain text without markup, since it also serves as a description for search engines. Figures
   * in it are worked out by hand. After a drawdown of 20%, 80 of 100 are left, and 20 / 80 is the
   * 25% named there. At 2 to 1, one win pays for two losses, which puts break-even at one win in
   * three.
   */
  definition: string;
  /**
   * Ids of other terms, in the order of the links. The type is a plain string, so the compiler
   * doesn't notice a misspelled id, and its link would lead nowhere. The relation needn't go both
   * ways: "actionability" names "trading-signal", which doesn't name it back. With an empty list
   * the "Related:" label would still appear.
   */
  related: string[];
}

interface TermGroup {
  /**
   * Serves as heading, jump link and React key, and the section's anchor is made from it. It must
   * therefore differ from the other groups, and its slug must not equal the id of a term.
   */
  name: string;
  terms: Term[];
}

/**
 * Some rules told here are repeated in the articles, such as up to three targets and a win at the
 * first one, which the risk management article states too. Change them together.
 */
export const glossary: TermGroup[] = [
  {
    name: "Signal Basics",
    terms: [
      {
        id: "trading-signal",
        name: "Trading Signal",
        definition:
          "A trade idea that somebody else can check and act on: an instrument, a direction, a price to get in, a price to give up and a price to take the profit. On Vornacle every signal has a stop loss and at least one target.",
        related: ["entry-price", "stop-loss", "take-profit"],
      },
      {
        id: "entry-price",
        name: "Entry Price",
        definition:
          "The price at which a trade is meant to begin. A market order starts at once. A limit or stop order waits until the price gets there, and until then nothing has been won or lost.",
        related: ["trading-signal", "stop-loss", "take-profit"],
      },
      {
        id: "stop-loss",
        name: "Stop Loss",
        definition:
          "The price at which the idea has proved wrong and the trade ends with a loss. It decides how much you risk, so it belongs in your order before the trade begins. In a fast market you may get out at a worse price.",
        related: ["take-profit", "risk-reward-ratio", "drawdown"],
      },
      {
        id: "take-profit",
        name: "Take Profit",
        definition:
          "The price at which a trade ends with a profit. A signal can name up to three of them. On Vornacle it counts as won when the first one is reached.",
        related: ["stop-loss", "risk-reward-ratio", "entry-price"],
      },
      {
        id: "signal-status",
        name: "Signal Status",
        definition:
          "Where a signal stands: pending while it waits for its entry, active while it runs, and then TP hit, SL hit, break-even, expired, closed or cancelled. Vornacle follows the market price and changes the status by itself.",
        related: ["trading-signal", "stop-loss", "take-profit"],
      },
    ],
  },
  {
    name: "Risk & Performance",
    terms: [
      {
        id: "risk-reward-ratio",
        name: "Risk-Reward Ratio",
        definition:
          "How much a trade can win for each unit it can lose: the way from the entry to the target, divided by the way from the entry to the stop. At 2 to 1 you come out ahead when more than a third of your trades win, costs left aside.",
        related: ["stop-loss", "take-profit", "win-rate"],
      },
      {
        id: "win-rate",
        name: "Win Rate",
        definition:
          "The share of closed trades that won. Alone it says little: somebody who wins nine small trades and loses one large one can still lose money.",
        related: ["risk-reward-ratio", "profit-factor", "drawdown"],
      },
      {
        id: "drawdown",
        name: "Drawdown",
        definition:
          "How far an account has fallen from its highest point, in percent. After a drawdown of 20% you need a gain of 25% to be back where you were, and after 50% you need to double what is left.",
        related: ["win-rate", "risk-reward-ratio", "profit-factor"],
      },
      {
        id: "profit-factor",
        name: "Profit Factor",
        definition:
          "All profits divided by all losses. Above 1 the trades made money, below 1 they lost it. A very high figure mostly means that there are few trades so far.",
        related: ["win-rate", "drawdown"],
      },
      {
        id: "break-even",
        name: "Break-Even",
        definition:
          "A trade that ends where it began, without profit or loss. Providers can close a running signal this way when the price is back at its entry.",
        related: ["stop-loss", "entry-price", "signal-status"],
      },
    ],
  },
  {
    name: "Platform Concepts",
    terms: [
      {
        id: "signal-provider",
        name: "Signal Provider",
        definition:
          "A trader who publishes signals on Vornacle for others to follow. Providers are independent: they apply, are reviewed by our team, and set their own subscription price.",
        related: ["trading-signal", "provider-score", "verified-provider"],
      },
      {
        id: "verified-provider",
        name: "Verified Provider",
        definition:
          "A provider with the Verified badge: our team has checked who is behind the profile and the record that came with the application. The badge promises no future results.",
        related: ["signal-provider", "provider-score"],
      },
      {
        id: "provider-score",
        name: "Provider Performance Score (PPS)",
        definition:
          "A figure from 0 to 100 that ranks providers. It is made of the win rate and the average result of their closed signals and of running ones that are losing. Ten neutral signals are added to every record, so that a short lucky streak leads no list.",
        related: ["win-rate", "profit-factor", "drawdown", "signal-score"],
      },
      {
        id: "signal-score",
        name: "Signal Score",
        definition:
          "A figure from 0 to 100 that orders signals in your feed. It looks at the provider's record, the risk-reward ratio, how new the signal is, where it stands, and whether you follow its provider. It is no forecast.",
        related: ["provider-score", "risk-reward-ratio", "actionability"],
      },
      {
        id: "actionability",
        name: "Actionability",
        definition:
          "Whether you can still do something with a signal now. It counts as actionable while it waits for its entry, is close to it or has just gone live, when it is no older than three days and comes from a provider with a sound record.",
        related: ["signal-score", "trading-signal", "signal-status"],
      },
    ],
  },
];
