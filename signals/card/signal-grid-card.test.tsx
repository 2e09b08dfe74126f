// @vitest-environment jsdom
import { cleanup, render, within } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { createMemoryRouter, RouterProvider } from "react-router";
import { IntlProvider } from "use-intl";
import { afterEach, expect, it, vi } from "vitest";
import type { SignalCardModel } from "./card-model";
import { SignalGridCard, type SignalGridCardProps } from "./signal-grid-card";

/**
 * A waiting buy with prices of up to eight decimals, small enough to show any careless rounding.
 * It risks 0.00000083 for a reward of 0.00000183, which gives the 1:2.2 that a test below presses.
 * It has no current price, result or activation, so each test adds what it needs.
 */
const signal: SignalCardModel = {
  id: "s1",
  asset: "PEPE/USD",
  direction: "buy",
  entryPrice: 0.00001187,
  stopLoss: 0.00001104,
  takeProfit: [0.0000137],
  status: "pending",
  createdAt: new Date(),
  provider: { id: "p1", name: "Northline", avatar: null, verified: true, winRate: 0 },
};

// Needed because show returns the HTML of the whole body, where cards left from an earlier test
// would turn up too.
afterEach(cleanup);

/** Two cards, as a phone and as a wide screen show them. */
function show(changes: Partial<SignalCardModel> = {}, props: Partial<SignalGridCardProps> = {}) {
  // The changes replace fields of the base signal one by one. The same element is drawn twice, so
  // only the stubbed screen width can make the cards differ.
  const card = <SignalGridCard signal={{ ...signal, ...changes }} {...props} />;
  // Both cards share this router, which starts at "/". The catch-all path keeps the card on the
  // page after a link is followed, and the tests read the new address from the router.
  const router = createMemoryRouter([{ path: "*", element: card }]);
  const drawn = [false, true].map((matches) => {
    vi.stubGlobal("matchMedia", () => ({ matches, addEventListener() {}, removeEventListener() {} }));
    return render(
      <IntlProvider locale="en" messages={{}}>
        <RouterProvider router={router} />
      </IntlProvider>,
    ).container;
  });
  // Both cards stand in one body, so each set of queries is bound to its own container; otherwise
  // texts found in both would clash.
  const [narrow, wide] = drawn.map((container) => within(container));
  // Also tells the type checker that both exist, since destructuring a mapped array may yield
  // undefined.
  if (!narrow || !wide) throw new Error("Two cards were drawn");
  return { text: document.body.innerHTML, router, narrow, wide };
}

it("shows the levels of cheap coins apart from each other", () => {
  const { wide } = show();
  // getByText does the real checking, as it throws when a price is missing or appears twice.
  expect(["0.00001187", "0.00001104", "0.0000137"].map((text) => wide.getByText(text))).toHaveLength(3);
});

it("keeps the levels of a locked signal out of the document", () => {
  const { text, wide } = show({ isPremium: true }, { isProviderSubscribed: false });
  wide.getByText("Premium signal by Northline");
  // The text covers both layouts and their attributes too, so a level left in a label or a hint
  // would also fail here.
  expect(text).not.toMatch(/0\.0000/);
});

it("shows an entry that was read without the other levels", () => {
  const { text, wide } = show({ stopLoss: null, takeProfit: [] });
  wide.getByText("0.00001187");
  // A dot would mean that the blurred placeholder was drawn in either layout.
  expect(text).not.toContain("•");
});

it("opens the signal from anywhere but its buttons and its provider", async () => {
  const onBookmark = vi.fn();
  const { router, wide } = show({}, { onBookmark });
  await userEvent.click(wide.getByRole("button", { name: "Save signal" }));
  await userEvent.click(wide.getByText("Northline"));
  expect(onBookmark).toHaveBeenCalledWith("s1");
  // Checked before the last press, which does change the address. It proves that neither the
  // button nor the provider led anywhere.
  expect(router.state.location.pathname).toBe("/");
  // The ratio is raised above the link's pressable area but still sits inside the link, so
  // pressing it must open the signal.
  await userEvent.click(wide.getByText("1:2.2"));
  expect(router.state.location.pathname).toBe("/signals/s1");
});

// Each row holds the changes, the narrow words and the wide words, with null for no badge. A win
// without a reason is "Won" on the narrow card and "TP Hit" on the wide one, because only the
// narrow badge reads the exit reason.
it.each<[Partial<SignalCardModel>, narrow: string | null, wide: string]>([
  [{ status: "pending" }, null, "Pending"],
  [{ status: "cancelled" }, null, "Cancelled"],
  [{ status: "active", activatedAt: null }, "Pending", "Pending"],
  [{ status: "active", activatedAt: "2025-01-01" }, "Active", "Active"],
  [{ status: "closed", result: "win", exitReason: "TP_hit" }, "TP Hit", "TP Hit"],
  [{ status: "closed", result: "win" }, "Won", "TP Hit"],
  [{ status: "closed", result: "loss", exitReason: "manual" }, "Loss", "SL Hit"],
  [{ status: "closed", result: "break_even" }, "Closed", "Break-even"],
])("says the status of %j in each layout's words", (changes, inNarrow, inWide) => {
  const { narrow, wide } = show(changes);
  // Anchored at both ends, so that only an element whose whole text is a status matches.
  const statuses = /^(Pending|Cancelled|Active|TP Hit|SL Hit|Won|Loss|Closed|Break-even)$/;
  expect(narrow.queryByText(statuses)?.textContent ?? null).toBe(inNarrow);
  expect(wide.getByText(statuses).textContent).toBe(inWide);
});

const running = { status: "active", activatedAt: "2025-01-01" };

// The figures follow from the base entry: 0.0000125 lies 5.31 % above 0.00001187, and a price of
// 0.000011 has to rise 7.9 % to reach it.
it.each<[string, Partial<SignalCardModel>, shown: string | null]>([
  ["what a running trade has brought", { ...running, currentPrice: 0.0000125 }, "P&L+5.31%"],
  ["nothing without a price", running, null],
  ["the way to a waiting entry", { currentPrice: 0.000011 }, "Needs to rise7.9%"],
  ["no way to a cancelled one", { status: "cancelled", currentPrice: 0.000011 }, null],
])("shows %s", (_, changes, shown) => {
  const { wide } = show(changes);
  // Caption and figure are siblings, so the parent's text joins them without a space.
  expect(wide.queryByText(/^(P&L|Needs to)/)?.parentElement?.textContent ?? null).toBe(shown);
});

// No row has a subscription, yet the first can be copied: a missing subscription locks premium
// signals only.
it.each<[string, Partial<SignalCardModel>, isOff: boolean]>([
  ["a standing signal", {}, false],
  ["a locked one", { isPremium: true }, true],
  ["one without levels", { entryPrice: null }, true],
  ["a cancelled one", { status: "cancelled" }, true],
])("lets nobody copy what can't be traded: %s", (_, changes, isOff) => {
  const { wide } = show(changes, { onCopy: vi.fn(), isProviderSubscribed: false });
  expect(wide.getByRole<HTMLButtonElement>("button", { name: "Copy signal" }).disabled).toBe(isOff);
});
