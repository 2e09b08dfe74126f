// @vitest-environment jsdom
import { render, screen } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { useState } from "react";
import { expect, it } from "vitest";
import { retype } from "./retype";

/**
 * Corrects while one types: letters become capitals, and a hyphen is dropped.
 */
function Handle() {
  const [text, setText] = useState("EURDS");
  const change = (typed: string) => typed.toUpperCase().replace(/\W/g, "");
  return <input value={text} onChange={({ target }) => setText(retype(target, change))} />;
}

it("leaves the cursor behind what was typed in the middle", async () => {
  render(<Handle />);
  const input = screen.getByRole<HTMLInputElement>("textbox");
  // Typing starts behind "EUR". The hyphen vanishes and "US" stays, so the cursor belongs at 3 + 2
  // = 5, not at the end, 7.
  await userEvent.type(input, "-us", { initialSelectionStart: 3 });
  expect([input.value, input.selectionStart]).toEqual(["EURUSDS", 5]);
});
