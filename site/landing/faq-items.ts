/**
 * Holds the questions and answers of the landing page's FAQ, together with the shape that the list
 * and its display share.
 */
export interface LandingFaqItem {
  /** Part of the ids of the button and the answer. */
  id: string;
  question: string;
  /**
   * Plain text that ends up in a single paragraph, so markup in it would be shown literally.
   */
  answer: string;
}

/**
 * The first entry is the one that is open at the start. Ids have to be unique, as they decide
 * which answer opens, and free of spaces, since `aria-controls` reads a space as the start of
 * another id.
 */
export const faqItems: LandingFaqItem[] = [
  {
    id: "what-is-vornacle",
    question: "What is Vornacle?",
    answer:
      "A platform that helps you decide. Verified providers publish trade ideas, and you see how their earlier ones ended. There is no automated trading and no copy trading: every trade stays in your hands.",
  },
  {
    id: "how-verified",
    question: "How are signal providers verified?",
    answer:
      "They connect their trading account read-only, so that we see the trades but can't touch the money. We ask for a minimum history and watch the drawdown. Whoever falls below our standards loses visibility.",
  },
  {
    id: "is-copy-trading",
    question: "Is Vornacle a copy-trading platform?",
    answer:
      "No. You get ideas and the data to judge them by. Whether you trade, how much and with which broker is up to you.",
  },
  {
    id: "become-provider",
    question: "Can I become a signal provider on Vornacle?",
    answer:
      "Yes, with a record that can be verified. For the first 90 days you keep 100% of your subscription revenue.",
  },
];
