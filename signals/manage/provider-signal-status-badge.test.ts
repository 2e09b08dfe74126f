import { expect, it } from "vitest";
import type { Signal } from "../signal";
import { providerStatusLook } from "./provider-signal-status-badge";

it.each<[string, Partial<Signal>]>([
  ["Pending", { status: "pending" }],
  ["Pending", { status: "active", activated_at: null }],
  ["Active", { status: "active", activated_at: "2026-03-02T09:30:00Z" }],
  ["Cancelled", { status: "cancelled", manual_status: "expired" }],
  ["Expired", { status: "closed", manual_status: "expired", result: "win" }],
  ["Won", { status: "closed", result: "win" }],
  ["Loss", { status: "closed", result: "loss" }],
  ["Breakeven", { status: "closed", result: "break_even" }],
  ["Breakeven", { status: "closed" }],
])("says %s for %j", (text, facts) =>
  expect(providerStatusLook({ status: "pending", result: null, ...facts } as Signal)[0]).toBe(text),
);
