// @vitest-environment jsdom
import { render, screen } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { expect, it, vi } from "vitest";
import type { ProviderRecord } from "../provider-record";
import { ProfileIdentity } from "./profile-identity";

vi.mock("~/account/subscription/provider-subscriptions", () => ({ useIsSubscribed: () => false }));
vi.mock("./use-profile-follow", () => ({ useProfileFollow: () => ({}) }));

it("shows nothing under the name of a provider who hasn't told anything yet", () => {
  // Leaves out `is_active`, so the header takes its inactive look, without the buttons.
  const provider = {
    name: "Ana",
    description: "",
    specializations: [] as string[],
    created_at: "2026-12-01T12:00:00Z",
  };
  render(<ProfileIdentity provider={provider as ProviderRecord} />, { wrapper: MemoryRouter });
  expect(screen.getByRole("heading", { name: "Ana" })).toBeTruthy();
  // React prints a bare 0, so a condition that ended in the list's length, not in a boolean, would
  // leave one on the page.
  expect(screen.queryByText(/^0/)).toBeNull();
  // An empty list element mustn't be left behind either.
  expect(screen.queryByRole("list")).toBeNull();
});
