// @vitest-environment jsdom
import { type QueryClient, useQuery, useQueryClient } from "@tanstack/react-query";
import { act, render, screen } from "@testing-library/react";
import { useState } from "react";
import { expect, it } from "vitest";
import { QueryProvider } from "~/core/query/query-provider";
import { FirstRows } from "./first-rows";

/**
 * Filled by `Page` as it renders, so that the test can look into the same cache that the
 * components read from.
 */
let cache: QueryClient | undefined;
/**
 * Returns a promise together with the function that fulfils it, so that the test decides the order
 * of the answers. The executor runs at once, so `answer` is already the real `resolve` on return.
 */
function promised() {
  let answer = (_text: string) => {};
  const text = new Promise<string>((resolve) => {
    answer = resolve;
  });
  return { text, answer };
}
const rows = promised();
const details = promised();
const comments = promised();
const never = () => new Promise<string>(() => {});

/**
 * `rows` is read at once, `details` only after `rows` has answered, and `comments` once `Comments`
 * is drawn. The price and the disabled read never answer: if `FirstRows` waited for either,
 * nothing would ever be shown.
 */
function Page() {
  cache = useQueryClient();
  const { data } = useQuery({ queryKey: ["rows"], queryFn: () => rows.text });
  useQuery({ queryKey: ["price"], meta: { shows: [], fillsIn: true }, queryFn: never });
  useQuery({ queryKey: ["unwanted"], queryFn: never, enabled: false });
  const about = useQuery({ queryKey: ["details", data], queryFn: () => details.text, enabled: Boolean(data) });
  return data ? <Comments of={about.data} /> : <p>nothing yet</p>;
}

function Comments({ of = "no details yet" }: { of?: string }) {
  const { data = "no comments yet" } = useQuery({ queryKey: ["comments"], queryFn: () => comments.text });
  return (
    <p>
      {of}, {data}
    </p>
  );
}

/**
 * A set, because `onThere` may be called twice with the same text.
 */
const shown = new Set<string | null>();
let learnRoles = () => {};

function Frame() {
  const [isKnown, setKnown] = useState(false);
  learnRoles = () => setKnown(true);
  return isKnown && <FirstRows onThere={() => shown.add(screen.getByRole("paragraph").textContent)} />;
}

it("shows the page with all its rows, not before the last and not after what fills in", async () => {
  render(
    <QueryProvider>
      <Page />
      <Frame />
    </QueryProvider>,
  );
  // The frame is drawn anew at the very moment in which the rows arrive.
  await act(async () => {
    rows.answer("rows");
    // Goes on in microtasks until the cache holds the rows. A timer here could give the page time
    // to begin its next reads, and the moment to be tested would be missed.
    while (!cache?.getQueryData(["rows"])) await null;
    await null;
    learnRoles();
  });
  await act(async () => comments.answer("comments"));
  expect([...shown]).toEqual([]);
  await act(async () => details.answer("details"));
  expect([...shown]).toEqual(["details, comments"]);
});
