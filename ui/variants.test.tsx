// @vitest-environment jsdom
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, it } from "vitest";
import { Badge, type BadgeVariant } from "./badge";
import { Button } from "./button";

// Without this, the badges of earlier rows would stay in the document, and getByText throws when
// it finds more than one.
afterEach(cleanup);

/**
 * Matches bg-primary or text-buy-foreground but not text-10, so a size alone doesn't count as a
 * colour.
 */
const coloured = /\b(bg|border|text)-(primary|buy|sell)/;

it.each([
  ["no variant: the default one", undefined, true],
  ["null: no colours", null, false],
  ["a word that is no variant: no colours", "tp_hit", false],
])("a badge with %s", (_, variant, hasColours) => {
  render(<Badge variant={variant as BadgeVariant}>Active</Badge>);
  const style = screen.getByText("Active").className;
  expect(coloured.test(style)).toBe(hasColours);
  expect(style).toContain("text-10");
});

it("a button without a size has neither height nor padding, and the caller's style wins", () => {
  render(
    <Button variant="buy" size={null} className="h-7 text-10">
      Buy
    </Button>,
  );
  // Split into whole names, since toContain on a string would also find h-8 inside max-h-8.
  const style = screen.getByRole("button").className.split(" ");
  expect(style).toEqual(expect.arrayContaining(["bg-buy", "text-buy-foreground", "h-7", "text-10"]));
  expect(style).not.toContain("h-8");
  expect(style).not.toContain("px-3");
  expect(style).not.toContain("text-xs");
});

it("a link can take a button's look and stays a link", () => {
  render(
    <Button asChild size="sm">
      <a href="/pricing">Upgrade</a>
    </Button>,
  );
  expect(screen.getByRole("link", { name: "Upgrade" }).className).toContain("bg-primary");
  // queryByRole gives null where getByRole would throw, so this can show that no button is around
  // the link.
  expect(screen.queryByRole("button")).toBeNull();
});
