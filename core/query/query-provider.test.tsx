// @vitest-environment jsdom
import { type QueryClient, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { act, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import type { Table } from "~/core/backend/database.gen";
import { QueryProvider } from "./query-provider";

const read = vi.fn(async () => `read ${read.mock.calls.length}`);
let cache: QueryClient | undefined;

const List = () => <p>{useQuery({ queryKey: ["list"], queryFn: read, staleTime: 0 }).data}</p>;

function Page({ open }: { open: boolean }) {
  cache = useQueryClient();
  return open ? <List /> : null;
}

it("reads again on opening exactly what was invalidated while it was closed", async () => {
  const draw = (open: boolean) => (
    <QueryProvider>
      <Page open={open} />
    </QueryProvider>
  );

  const { rerender } = render(draw(true));
  await screen.findByText("read 1");
  rerender(draw(false));
  rerender(draw(true));
  await screen.findByText("read 1");
  expect(read).toHaveBeenCalledTimes(1);

  rerender(draw(false));
  await act(() => cache?.invalidateQueries({ queryKey: ["list"] }));
  rerender(draw(true));
  await screen.findByText("read 2");
});

const reads: string[] = [];
const useRead = (table: Table) =>
  useQuery({ queryKey: [table], meta: { shows: [table] }, queryFn: () => reads.push(table) });

function Signals() {
  useRead("signals");
  useRead("providers");
  useRead("bookmarks");
  const close = useMutation({ mutationFn: async () => {}, meta: { changes: ["signals"] } });
  return (
    <button type="button" onClick={() => close.mutate()}>
      Close
    </button>
  );
}

it("reads again after a write what shows a table that it or a trigger has changed", async () => {
  render(
    <QueryProvider>
      <Signals />
    </QueryProvider>,
  );
  await vi.waitFor(() => expect(reads).toEqual(["signals", "providers", "bookmarks"]));
  screen.getByRole("button").click();
  await vi.waitFor(() => expect(reads.slice(3)).toEqual(["signals", "providers"]));
});

const said = vi.hoisted(() => vi.fn());
vi.mock("~/core/say", () => ({ say: said }));

function Refused({ code }: { code: string }) {
  const mutationFn = () => Promise.reject(Object.assign(new Error("Please wait an hour."), { code }));
  const send = useMutation({ mutationFn, meta: { changes: [], failed: "Not sent", reason: "unsaid" } });
  return (
    <button type="button" onClick={() => send.mutate()}>
      {code}
    </button>
  );
}

it("says how long to wait, also where the backend's reasons go unsaid", async () => {
  render(
    <QueryProvider>
      <Refused code="42501" />
      <Refused code="over_request_rate_limit" />
    </QueryProvider>,
  );
  screen.getByText("42501").click();
  await vi.waitFor(() => expect(said).toHaveBeenLastCalledWith("error", "Not sent"));
  screen.getByText("over_request_rate_limit").click();
  await vi.waitFor(() => expect(said).toHaveBeenLastCalledWith("error", "Please wait an hour."));
});

let rows = "old";
let answer = () => {};
async function readSlowly() {
  const found = rows;
  await new Promise<void>((resolve) => {
    answer = resolve;
  });
  return found;
}

function Slow() {
  cache = useQueryClient();
  return <p>{useQuery({ queryKey: ["slow"], meta: { shows: [] }, queryFn: readSlowly }).data}</p>;
}

it("reads once more what changed during its first read", async () => {
  render(
    <QueryProvider>
      <Slow />
    </QueryProvider>,
  );
  rows = "new";
  void cache?.invalidateQueries({ queryKey: ["slow"] });
  answer();
  await screen.findByText("old");
  answer();
  await screen.findByText("new");
});
