// @vitest-environment jsdom
import { type QueryClient, useQuery, useQueryClient } from "@tanstack/react-query";
import { act, render, screen } from "@testing-library/react";
import { useState } from "react";
import { expect, it } from "vitest";
import { QueryProvider } from "~/core/query/query-provider";
import { FirstRows } from "./first-rows";

let cache: QueryClient | undefined;
let answer = (_rows: string) => {};
const rows = new Promise<string>((resolve) => {
  answer = resolve;
});
const never = () => new Promise<string>(() => {});

function Page() {
  cache = useQueryClient();
  const { data = "nothing yet" } = useQuery({ queryKey: ["rows"], queryFn: () => rows });
  useQuery({ queryKey: ["price"], meta: { shows: [], fillsIn: true }, queryFn: never });
  return <p>{data}</p>;
}

const shown: (string | null)[] = [];
let learnRoles = () => {};

function Frame() {
  const [isKnown, setKnown] = useState(false);
  learnRoles = () => setKnown(true);
  return isKnown && <FirstRows onThere={() => shown.push(screen.getByRole("paragraph").textContent)} />;
}

it("shows the page with its rows, not before them and not after what fills in", async () => {
  render(
    <QueryProvider>
      <Page />
      <Frame />
    </QueryProvider>,
  );
  // The frame is drawn anew at the very moment in which the rows arrive.
  await act(async () => {
    answer("rows");
    while (!cache?.getQueryData(["rows"])) await null;
    await null;
    learnRoles();
  });
  expect(shown).toEqual(["rows"]);
});
