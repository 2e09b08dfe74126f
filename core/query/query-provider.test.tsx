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
