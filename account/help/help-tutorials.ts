/**
 * Holds the tutorials of the help page as data and the shape they share. HelpTutorialCard takes
 * one of these objects: category, tier, audience, reading time, title and description make up the
 * part that is always visible, while steps and tip appear when the card is opened. Since the card
 * adds some words and the numbering itself, the texts here have to leave them out.
 */
export interface HelpTutorial {
  /**
   * Unique within this list only: "risk-management", "create-signal" and "trade-journal" are ids
   * of questions in the FAQ as well. A lookup or an element id that covers both lists would need a
   * prefix.
   */
  id: string;
  /**
   * Free text rather than a fixed set. The badge turns it into capitals by style, so it is written
   * here in normal case.
   */
  category: string;
  title: string;
  /**
   * Visible on the closed card, so it has to tell the reader whether opening is worthwhile.
   */
  description: string;
  /**
   * Independent of tier: the journal tutorial is for "All users" and still carries the "pro"
   * label.
   */
  audience: string;
  /**
   * Written by hand, not worked out from the steps. The card adds the word "read", so "2 min"
   * appears as "All users · 2 min read".
   */
  readTime: string;
  /** Labels the card: everybody can read everything. */
  tier?: "pro" | "provider";
  /** Words between double asterisks are shown bold. */
  steps: string[];
  /**
   * Printed without bold marks, so asterisks would show up as such. The card puts "Pro tip:" in
   * front, and a tutorial without a tip leaves out the whole box.
   */
  tip?: string;
}

/**
 * Steps are numbered by their position, so inserting one moves the later ones up by one, and a
 * text shouldn't refer to another step by number. The text of a step is also its React key, which
 * means that no two steps of the same tutorial may be equal. Bold marks have to come in pairs
 * around a word or phrase, as in the existing steps. Menu names, button labels and plans are
 * quoted from other pages and have to be kept in step with them by hand, as in the FAQ answers.
 */
export const helpTutorials: HelpTutorial[] = [
  {
    id: "navigate",
    category: "Getting Started",
    title: "Navigate the Platform",
    description: "Find your way around the menu, the search and your alerts.",
    audience: "All users",
    readTime: "2 min",
    steps: [
      "Start on the **Dashboard**: it shows which signals you can act on now, which still wait for their entry, and how the latest ended.",
      "Use the menu for everything else. **Main** holds what you need every day, **More** holds alerts, charts and your settings.",
      "Press **Search** at the top, or **Ctrl+K**, type the first letters of a page and press **Enter**.",
      "Open the **bell** to read your alerts. Each one leads to what it is about.",
    ],
    tip: "On a phone the pages you need most are in the bar at the bottom, and the menu opens with the button at the top left.",
  },
  {
    id: "follow-providers",
    category: "Trading",
    title: "Follow & Track Signal Providers",
    description: "Choose a provider by their record and keep an eye on their signals.",
    audience: "All users",
    readTime: "3 min",
    steps: [
      "Open **Providers** in the menu and compare win rates and numbers of signals.",
      "Open a profile and look through the closed signals, the lost ones as well.",
      "Press **Follow**. New signals now come up under **Following**, and you get an alert for each of them.",
      "Open a signal that you like and press **Track** while it is still open.",
      "When it closes, find its result in your **Journal** and decide whether this provider suits you.",
    ],
    tip: "A high win rate from ten signals says little. Look for a long record first.",
  },
  {
    id: "risk-management",
    category: "Trading",
    title: "Set Up Risk Management",
    description: "Write down your limits and size each trade by them.",
    audience: "All users",
    readTime: "3 min",
    steps: [
      "Open **Risk Tools** in the menu. They belong to the Pro and Elite plans.",
      "Under **Settings**, enter **Max Daily Loss** and **Max Total Loss**, and press **Save Settings**.",
      "Before a trade, open **Position Size** and enter your balance, the risk in percent, the entry and the stop.",
      "Look at **Exposure** and **Correlation** now and then: several trades on the same currency are one large trade.",
    ],
    tip: "Many traders risk 1% of their balance or less on a single trade. Vornacle stops no trade for you, so keep to your limits yourself.",
  },
  {
    id: "analytics",
    category: "Analysis",
    title: "Use Analytics & Charts",
    description: "See what works for you, and look at the market behind a signal.",
    audience: "All users",
    readTime: "2 min",
    steps: [
      "Open **Charts** in the menu and choose an instrument to see how its price has moved.",
      "Open your **Journal**: above the list are your win rate and your profit or loss.",
      "Press **View analytics** for results by session and risk level. These pages belong to the Pro and Elite plans.",
      "Go on to **Provider Fit** to find out whose signals work best for you.",
    ],
    tip: "Figures begin to mean something after some thirty closed trades.",
  },
  {
    id: "create-signal",
    category: "Provider",
    title: "Create & Publish Signals",
    description: "Publish an idea that your followers can act on at once.",
    audience: "Providers",
    readTime: "3 min",
    tier: "provider",
    steps: [
      "Switch to the provider view in the account menu and press **New Signal**.",
      "Choose **buy** or **sell**, the instrument and the order type.",
      "Enter **Entry**, **Stop Loss** and **Take Profit**. Further targets and your risk are under **Advanced Options**.",
      "Add a comment that says why you take the trade, and press **Publish**. Your followers are notified at once.",
      "Follow it under **My Signals**. It closes by itself at the first take profit or at the stop loss.",
    ],
    tip: "Check your levels before you publish: followers are told of every later change.",
  },
  {
    id: "trade-journal",
    category: "Tracking",
    title: "Master the Trade Journal",
    description: "Learn from every trade, won or lost.",
    audience: "All users",
    readTime: "3 min",
    tier: "pro",
    steps: [
      "Press **Track** on the signals you trade. Each of them enters your **Journal** when it closes.",
      "Press the pencil on a trade and choose under **Execution** how closely you followed the signal.",
      "Name the mistake, if there was one, under **Mistake Category**, always in the same words.",
      "Write down one sentence under **Lessons Learned** and press **Save**.",
      "Once a week, press **View analytics** and open **Execution Analysis** to see what your mistakes cost you.",
    ],
    tip: "Write your notes on the day of the trade. A week later everybody remembers a better one.",
  },
];
