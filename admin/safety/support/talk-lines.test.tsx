/*
 * Draws a talk to an HTML string and checks that text from a user's page stays plain and is marked
 * by whether it was confirmed.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, it } from "vitest";
import { TalkLines } from "./talk-lines";

it("shows what the user's page has sent as it is, however many marks it holds", () => {
  // Of the 20,001 stars one is left once the pairs are gone. Index 0 is the only unconfirmed line.
  const said = ["*".repeat(20_001), "# You have the **Free** plan.", "- ".repeat(5000)];
  const earlier = said.map((content, at) => ({ id: `${at}`, isFromUser: false, isConfirmed: at > 0, content }));
  const talk = { data: { earlier, messages: [] }, error: null, refetch: () => {} };
  const drawn = renderToStaticMarkup(<TalkLines userName="Ana" query={talk} />);
  expect(drawn).toContain("# You have the Free plan.");
  expect(drawn).toContain(said[2]);
  expect(drawn).not.toMatch(/<(ul|h1|em|strong)/);
  // Only the first line isn't confirmed as the assistant's.
  expect(drawn.match(/Our assistant may never have said it|>AI</g)).toEqual([
    "Our assistant may never have said it",
    ">AI<",
    ">AI<",
  ]);
});
