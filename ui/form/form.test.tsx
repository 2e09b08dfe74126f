// @vitest-environment jsdom
import { cleanup, render, screen } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { afterEach, expect, it, vi } from "vitest";
import { z } from "zod";
import { formOf } from "./form-of";
import { unclearNumber } from "./typed-number";

/**
 * The first refinement compares two fields but puts its message on `price`; a `most` of null or 0
 * sets no limit. The second has no path, so its message belongs to no field and has to appear as
 * the form's alert.
 */
const order = z
  .object({
    asset: z.string().trim().min(1, "Which one?"),
    kind: z.enum(["market", "limit"]),
    price: z.number("Enter a price").positive("Above zero"),
    most: z.number().nullish(),
    terms: z.literal(true, "Tick it"),
  })
  .refine(({ price, most }) => !most || price <= most, { path: ["price"], message: "More than you want to pay" })
  .refine(({ asset }) => asset !== "RUB", "Not traded today");

const { useForm, useValue, Form, TextField, NumberField, ChoiceField, CheckboxField, SubmitButton } = formOf(order);

function Order({ onSubmit, isBusy = false }: { onSubmit: (values: unknown) => void; isBusy?: boolean }) {
  // Only `kind` and `most` start out valid, so sending the untouched form brings up three
  // messages.
  const form = useForm({ asset: "", kind: "market", price: null, most: null, terms: false });
  return (
    <Form form={form} onSubmit={onSubmit} isBusy={isBusy}>
      <Most />
      <TextField name="asset" label="Asset" />
      <ChoiceField name="kind" label="Kind" choices={{ market: "Market", limit: "Limit" }} />
      <NumberField name="price" label="Price" help="In dollars" />
      <CheckboxField name="terms" label="Terms" />
      <SubmitButton busyLabel="Sending...">Send</SubmitButton>
    </Form>
  );
}

/** A field that appears above the others once an asset was typed. */
const Most = () => useValue("asset") !== "" && <NumberField name="most" label="At most" />;

// Wrong names, values that the field can't show and choices that the schema doesn't have are type errors.
void [
  // @ts-expect-error
  () => <TextField name="asste" label="Asset" />,
  // @ts-expect-error
  () => <TextField name="price" label="Price" />,
  // @ts-expect-error
  () => <NumberField name="asset" label="Asset" />,
  // @ts-expect-error
  () => <ChoiceField name="kind" label="Kind" choices={{ market: "Market", stop: "Stop" }} />,
];

// Without this, the next test's queries could find the same field twice.
afterEach(cleanup);

const send = () => userEvent.click(screen.getByRole("button", { name: "Send" }));
const field = (name: string) => screen.getByLabelText<HTMLInputElement>(name);

/** What a screen reader says after a field's name. */
const described = (name: string) =>
  (field(name).getAttribute("aria-describedby") ?? "")
    .split(" ")
    .flatMap((id) => document.getElementById(id)?.textContent ?? [])
    .join();

it("says under each field what is wrong with it, leads to the first, and lets a message go once it is mended", async () => {
  const onSubmit = vi.fn();
  render(<Order onSubmit={onSubmit} />);
  await send();
  // Help comes before the message because `aria-describedby` lists the description's id first. Ids
  // without an element add nothing, as with Asset, which has no help.
  expect(["Asset", "Price", "Terms"].map(described)).toEqual(["Which one?", "In dollars,Enter a price", "Tick it"]);
  // The focus moves in an effect that follows the submit count, hence the wait.
  await vi.waitFor(() => expect(document.activeElement).toBe(field("Asset")));

  // The keys go to whatever has the focus, so this needs the wait above. Typing here also makes
  // "At most" appear.
  await userEvent.keyboard("RUB");
  await userEvent.type(field("Price"), "1.50");
  await userEvent.type(field("At most"), "1");
  await userEvent.click(field("Terms"));
  // Both messages went without another submit, since shown ones are checked again at each change.
  expect([described("Asset"), described("Terms")]).toEqual(["", ""]);
  await send();
  // 1.5 is above the limit of 1.
  expect(described("Price")).toBe("In dollars,More than you want to pay");
  await vi.waitFor(() => expect(document.activeElement).toBe(field("Price")));
  // A higher number in the other field makes this price right.
  await userEvent.type(field("At most"), "0");
  // The "0" lands behind the "1", so `most` is 10 and 1.5 passes.
  expect(described("Price")).toBe("In dollars");

  await send();
  // No field is invalid now, so `Form` shows the message that has no path.
  expect((await screen.findByRole("alert")).textContent).toBe("Not traded today");
  expect(onSubmit).not.toHaveBeenCalled();
  // "RUB" becomes "RUBT ", and the schema's `trim` removes the space from what is sent.
  await userEvent.type(field("Asset"), "T ");
  await userEvent.dblClick(screen.getByRole("button", { name: "Send" }));
  // Two quick presses must give one call, with the schema's output: 1.5 as a number, not the typed
  // "1.50".
  expect(onSubmit.mock.calls).toEqual([[{ asset: "RUBT", kind: "market", price: 1.5, most: 10, terms: true }]]);
  // An accepted submit raises the count too, and the effect then clears the alert.
  await vi.waitFor(() => expect(screen.queryByRole("alert")).toBeNull());

  await userEvent.clear(field("Asset"));
  // The message stands under the field only, not in an alert as well.
  expect(screen.getAllByText("Which one?")).toHaveLength(1);
});

it("takes a decimal comma, and sends no number that it can't be sure of", async () => {
  const onSubmit = vi.fn();
  render(<Order onSubmit={onSubmit} />);
  await userEvent.type(field("Asset"), "EUR");
  await userEvent.click(field("Terms"));
  await userEvent.type(field("Price"), "1,250");
  await send();
  // "1,250" could mean 1.25 or 1250, so it is read as NaN, and the resolver puts its own message
  // on the field.
  expect(described("Price")).toBe(`In dollars,${unclearNumber}`);
  expect(onSubmit).not.toHaveBeenCalled();

  await userEvent.clear(field("Price"));
  // `clear` leaves the focus in Price, so the paste lands there.
  await userEvent.paste("1,0912");
  expect([field("Price").value, described("Price")]).toEqual(["1,0912", "In dollars"]);
  // In a field that may stay empty, a text that is no number doesn't count as empty.
  await userEvent.type(field("At most"), "two");
  // The field disappears with the asset, and comes back with what was typed into it.
  await userEvent.clear(field("Asset"));
  await userEvent.type(field("Asset"), "EUR");
  // The form holds only NaN here; the text comes back from `unclearTexts`, which outlives the
  // field.
  expect(field("At most").value).toBe("two");
  await send();
  expect(described("At most")).toBe(unclearNumber);
  await userEvent.clear(field("At most"));
  await send();
  // Once emptied, "At most" holds null, which the schema accepts.
  expect(onSubmit.mock.calls).toMatchObject([[{ price: 1.0912, most: null }]]);
});

it("shows that it is on its way, and can't be sent again meanwhile", async () => {
  const onSubmit = vi.fn();
  render(<Order onSubmit={onSubmit} isBusy />);
  // The busy button is named by its `busyLabel`, so this lookup checks the text as well.
  expect(screen.getByRole<HTMLButtonElement>("button", { name: "Sending..." }).disabled).toBe(true);
  await userEvent.type(field("Asset"), "{Enter}");
  expect(onSubmit).not.toHaveBeenCalled();
});
