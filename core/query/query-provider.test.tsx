// @vitest-environment jsdom
import { type QueryClient, useQuery, useQueryClient } from "@tanstack/react-query";
import { act, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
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
