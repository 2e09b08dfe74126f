// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, it } from "vitest";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "./tabs";

// Tabs left over from the first test would give the second one several matches, and `getByRole`
// throws on those.
afterEach(cleanup);

const names = ["Open", "Drafts", "Closed"];

/**
 * Without a mode the tabs are automatic: moving the focus also chooses.
 */
const views = (activationMode?: "manual") => (
  <Tabs defaultValue="Open" activationMode={activationMode}>
    <TabsList aria-label="Signals">
      {names.map((name) => (
        <TabsTrigger key={name} value={name} disabled={name === "Drafts"}>
          {name}
        </TabsTrigger>
      ))}
    </TabsList>
    {names.map((name) => (
      <TabsContent key={name} value={name}>
        {name} signals
      </TabsContent>
    ))}
  </Tabs>
);

/**
 * The key goes to the focused tab and bubbles up to the list, which handles it.
 */
const press = (key: string) => fireEvent.keyDown(document.activeElement ?? document.body, { key });
/**
 * `getByRole` passes over hidden panels and throws unless exactly one is left, so this also checks
 * that a single view is shown.
 */
const shown = () => screen.getByRole("tabpanel").textContent;

it("follows the keys from tab to tab, past those that can't be chosen", () => {
  render(views());
  screen.getByRole("tab", { selected: true }).focus();
  // Drafts is disabled, so the first step right leads from Open to Closed. The second wraps round
  // to Open, and the step left wraps back to Closed.
  const seen = ["ArrowRight", "ArrowRight", "ArrowLeft", "Home", "End"].map((key) => {
    press(key);
    expect(document.activeElement).toBe(screen.getByRole("tab", { selected: true }));
    return shown();
  });
  expect(seen).toEqual(["Closed signals", "Open signals", "Closed signals", "Open signals", "Closed signals"]);
  expect(screen.getByRole("tabpanel", { name: "Closed" })).toBeTruthy();
});

it("waits for a press where each view is a page of its own", () => {
  render(views("manual"));
  screen.getByRole("tab", { name: "Open" }).focus();
  press("ArrowRight");
  // The focus has moved on, but the panel stays until the click below.
  expect(document.activeElement).toBe(screen.getByRole("tab", { name: "Closed" }));
  expect(shown()).toBe("Open signals");
  fireEvent.click(screen.getByRole("tab", { name: "Closed" }));
  expect(shown()).toBe("Closed signals");
});
