/*
 * Checks how the answers become a database row, without calling the backend. The cases share one
 * set of answers and spread their own changes over it.
 */
import { expect, it } from "vitest";
import { applicationRow } from "./submit-provider-application";
import { blankData } from "./wizard-data";

/**
 * The spaces show that name and email are trimmed, and "indices" before "forex" that the order of
 * picking is kept.
 */
const required = {
  ...blankData(" ana@vornacle.test "),
  displayName: " Ana ",
  markets: ["indices", "forex"],
  yearsExperience: "3-5",
  strategyType: "technical",
  maxDrawdown: "10-20",
};

it("keeps a line for every answer, and leaves out only the notes", () => {
  expect(applicationRow("ana", required)).toEqual({
    user_id: "ana",
    applicant_name: "Ana",
    email: "ana@vornacle.test",
    experience:
      "Markets: indices, forex\nExperience: 3-5 years\nTrades/week: \nHolding time: \nRisk/trade: %\nStrategy: technical\nMartingale/Grid: \nMax DD: 10-20%",
    strategy: "technical strategy",
    subscription_price: null,
    status: "pending",
    myfxbook_url: null,
  });
  // A description adds a last line to the text and also replaces "technical strategy".
  const { experience, strategy } = applicationRow("ana", { ...required, strategyDescription: "Fades the open" });
  expect([experience.split("\n").at(-1), strategy]).toEqual(["Notes: Fades the open", "Fades the open"]);
});

// A decimal comma is read like a point, and the free choice beats a typed price.
it.each([
  ["29,99", false, 29.99],
  ["29.99", true, 0],
])("asks the price %s, free: %s", (subscriptionPrice, isFreeSignal, price) =>
  expect(applicationRow("ana", { ...required, subscriptionPrice, isFreeSignal }).subscription_price).toBe(price),
);
