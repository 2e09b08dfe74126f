/**
 * Holds the questions and answers of the help page as plain data, together with the categories by
 * which they can be filtered. visibleFaqs in help-search goes through faqEntries, compares each
 * entry's category with the chosen one and looks for the query in the question and the answer. The
 * choice "all" exists for the filter alone: it is among faqCategories, but an entry can't carry
 * it. Nothing here runs beyond building the two arrays when the module loads.
 */
export interface HelpFaqEntry {
  /**
   * Has to differ from the other ids in this list, so that an entry can be told apart without
   * relying on its wording.
   */
  id: string;
  /**
   * Spelled out apart from faqCategories, so a new category has to be added in both places. If it
   * is missing there, its entries turn up under "all" but have no choice of their own. If it is
   * missing here, the choice compiles and finds nothing.
   */
  category: "trading" | "providers" | "account";
  /**
   * Searched together with the answer, so a new wording changes which queries find the entry.
   */
  question: string;
  /**
   * A single string without markup. Words that stand only here still make the entry turn up, which
   * lets a search succeed although the question is phrased differently.
   */
  answer: string;
}

/**
 * The const assertion keeps each id as a literal type. Without it the ids would widen to string,
 * FaqCategory would become string too, and a misspelt category would no longer be caught by the
 * compiler.
 */
export const faqCategories = [
  { id: "all", label: "All" },
  { id: "trading", label: "Trading" },
  { id: "providers", label: "For Providers" },
  { id: "account", label: "Account & Billing" },
] as const;

/**
 * Derived from the array and therefore "all", "trading", "providers" or "account". A category
 * added above joins the type without a change here.
 */
export type FaqCategory = (typeof faqCategories)[number]["id"];

/**
 * Filtering keeps this order, so related questions belong next to each other. There are 7 entries
 * for trading, 4 for providers and 3 for account; the search test expects those 4, and exactly one
 * entry that mentions "trade journal", so additions and new wordings can make it fail. The answers
 * quote menu names, button labels, plans and time limits as text, which no compiler compares with
 * the pages they describe: whoever changes such a page has to look here as well. One answer also
 * relies on the Provider Resources card standing further down on the same page.
 */
export const faqEntries: HelpFaqEntry[] = [
  {
    id: "follow-provider",
    category: "trading",
    question: "How do I follow a signal provider?",
    answer:
      "Open Providers in the menu, choose a provider and press Follow on the profile. Their signals then show up under Following, and you get an alert when they publish one. Following is free and you can stop at any time with the same button. The list of everybody you follow is under My Providers.",
  },
  {
    id: "signal-tracking",
    category: "trading",
    question: "What is signal tracking and how does it work?",
    answer:
      "Press Track on a signal's page while the signal is still open, and Vornacle watches it for you. You get alerts when its entry, target or stop is reached, and once it has closed it is written into your Journal with its result. Tracking places no trades: whether and how you trade the signal is up to you.",
  },
  {
    id: "risk-management",
    category: "trading",
    question: "How do I set up risk management?",
    answer:
      "Open Risk Tools in the menu, which is part of the Pro and Elite plans. Under Settings you write down your own limits, such as the most you want to lose in a day, and press Save Settings. The Position Size tab then works out how large a trade may be for your balance and stop loss. These are your own marks: Vornacle never places or stops a trade.",
  },
  {
    id: "provider-stats",
    category: "trading",
    question: "How are provider statistics calculated?",
    answer:
      "Only from signals that were live and have closed. The win rate is the share of them that won, and the average return is their mean result in percent. The performance score also counts trades that lose while they run, and we add ten neutral signals to it, so that three lucky ones don't put anybody at the top. A provider can't edit any of these figures.",
  },
  {
    id: "tp-sl-hits",
    category: "trading",
    question: "What happens when a signal hits its take profit or stop loss?",
    answer:
      "The signal closes at that level: at the first take profit as a win, at the stop loss as a loss. Everybody who follows the provider, saved the signal or tracks it gets an alert, unless it is switched off under Alerts. If you tracked the signal, its result is in your Journal right away. An order at your own broker is not touched.",
  },
  {
    id: "multiple-providers",
    category: "trading",
    question: "Can I follow multiple signal providers at once?",
    answer:
      "Yes, as many as you like, on every plan. Following shows their signals together, and My Providers lists them side by side with their records. If two of them trade the same instrument, remember that your risk adds up.",
  },
  {
    id: "trade-journal",
    category: "trading",
    question: "What is the Trade Journal and how do I use it?",
    answer:
      "The Journal in the menu keeps the result of every signal you tracked, with entry, exit and profit or loss. Press the pencil on a trade to note how you executed it, what went wrong and what you learned. Your win rate and your profit or loss are above the list. The Trader plan adds export, and Pro adds the analytics pages.",
  },
  {
    id: "create-signal",
    category: "providers",
    question: "How do I create a signal?",
    answer:
      "Switch to the provider view in the account menu and press New Signal. Choose buy or sell, the instrument and the order type, and enter the entry, the stop loss and up to three take profits. When you publish it, all your followers are notified at once. You find it again under My Signals.",
  },
  {
    id: "become-provider",
    category: "providers",
    question: "Can I become a signal provider?",
    answer:
      "Yes. Provider Resources, further down on this page, leads to the application. It asks who you are, how you trade and for a public MyFXBook account with at least six months of history. Our team reviews it, and the My Application page shows where it stands. Once it is approved, the provider view opens in your account menu.",
  },
  {
    id: "verify-performance",
    category: "providers",
    question: "How does Vornacle verify provider performance?",
    answer:
      "Twice. With the application we check the linked MyFXBook account, to which we have read access only. From then on every signal is followed against the market and closes at its own levels or at the price of the moment, and the record on the profile is made of these results. A Verified badge means that our team has checked the provider, too.",
  },
  {
    id: "provider-pay",
    category: "providers",
    question: "How do signal providers get paid?",
    answer:
      "Nobody can subscribe to you or tip you yet. Confirmed tips from your live streams will add up to the balance on the Earnings page. Press Request Payout there to have it sent to your own wallet in USDT, Bitcoin or Tron. Your identity has to be verified first, and one request is handled at a time.",
  },
  {
    id: "subscription-tiers",
    category: "account",
    question: "What are the subscription tiers?",
    answer:
      "There are four: Free, Trader, Pro and Elite. Free lets you browse and follow providers and see their signals. Trader adds priority alerts and better filters, Pro adds Risk Tools and portfolio tracking, and Elite adds an account manager and API access. The Subscription page compares them with their prices.",
  },
  {
    id: "cancel-subscription",
    category: "account",
    question: "How do I cancel or change my subscription?",
    answer:
      "Open Subscription in the menu. To change your plan, choose another one under Platform and pay for it. Cancel subscription ends your plan at once, not at the end of the month, so press it only when you no longer need it. If you paid within the last seven days, request your refund there first. Your journal and the providers you follow stay.",
  },
  {
    id: "manage-account",
    category: "account",
    question: "How do I manage my account?",
    answer:
      "Open Settings in the menu. There you change your e-mail address and password, decide what others see of you, choose a light or dark look and download your data. Your handle and picture are under Profile in the menu at the top right, your name is under Profile in the sidebar's account menu. An account can be deleted in Settings, too, and that can't be undone.",
  },
];
