// @vitest-environment jsdom
import { render, screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { TalkLines } from "./talk-lines";

it("shows what the user's page has sent as it is, however many marks it holds", () => {
  const said = [">".repeat(5000), "*".repeat(20_000), "# You have the **Free** plan."];
  const earlier = said.map((content, at) => ({ id: `${at}`, isFromUser: false, content }));
  render(<TalkLines userName="Ana" query={{ data: { earlier, messages: [] }, error: null, refetch: () => {} }} />);
  const log = screen.getByRole("log", { name: "Chat with Ana" });
  expect(log.textContent).toContain(said[0]);
  expect(log.textContent).toContain("# You have the Free plan.");
  expect(log.querySelectorAll("blockquote, h1, em, strong")).toHaveLength(0);
});
