// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { act, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { useSingleMutation } from "./use-single-mutation";

function WriteButton({ write }: { write: () => Promise<void> }) {
  const { mutate, isPending } = useSingleMutation({ mutationKey: ["write"], mutationFn: write });
  return (
    <button type="button" onClick={() => mutate()}>
      {isPending ? "running" : "ready"}
    </button>
  );
}

it("runs once, however often and wherever it is pressed meanwhile", async () => {
  // Holds the resolver of the latest write, so the test decides when the backend answers.
  let finish = () => {};
  const write = vi.fn(
    () =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  );
  render(
    <QueryClientProvider client={new QueryClient()}>
      <WriteButton write={write} />
      <WriteButton write={write} />
    </QueryClientProvider>,
  );
  // All clicks fall into one `act`, so the later ones come before `isPending` has been drawn. They
  // can only be stopped by the count that `mutate` reads from the client.
  const press = (...buttons: HTMLElement[]) =>
    act(async () => {
      for (const button of buttons) button.click();
    });

  const [one, other] = screen.getAllByRole("button") as [HTMLElement, HTMLElement];
  await press(one, one, other);
  // Both buttons show it although one write runs, since the state is counted by mutation key
  // across the client.
  expect(await screen.findAllByText("running")).toHaveLength(2);
  expect(write).toHaveBeenCalledTimes(1);

  finish();
  expect(await screen.findAllByText("ready")).toHaveLength(2);
  // The second widget may write now, which shows that the block ends with the answer.
  await press(other);
  expect(write).toHaveBeenCalledTimes(2);
});
